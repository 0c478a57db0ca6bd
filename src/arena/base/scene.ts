import {
  BoxGeometry,
  BufferGeometry,
  CanvasTexture,
  CylinderGeometry,
  InstancedMesh,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  type Object3D,
  Scene,
  SkinnedMesh,
  SphereGeometry,
  SRGBColorSpace,
  type Texture,
  Vector3,
} from 'three';

export type Paint = (context: CanvasRenderingContext2D, width: number, height: number) => void;

/** Gives its pixels back at once: browsers may come round to a canvas only matches later. */
export function empty(canvas: HTMLCanvasElement): void {
  canvas.width = canvas.height = 0;
}

/** For what is painted once: the graphics processor has a copy of its own. */
export function emptyOnceShown(texture: CanvasTexture): void {
  texture.onUpdate = () => empty(texture.image as HTMLCanvasElement);
}

const UP = new Vector3(0, 1, 0);

/** The scene and the one owner of its materials, textures and shapes. */
export class ArenaScene extends Scene {
  readonly materials = new Map<string, Material>();
  readonly textures = new Set<Texture>();
  private readonly canvases: HTMLCanvasElement[] = [];
  /** Shapes of size 1 that every box, ball and pipe shares. */
  readonly geometry = {
    box: new BoxGeometry(1, 1, 1),
    sphere: new SphereGeometry(1, 10, 7),
    cylinder: new CylinderGeometry(1, 1, 1, 8),
  };

  private ruler: CanvasRenderingContext2D | undefined;

  /** `anisotropy`: the most that the backend offers. */
  constructor(private readonly anisotropy: number) {
    super();
  }

  /** The material of that name, made when it is first asked for. */
  material<M extends Material>(name: string, make: () => M): M {
    let material = this.materials.get(name);
    if (!material) {
      material = make();
      material.name = name;
      this.materials.set(name, material);
    }
    return material as M;
  }

  /** A plain material in a colour; an unlit one ignores the lights. */
  mat(name: string, color: number, unlit = false): Material {
    return this.material(name, () =>
      unlit
        ? new MeshBasicMaterial({ color })
        : new MeshStandardMaterial({ color, roughness: 0.78, metalness: 0.05 }),
    );
  }

  box(
    parent: Object3D,
    [x, y, z]: [number, number, number],
    [w, h, d]: [number, number, number],
    material: Material,
  ): Mesh {
    return place(parent, new Mesh(this.geometry.box, material), x, y, z, w, h, d);
  }

  sphere(
    parent: Object3D,
    [x, y, z]: [number, number, number],
    r: number,
    material: Material,
  ): Mesh {
    return place(parent, new Mesh(this.geometry.sphere, material), x, y, z, r, r, r);
  }

  pipe(
    parent: Object3D,
    from: [number, number, number],
    to: [number, number, number],
    r: number,
    material: Material,
  ): Mesh {
    const way = new Vector3(...to).sub(new Vector3(...from));
    const length = way.length();
    const mesh = new Mesh(this.geometry.cylinder, material);
    mesh.quaternion.setFromUnitVectors(UP, way.normalize());
    const [x, y, z] = from.map((value, i) => (value + to[i]!) / 2) as typeof from;
    return place(parent, mesh, x, y, z, r, length, r);
  }

  /** One that ends with the scene. */
  canvas(width: number, height: number): HTMLCanvasElement {
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    this.canvases.push(canvas);
    return canvas;
  }

  texture(width: number, height: number, paint: Paint): CanvasTexture {
    const canvas = this.canvas(width, height);
    paint(canvas.getContext('2d')!, width, height);
    return this.textureOf(canvas);
  }

  textureOf(canvas: HTMLCanvasElement): CanvasTexture {
    const texture = new CanvasTexture(canvas);
    texture.colorSpace = SRGBColorSpace;
    texture.anisotropy = Math.min(4, this.anisotropy);
    this.textures.add(texture);
    return texture;
  }

  /** Pixels that a text takes; measured beside the scene. */
  measure(font: string, text: string): number {
    this.ruler ??= document.createElement('canvas').getContext('2d')!;
    this.ruler.font = font;
    return this.ruler.measureText(text).width;
  }

  /** Releases every shape, texture and material in the scene. */
  release(): void {
    this.traverse((object) => {
      if ('geometry' in object && object.geometry instanceof BufferGeometry) {
        object.geometry.dispose();
      }
      if (object instanceof SkinnedMesh) object.skeleton.dispose();
      if (object instanceof InstancedMesh) object.dispose();
    });
    for (const shape of Object.values(this.geometry)) shape.dispose();
    for (const texture of this.textures) texture.dispose();
    for (const canvas of this.canvases) empty(canvas);
    for (const material of this.materials.values()) material.dispose();
    this.textures.clear();
    this.materials.clear();
    this.clear();
  }
}

function place(
  parent: Object3D,
  mesh: Mesh,
  x: number,
  y: number,
  z: number,
  w: number,
  h: number,
  d: number,
): Mesh {
  mesh.position.set(x, y, z);
  mesh.scale.set(w, h, d);
  parent.add(mesh);
  return mesh;
}
