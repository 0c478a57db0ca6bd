import { spread } from '../base/index.ts';
import { isBlocked, norm } from './compare.ts';
import { FIRST, LAST } from './lists.ts';

/** The value of a numbered draw, in [0, 1). */
export type NumberedDraw = (number: number) => number;

const TRIES = 600;
/** Golden ratio: keeps first names and surnames from going together. */
const SHIFT = 0.6180339887;

const oneOf = (names: readonly string[], value: number): string =>
  names[Math.floor(spread(value) * names.length)]!;

/** The name of a try, counted from 0. */
export const candidate = (draw: NumberedDraw, k: number): string =>
  `${oneOf(FIRST, draw(2 * k))} ${oneOf(LAST, (draw(2 * k + 1) + SHIFT) % 1)}`;

/** A name that nobody has; `real` holds those of real people as `realOf` gives them. */
export function pick(
  draw: NumberedDraw,
  used: Iterable<string>,
  real?: ReadonlySet<string> | null,
): string | null {
  const taken = new Set(Array.from(used, norm));
  for (let k = 0; k < TRIES; k++) {
    const name = candidate(draw, k);
    const plain = norm(name);
    if (!taken.has(plain) && !real?.has(plain) && !isBlocked(name)) return name;
  }
  return null;
}
