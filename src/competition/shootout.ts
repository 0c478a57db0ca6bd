import { clamp } from '#common';
import type { Pair } from '#engine';
import type { LineupEntry } from './lineup.ts';

/** Kicks of each side before sudden death, and the most of sudden death. */
const ROUNDS = 5;
const SUDDEN_DEATH = 25;

/** The best takers first; equals go from attack back to goal. */
const takersOf = (athletes: readonly LineupEntry[]): LineupEntry[] =>
  (['ATA', 'MEI', 'ZAG', 'GOL'] as const)
    .flatMap((pos) => athletes.filter((athlete) => athlete.pos === pos))
    .sort((a, b) => (b.atributos.shootout ?? 0) - (a.atributos.shootout ?? 0));

/** The kicks that each side scores; never level. A side without athletes misses them all. */
export function shootOut(
  home: readonly LineupEntry[],
  away: readonly LineupEntry[],
  random: () => number,
): Pair<number> {
  const takers = [takersOf(home), takersOf(away)];
  const kick = (side: 0 | 1, round: number): number => {
    const draw = random();
    const taker = takers[side]![round % takers[side]!.length];
    return taker && draw < clamp(0.68 + (taker.rating || 0.5) * 0.2, 0.55, 0.92) ? 1 : 0;
  };
  const scored: Pair<number> = [0, 0];
  for (let round = 0; round < ROUNDS + SUDDEN_DEATH; round++) {
    scored[0] += kick(0, round);
    scored[1] += kick(1, round);
    const left = Math.max(0, ROUNDS - 1 - round);
    if (Math.abs(scored[0] - scored[1]) > left) return scored;
  }
  scored[random() < 0.5 ? 0 : 1]++;
  return scored;
}
