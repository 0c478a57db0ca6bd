/** FNV-1a over the text's 16-bit code units, as an unsigned 32-bit number. */
export function hashText(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) {
    hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  }
  return hash >>> 0;
}

/** A seeded sequence (mulberry32) as plain data: it is stored and restored as it stands. */
export interface RandomSource {
  /** Unsigned 32-bit state. */
  state: number;
  /** Draws taken so far. */
  calls: number;
}

/** What a draw adds to the state. */
const STRIDE = 0x6d2b79f5;

/** The sequence of a seed, after so many draws. */
export const randomSource = (seed: number, calls = 0): RandomSource => ({
  state: (seed + Math.imul(calls, STRIDE)) >>> 0,
  calls,
});

/** The next draw, in [0, 1). */
export function draw(source: RandomSource): number {
  source.calls++;
  source.state = (source.state + STRIDE) >>> 0;
  let t = source.state;
  t = Math.imul(t ^ (t >>> 15), t | 1);
  t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
  return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
}

/** Picks one of a list by a draw in [0, 1): the more weight, the likelier. */
export function pickWeighted<One>(
  list: readonly One[],
  draw: number,
  weightOf: (one: One) => number,
): One | undefined {
  const weights = list.map(weightOf);
  let left = draw * weights.reduce((total, weight) => total + weight, 0);
  const picked = list.find((_, i) => {
    left -= weights[i]!;
    return left <= 0;
  });
  // Rounding may leave a rest.
  return picked ?? list.at(-1);
}

/** The sequence of a seed as a function. */
export function generator(seed: number): () => number {
  const source = randomSource(seed);
  return () => draw(source);
}
