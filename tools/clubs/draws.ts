import { generator, hashText } from '#common';

export type Draws = () => number;

/** A person's own draws for one purpose: a change elsewhere in the league leaves them alone. */
export const drawsFor = (person: string, purpose: string): Draws =>
  generator(hashText(`${person}|${purpose}`));

export const between = (draws: Draws, low: number, high: number): number =>
  low + draws() * (high - low);

export const whole = (draws: Draws, low: number, high: number): number =>
  Math.floor(between(draws, low, high + 1));

export const oneOf = <T>(draws: Draws, choices: readonly T[]): T =>
  choices[whole(draws, 0, choices.length - 1)]!;

/** How many of `rounds` tries succeed. */
export const successes = (draws: Draws, rounds: number, chance: number): number =>
  Array.from({ length: rounds }, draws).filter((value) => value < chance).length;

/** Splits a whole number into whole parts by weight. */
export function split(total: number, weights: readonly number[]): number[] {
  const sum = weights.reduce((a, b) => a + b, 0);
  let reached = 0;
  let given = 0;
  return weights.map((weight) => {
    reached += weight;
    const part = Math.round((total * reached) / sum) - given;
    given += part;
    return part;
  });
}
