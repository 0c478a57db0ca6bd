import { byPosition, POSITIONS, type Position } from '#clubs';
import { available, score } from '../athletes/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';

const mean = (values: readonly number[]): number =>
  values.length === 0 ? 0 : values.reduce((sum, value) => sum + value, 0) / values.length;

export type LeagueMeans = Readonly<Record<Position, number>>;

/** How good the League's athletes are in each position. */
export const leagueMeans = (c: CareerState): LeagueMeans =>
  byPosition((pos) =>
    mean(
      c.world.teams.flatMap(({ abbr, roster }) =>
        roster[pos].map((athlete) => score(c, abbr, athlete)),
      ),
    ),
  );

export interface Need {
  pos: Position;
  /** How far its best there are from the League's mean. */
  rel: number;
  /** The score that a newcomer has to beat. */
  worst: number;
}

/** Where a club is weakest with those who can play. */
export function needOf(c: CareerState, abbr: string, avg: LeagueMeans): Need {
  const { roster } = clubOf(c, abbr);
  const needs = POSITIONS.map((pos): Need => {
    const counted = RULES.need[pos];
    const best = roster[pos]
      .filter(({ nome }) => available(c, nome))
      .map((athlete) => score(c, abbr, athlete))
      .sort((a, b) => b - a)
      .slice(0, counted);
    const rel = avg[pos] === 0 ? 0 : mean(best) - avg[pos];
    return { pos, rel, worst: best[counted - 1] ?? 0 };
  });
  return needs.reduce((weakest, need) => (need.rel < weakest.rel ? need : weakest));
}
