import { Vector3 } from 'three';
import type { HALL_LAYERS } from '../../../src/arena/assetContract.ts';
import type { MaterialName } from './materials.ts';

export type Spot = readonly [x: number, y: number, z: number];
export type HallLayer = (typeof HALL_LAYERS)[number];

/** A flat piece of the hall: lower left, lower right, upper right, upper left as one looks at it. */
export interface Quad {
  /** None: it is drawn by the game, and here only for the light that it throws or stops. */
  layer: HallLayer | null;
  material: MaterialName;
  corners: readonly [Spot, Spot, Spot, Spot];
  /** How much of it is to be seen at each corner, where it is no solid thing. */
  fade?: Fade;
}
export type Fade = readonly [number, number, number, number];

/** A quad's corners, its lower and its left edge, and where it looks. */
export function planeOf({ corners }: Quad) {
  const [a, b, c, d] = corners.map((corner) => new Vector3(...corner)) as [
    Vector3,
    Vector3,
    Vector3,
    Vector3,
  ];
  const [right, up] = [b.clone().sub(a), d.clone().sub(a)];
  return { corners: [a, b, c, d] as const, right, up, normal: right.clone().cross(up).normalize() };
}

/** Somebody on a seat; `facing` is a turn about Y, 0 looks towards +Z. */
export interface Sitter {
  at: Spot;
  facing: number;
  /** Seen from near enough to need arms and legs. */
  near: boolean;
  /** The club whose reserve it is, if any. */
  club?: 0 | 1;
}

export interface Hall {
  quads: Quad[];
  sitters: Sitter[];
}

export type Side = 'far' | 'left' | 'right' | 'near';
const TURNS: Record<Side, number> = { far: 0, left: 1, right: 1, near: 2 };

/**
 * Builds one side of the hall as if it were the far one: x to the right, z towards the pitch. The
 * right end is the left one's mirror image.
 */
export class Builder {
  constructor(
    readonly hall: Hall,
    private readonly layer: HallLayer | null,
    private readonly side: Side = 'far',
  ) {}

  on(layer: HallLayer | null): Builder {
    return new Builder(this.hall, layer, this.side);
  }

  private place([x, y, z]: Spot): Spot {
    const turned: Spot[] = [
      [x, y, z],
      [z, y, -x],
      [-x, y, -z],
    ];
    const at = turned[TURNS[this.side]]!;
    return this.side === 'right' ? [-at[0], at[1], at[2]] : at;
  }

  /** Texts must not be mirrored with it. */
  get isMirrored(): boolean {
    return this.side === 'right';
  }

  quad(material: MaterialName, ...corners: [Spot, Spot, Spot, Spot]): void {
    const [a, b, c, d] = corners.map((corner) => this.place(corner)) as typeof corners;
    const { layer } = this;
    const seen: typeof corners = this.side === 'right' ? [b, a, d, c] : [a, b, c, d];
    this.hall.quads.push({ layer, material, corners: seen });
  }

  /** Light in the air, as strong as `fade` says at each corner. */
  haze(fade: Fade, ...corners: [Spot, Spot, Spot, Spot]): void {
    this.quad('beam', ...corners);
    this.hall.quads.at(-1)!.fade = fade;
  }

  /** Upright, looking towards the pitch. */
  wall(material: MaterialName, [x0, x1]: Range, [y0, y1]: Range, z: number): void {
    this.quad(material, [x0, y0, z], [x1, y0, z], [x1, y1, z], [x0, y1, z]);
  }

  /** Lies flat and looks up; z from back to front. */
  floor(material: MaterialName, [x0, x1]: Range, [z0, z1]: Range, y: number): void {
    this.quad(material, [x0, y, z1], [x1, y, z1], [x1, y, z0], [x0, y, z0]);
  }

  /** Lies flat and looks down. */
  ceiling(material: MaterialName, [x0, x1]: Range, [z0, z1]: Range, y: number): void {
    this.quad(material, [x0, y, z0], [x1, y, z0], [x1, y, z1], [x0, y, z1]);
  }

  /** Without the faces that nobody sees. */
  box(material: MaterialName, x: Range, y: Range, z: Range, hidden = ''): void {
    const [[x0, x1], [y0, y1], [z0, z1]] = [x, y, z];
    if (!hidden.includes('front')) this.wall(material, x, y, z1);
    if (!hidden.includes('back')) {
      this.quad(material, [x1, y0, z0], [x0, y0, z0], [x0, y1, z0], [x1, y1, z0]);
    }
    if (!hidden.includes('top')) this.floor(material, x, z, y1);
    if (!hidden.includes('bottom')) this.ceiling(material, x, z, y0);
    if (!hidden.includes('ends')) {
      this.quad(material, [x1, y0, z1], [x1, y0, z0], [x1, y1, z0], [x1, y1, z1]);
      this.quad(material, [x0, y0, z0], [x0, y0, z1], [x0, y1, z1], [x0, y1, z0]);
    }
  }

  /** Seats somebody who looks at the pitch. */
  seat(at: Spot, near: boolean, club?: 0 | 1): void {
    const facing = { far: 0, left: Math.PI / 2, right: -Math.PI / 2, near: Math.PI }[this.side];
    this.hall.sitters.push({ at: this.place(at), facing, near, club });
  }
}

export type Range = readonly [from: number, to: number];
