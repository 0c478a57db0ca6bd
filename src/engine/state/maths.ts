import { clamp, StableMath } from '#common';

export { clamp };

export interface Point {
  x: number;
  y: number;
}

export function smoothstep01(t: number): number {
  const u = clamp(t, 0, 1);
  return u * u * (3 - 2 * u);
}

/** Maps an attribute, 0 to 1, onto a range; `low` may exceed `high`. */
export const faixa = (value: number, low: number, high: number): number =>
  low + (high - low) * clamp(value, 0, 1);

/** Math.hypot guards against overflow and is several times slower. */
export const length = (x: number, y: number): number => Math.sqrt(x * x + y * y);

export const dist = (a: Point, b: Point): number => length(a.x - b.x, a.y - b.y);

/** A direction turned by an angle from x towards y. */
export const turned = (way: Point, angle: number): Point => ({
  x: way.x * StableMath.cos(angle) - way.y * StableMath.sin(angle),
  y: way.x * StableMath.sin(angle) + way.y * StableMath.cos(angle),
});

/** An integer hashed to [0, 1): noise that leaves the match's generator where it is. */
export function hash01(n: number): number {
  let h = n | 0;
  h = h ^ 61 ^ (h >>> 16);
  h = Math.imul(h, 9);
  h ^= h >>> 4;
  h = Math.imul(h, 0x27d4eb2d);
  h ^= h >>> 15;
  return (h >>> 0) / 4294967296;
}

/** Noise of one athlete at one tick; each `salt` gives another value. */
export const athleteNoise = (tick: number, index: number, salt: number): number =>
  hash01(Math.imul(tick, 7919) + Math.imul(index + 1, 104729) + Math.imul(salt, 15485863));

/** The item with the highest value; the first of equals. */
export function highest<Item>(items: readonly Item[], value: (item: Item) => number): Item | null {
  let best: Item | null = null;
  let most = Number.NEGATIVE_INFINITY;
  for (const item of items) {
    const its = value(item);
    if (its <= most) continue;
    best = item;
    most = its;
  }
  return best;
}
