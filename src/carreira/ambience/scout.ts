import { POSITIONS, type Position } from '#clubs';
import { compareTexts } from '#common';
import { score } from '../athletes/index.ts';
import { waitLeft } from '../base/index.ts';
import { once } from '../core/once.ts';
import { clubOf } from '../core/readings.ts';
import { board } from '../market/index.ts';
import type { CareerState } from '../state/index.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

/** Points that an athlete may be worse than those whom the user has. */
const SLACK = 0.5;

export interface ScoutTip {
  nome: string;
  /** The user's weakest position. */
  pos: Position;
  abbr: string | null;
  /** He waits for the draft; and was generated for it. */
  pool: boolean;
  gen: boolean;
  /** His last club, when he has none. */
  from: string | null;
}

/** Where a club is weakest, and how good it is there. */
function weakest(c: CareerState, abbr: string): { pos: Position; mean: number } {
  const { roster } = clubOf(c, abbr);
  const means = POSITIONS.map((pos) => {
    const squad = roster[pos];
    const sum = squad.reduce((total, player) => total + score(c, abbr, player), 0);
    return { pos, mean: sum / Math.max(1, squad.length) };
  });
  return means.reduce((least, one) => (one.mean < least.mean ? one : least));
}

/** What the scout says once. */
const tipKey = ({ season }: CareerState, nome: string): string => `scout:${season}:${nome}`;

/**
 * Now and then the scout has somebody for the weakest position: not the best, but a good one, whom he
 * has not named this season.
 */
export function scoutPick(c: CareerState): ScoutTip | null {
  const gap = weakest(init(c), c.user);
  if (waitLeft(c.amb.scout, RULES.scout.every, c.date) > 0) return null;
  c.amb.scout = c.date;
  const candidates = board(c)
    .filter(({ pos, known, scout, neg }) => pos === gap.pos && !known && !scout && !neg)
    .filter(({ nome }) => !c.processed[tipKey(c, nome)])
    .map((row) => ({ row, value: score(c, row.abbr ?? row.from, row.p) }))
    .filter(({ value }) => value >= gap.mean - SLACK)
    .sort((a, b) => b.value - a.value || compareTexts(a.row.nome, b.row.nome));
  const tip = candidates[1] ?? candidates[0];
  if (!tip) return null;
  const { nome, pos, abbr, pool, gen, from } = tip.row;
  once(c, tipKey(c, nome));
  return { nome, pos, abbr, pool, gen, from };
}
