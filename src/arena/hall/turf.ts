import {
  CanvasTexture,
  DataTexture,
  type MeshStandardMaterial,
  RepeatWrapping,
  SRGBColorSpace,
  type Texture,
} from 'three';
import { emptyOnceShown } from '../base/scene.ts';
import { BANDS, grain, LENGTH, paintLight, paintLines, SCALE, WIDTH } from '../base/turf.ts';

/** Lies over the grey blades: black shirts have to stand out from it. */
const TINT = 'rgb(8 62 46 / 0.4)';
const STROKES = 60_000;
const LINES = { colour: '#e1e4e5', width: 3 };

/** How much of its pixels a stroke covers: it is narrow, and thin. */
const COVER = 0.6 * 0.13;

/** Fine blades, and longer ones over them; as single pixels, for a canvas takes seconds for them. */
function paintGrass(c: CanvasRenderingContext2D): void {
  const next = grain();
  const random = () => next() / 2 ** 32;
  const image = c.createImageData(LENGTH, WIDTH);
  const { data } = image;
  for (let y = 0, i = 0; y < WIDTH; y++) {
    for (let x = 0; x < LENGTH; x++, i += 4) {
      const shade = 18 + 1.1 * Math.sin(0.014 * x + 0.0007 * y) + 10 * random();
      data[i] = shade;
      data[i + 1] = shade + 1;
      data[i + 2] = shade + 2;
      data[i + 3] = 255;
    }
  }
  for (let stroke = 0; stroke < STROKES; stroke++) {
    const grey = 40 + Math.floor(22 * random());
    const x = Math.floor(random() * LENGTH);
    const y = Math.floor(random() * WIDTH);
    const end = Math.min(WIDTH, y + 1 + 3 * random());
    for (let row = y; row < end; row++) {
      const i = 4 * (row * LENGTH + x);
      for (let part = i; part < i + 3; part++) data[part]! += COVER * (grey - data[part]!);
    }
  }
  c.putImageData(image, 0, 0);
}

/** Every other band of the cut shines. */
function paintBands(c: CanvasRenderingContext2D): void {
  c.fillStyle = 'rgb(190 210 230 / 0.05)';
  for (let band = 0; band < BANDS; band += 2) {
    c.fillRect((band * LENGTH) / BANDS, 0, LENGTH / BANDS, WIDTH);
  }
}

/** The band around the halfway line, and the lines that bound it up to the centre circle. */
function paintMiddle(c: CanvasRenderingContext2D): void {
  const half = 3 * SCALE;
  const circle = SCALE * Math.sqrt(6.5 ** 2 - 3 ** 2);
  c.fillStyle = 'rgb(220 225 228 / 0.025)';
  c.fillRect(LENGTH / 2 - half, 0, 2 * half, WIDTH);
  c.beginPath();
  for (const x of [LENGTH / 2 - half, LENGTH / 2 + half]) {
    c.moveTo(x, 0);
    c.lineTo(x, WIDTH / 2 - circle);
    c.moveTo(x, WIDTH / 2 + circle);
    c.lineTo(x, WIDTH);
  }
  c.strokeStyle = LINES.colour;
  c.lineWidth = LINES.width;
  c.stroke();
}

/** The black pitch as it lies under the hall's even light. */
function turfImage(anisotropy: number): Texture {
  const canvas = document.createElement('canvas');
  canvas.width = LENGTH;
  canvas.height = WIDTH;
  // In plain memory, from where it goes over to the 3D faster.
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  paintGrass(context);
  context.fillStyle = TINT;
  context.fillRect(0, 0, LENGTH, WIDTH);
  paintBands(context);
  paintLight(context, 'rgb(13 17 21)');
  paintMiddle(context);
  paintLines(context, LINES);
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  texture.anisotropy = anisotropy;
  emptyOnceShown(texture);
  return texture;
}

const BUMPS = 256;

/** How single blades bend the light. */
function turfNormals(): Texture {
  const next = grain();
  const data = new Uint8Array(4 * BUMPS * BUMPS);
  for (let i = 0; i < data.length; i += 4) {
    const bits = next();
    data.set([112 + (bits & 31), 110 + ((bits >>> 8) & 35), 252, 255], i);
  }
  const texture = new DataTexture(data, BUMPS, BUMPS);
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.repeat.set(35, 22);
  texture.needsUpdate = true;
  return texture;
}

/** The pitch's surface in the hall; the plain arena's comes back when the hall is left. */
export class HallTurf {
  private readonly outside: Texture | null;
  private readonly image: Texture;
  private readonly normals = turfNormals();

  constructor(
    private readonly pitch: MeshStandardMaterial,
    anisotropy: number,
  ) {
    this.outside = pitch.map;
    this.image = turfImage(anisotropy);
    pitch.normalScale.setScalar(0.16);
  }

  lay(inHall: boolean): void {
    const { pitch } = this;
    pitch.map = inHall ? this.image : this.outside;
    pitch.normalMap = inHall ? this.normals : null;
    pitch.roughness = inHall ? 0.96 : 0.98;
    pitch.needsUpdate = true;
  }

  dispose(): void {
    this.image.dispose();
    this.normals.dispose();
  }
}
