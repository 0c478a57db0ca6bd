import { Vector3 } from 'three';
import type { Emitter } from './emitters.ts';
import type { Points, Solids } from './solids.ts';

/** How many rays go to the lamps and how many look for light from other surfaces. */
export interface Effort {
  direct: number;
  bounced: number;
}

/** Keeps rays off the surface that they start from; metres. */
const OFF = 0.012;

/** Random numbers of a point: the same whoever works it out. */
function numbersOf(point: number): () => number {
  let state = Math.imul(point + 1, 0x9e3779b1) >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * The light that a white surface throws back, in the lamps' measure. It is looked up in `patches`
 * where a ray meets other surfaces.
 */
export class Light {
  private readonly shares: Float64Array;
  private readonly at = new Vector3();
  private readonly normal = new Vector3();
  private readonly way = new Vector3();

  constructor(
    private readonly solids: Solids,
    private readonly emitters: readonly Emitter[],
  ) {
    this.shares = new Float64Array(emitters.length);
  }

  /** Straight from the lamps and glowing surfaces, for the points from `from` to `to`. */
  direct(points: Points, [from, to]: readonly [number, number], rays: number): Float32Array {
    const light = new Float32Array(3 * (to - from));
    for (let point = from; point < to; point++) {
      this.stand(points, point);
      const all = this.weigh();
      if (!all) continue;
      const random = numbersOf(point);
      let chosen = -1;
      let sum = 0;
      for (let ray = 0; ray < rays; ray++) {
        const wanted = (all * (ray + random())) / rays;
        while (sum < wanted && chosen < this.shares.length - 1) sum += this.shares[++chosen]!;
        this.add(light, 3 * (point - from), this.emitters[chosen]!, random, all, chosen, rays);
      }
    }
    return light;
  }

  private stand({ places, normals }: Points, point: number): void {
    this.normal.fromArray(normals, 3 * point);
    this.at.fromArray(places, 3 * point).addScaledVector(this.normal, OFF);
  }

  /** What each emitter would give if nothing stood in between, roughly; returns the sum. */
  private weigh(): number {
    const { at, normal, way, shares } = this;
    let all = 0;
    for (const [i, { middle, normal: front, area, radiance }] of this.emitters.entries()) {
      way.copy(middle).sub(at);
      const square = way.lengthSq() + 0.3 * area;
      const far = Math.sqrt(square);
      // Its edge may be in sight when its middle is not.
      const edge = (0.5 * Math.sqrt(area)) / far;
      const out = Math.max(0, way.dot(normal) / far + edge);
      const back = Math.max(0, -way.dot(front) / far + edge);
      shares[i] = (Math.min(1, out) * Math.min(1, back) * area * radiance.g) / square;
      all += shares[i]!;
    }
    return all;
  }

  private add(
    light: Float32Array,
    place: number,
    { middle, right, up, normal: front, area, radiance }: Emitter,
    random: () => number,
    all: number,
    chosen: number,
    rays: number,
  ): void {
    const { at, normal, way } = this;
    way
      .copy(middle)
      .addScaledVector(right, 2 * random() - 1)
      .addScaledVector(up, 2 * random() - 1)
      .sub(at);
    const far = way.length();
    way.divideScalar(far);
    const seen = way.dot(normal) * -way.dot(front);
    if (way.dot(normal) <= 0 || way.dot(front) >= 0) return;
    if (!this.solids.isFree(at, way, far - 0.03)) return;
    const given = (seen * area * all) / (Math.PI * far ** 2 * this.shares[chosen]! * rays);
    light[place]! += radiance.r * given;
    light[place + 1]! += radiance.g * given;
    light[place + 2]! += radiance.b * given;
  }

  /** By way of other surfaces, whose own light is known. */
  bounced(
    points: Points,
    [from, to]: readonly [number, number],
    rays: number,
    patches: Float32Array,
  ): Float32Array {
    const light = new Float32Array(3 * (to - from));
    const [across, up] = [new Vector3(), new Vector3()];
    for (let point = from; point < to; point++) {
      this.stand(points, point);
      const { at, normal, way } = this;
      across.set(Math.abs(normal.y) > 0.9 ? 1 : 0, Math.abs(normal.y) > 0.9 ? 0 : 1, 0);
      across.cross(normal).normalize();
      up.crossVectors(normal, across);
      const random = numbersOf(point + 7_000_000);
      const place = 3 * (point - from);
      const start = random();
      for (let ray = 0; ray < rays; ray++) {
        // Evenly spread over the half sphere, denser where it counts more.
        const level = (ray + random()) / rays;
        const angle = 2 * Math.PI * (start + ray * 0.618034);
        const out = Math.sqrt(level);
        way
          .copy(normal)
          .multiplyScalar(Math.sqrt(1 - level))
          .addScaledVector(across, out * Math.cos(angle))
          .addScaledVector(up, out * Math.sin(angle));
        const met = this.solids.meet(at, way);
        if (!met) continue;
        const { patch, albedo } = met;
        light[place]! += (albedo.r * patches[3 * patch]!) / rays;
        light[place + 1]! += (albedo.g * patches[3 * patch + 1]!) / rays;
        light[place + 2]! += (albedo.b * patches[3 * patch + 2]!) / rays;
      }
    }
    return light;
  }
}
