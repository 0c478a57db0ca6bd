import { generator } from '#common';

/** The sequence of a seed, where seed 0 counts as 1. */
export const rng = (seed: number): (() => number) => generator(seed >>> 0 || 1);

export function shuffle<T>(list: readonly T[], seed: number): T[] {
  const random = rng(seed);
  const shuffled = [...list];
  for (let i = shuffled.length - 1; i > 0; i--) {
    const j = Math.floor(random() * (i + 1));
    [shuffled[i], shuffled[j]] = [shuffled[j]!, shuffled[i]!];
  }
  return shuffled;
}
