import { Color, Vector3 } from 'three';
import { generator } from '#common';
import type { Emitter } from './emitters.ts';
import type { Points, Solids } from './solids.ts';

/** Keeps rays off the surface that they start from; metres. */
const OFF = 0.012;
/** Rays end this much before a lamp: it may lie on a wall. */
const SHORT = 0.03;

/** Random numbers of a point: the same whoever works it out. */
const numbersOf = (point: number) => generator(Math.imul(point + 1, 0x9e3779b1));

function add(light: Float32Array, point: number, { r, g, b }: Color, share: number): void {
  light[3 * point]! += share * r;
  light[3 * point + 1]! += share * g;
  light[3 * point + 2]! += share * b;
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
        // Never 0, which would choose nobody.
        const wanted = (all * (ray + 1 - random())) / rays;
        while (sum < wanted && chosen < this.shares.length - 1) sum += this.shares[++chosen]!;
        const emitter = this.emitters[chosen]!;
        const share = all / (this.shares[chosen]! * rays);
        add(light, point - from, emitter.radiance, share * this.reach(emitter, random));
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

  /** How much of an emitter's radiance arrives, judged by one place on it. */
  private reach({ middle, right, up, normal: front, area }: Emitter, random: () => number): number {
    const { at, normal, way } = this;
    way
      .copy(middle)
      .addScaledVector(right, 2 * random() - 1)
      .addScaledVector(up, 2 * random() - 1)
      .sub(at);
    const far = way.length();
    way.divideScalar(far);
    const [out, back] = [way.dot(normal), -way.dot(front)];
    if (out <= 0 || back <= 0 || !this.solids.isFree(at, way, far - SHORT)) return 0;
    return (out * back * area) / (Math.PI * far ** 2);
  }

  /** By way of other surfaces, whose own light is known. */
  bounced(
    points: Points,
    [from, to]: readonly [number, number],
    rays: number,
    patches: Float32Array,
  ): Float32Array {
    const light = new Float32Array(3 * (to - from));
    const [across, up, thrown] = [new Vector3(), new Vector3(), new Color()];
    for (let point = from; point < to; point++) {
      this.stand(points, point);
      const { at, normal, way } = this;
      across.set(Math.abs(normal.y) > 0.9 ? 1 : 0, Math.abs(normal.y) > 0.9 ? 0 : 1, 0);
      across.cross(normal).normalize();
      up.crossVectors(normal, across);
      const random = numbersOf(point + 7_000_000);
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
        thrown.fromArray(patches, 3 * met.patch).multiply(met.albedo);
        add(light, point - from, thrown, 1 / rays);
      }
    }
    return light;
  }
}
