/** Pixels per metre of the pitch's image, and its size. */
export const SCALE = 32;
export const LENGTH = 50 * SCALE;
export const WIDTH = 32 * SCALE;

/** Mown this way and that, across the pitch. */
export const BANDS = 12;
const GREENS = ['#131916', '#192019'];
/** Greyer than the ball, which nothing on the ground may be taken for. */
const LINES = { colour: '#b4bcbc', width: 2.8 };
const SPECKS = 85_000;

/** Numbers of 32 bits by a linear congruential sequence, so that every arena has the same grain. */
export function grain(): () => number {
  let state = 417;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state;
  };
}

/** Set as single pixels, two high: a canvas takes half a second to paint so many. */
function specks(): HTMLCanvasElement {
  const next = grain();
  const random = () => next() / 2 ** 32;
  const image = new ImageData(LENGTH, WIDTH);
  const { data } = image;
  for (let speck = 0; speck < SPECKS; speck++) {
    const shade = Math.floor(random() * 22);
    const opacity = random() * 0.12 * 255;
    const pixel = Math.floor(random() * LENGTH) + Math.floor(random() * (WIDTH - 1)) * LENGTH;
    for (const i of [4 * pixel, 4 * (pixel + LENGTH)]) {
      data[i] = 60 + shade;
      data[i + 1] = 80 + shade;
      data[i + 2] = 77 + shade;
      data[i + 3] = opacity;
    }
  }
  const canvas = document.createElement('canvas');
  canvas.width = LENGTH;
  canvas.height = WIDTH;
  canvas.getContext('2d', { willReadFrequently: true })!.putImageData(image, 0, 0);
  return canvas;
}

function paintGrass(c: CanvasRenderingContext2D): void {
  c.fillStyle = '#080c0d';
  c.fillRect(0, 0, LENGTH, WIDTH);
  for (let band = 0; band < BANDS; band++) {
    c.fillStyle = GREENS[band % 2]!;
    c.fillRect((band * LENGTH) / BANDS, 0, LENGTH / BANDS + 1, WIDTH);
  }
  // Half a pixel off they run into each other, and none glitters.
  c.drawImage(specks(), 0.5, 0.5);
  c.fillStyle = '#c9d5db0a';
  c.fillRect(LENGTH / 2 - 3 * SCALE, 0, 6 * SCALE, WIDTH);
}

export function paintLines(c: CanvasRenderingContext2D, { colour, width } = LINES): void {
  const middle = WIDTH / 2;
  c.strokeStyle = colour;
  c.fillStyle = colour;
  c.lineWidth = width;
  const disc = (x: number, y: number, radius: number) => {
    c.beginPath();
    c.arc(x, y, radius, 0, 2 * Math.PI);
  };
  c.strokeRect(2, 2, LENGTH - 4, WIDTH - 4);
  c.beginPath();
  c.moveTo(LENGTH / 2, 0);
  c.lineTo(LENGTH / 2, WIDTH);
  c.stroke();
  disc(LENGTH / 2, middle, 6.5 * SCALE);
  c.stroke();
  disc(LENGTH / 2, middle, 3.4);
  c.fill();
  for (const [goalLine, inwards] of [
    [0, SCALE],
    [LENGTH, -SCALE],
  ] as const) {
    c.strokeRect(goalLine, middle - 13 * SCALE, 13 * inwards, 26 * SCALE);
    c.strokeRect(goalLine, middle - 7.5 * SCALE, 4.5 * inwards, 15 * SCALE);
    disc(goalLine + 9 * inwards, middle, 3.4);
    c.fill();
    for (const touchline of [0, WIDTH]) {
      disc(goalLine, touchline, 0.6 * SCALE);
      c.stroke();
    }
  }
}

/** Pools under the lamps: brightest around the middle of each half. */
export function paintLight(c: CanvasRenderingContext2D, colour = 'rgb(17 21 17)'): void {
  c.save();
  c.globalCompositeOperation = 'lighter';
  c.scale(1, 0.85);
  for (const [x, radius] of [
    [0.27, 0.42],
    [0.73, 0.42],
    [0.5, 0.5],
  ] as const) {
    const y = WIDTH / 1.7;
    const pool = c.createRadialGradient(x * LENGTH, y, 0, x * LENGTH, y, radius * LENGTH);
    pool.addColorStop(0, colour);
    pool.addColorStop(1, 'rgb(0 0 0)');
    c.fillStyle = pool;
    c.fillRect(0, 0, LENGTH, WIDTH / 0.85);
  }
  c.restore();
}

const images = new Map<number, HTMLCanvasElement>();

/** The black pitch and its lines, painted once a page; `detail` times the pixels each way. */
export function turfImage(detail: 1 | 2): HTMLCanvasElement {
  const known = images.get(detail);
  if (known) return known;
  const turf = document.createElement('canvas');
  turf.width = detail * LENGTH;
  turf.height = detail * WIDTH;
  const context = turf.getContext('2d', { willReadFrequently: true })!;
  context.scale(detail, detail);
  paintGrass(context);
  paintLight(context);
  paintLines(context);
  images.set(detail, turf);
  return turf;
}
