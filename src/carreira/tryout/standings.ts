import type { Position } from '#clubs';
import { compareTexts } from '#common';
import type { CareerState, TryoutStats } from '../state/index.ts';
import { gamesOf, playedOf, teamOfPlayer } from './record.ts';
import { avg } from './stats.ts';

export interface TryoutLeader {
  nome: string;
  s: TryoutStats;
  media: number | null;
  pos: Position | null;
  /** The letter of his team. */
  team: string | null;
}

/** Those who have played best. */
export function leaders(c: CareerState, count?: number): TryoutLeader[] {
  return Object.entries(playedOf(c)?.stats ?? {})
    .map(([nome, s]) => ({ nome, s, media: avg(s) }))
    .sort(
      (a, b) =>
        (b.media ?? 0) - (a.media ?? 0) ||
        b.s.g + b.s.a - (a.s.g + a.s.a) ||
        compareTexts(a.nome, b.nome),
    )
    .slice(0, count || 10)
    .map((row) => {
      const { nome } = row;
      const pos = c.draft.pool[nome]?.pos ?? c.ath[nome]?.pos ?? null;
      return { ...row, pos, team: teamOfPlayer(c, nome) };
    });
}

export interface TryoutStanding {
  abbr: string;
  /** Games and wins. */
  j: number;
  v: number;
  /** Goals for and against. */
  gp: number;
  gc: number;
}

export function table(c: CareerState): TryoutStanding[] {
  const rows = (playedOf(c)?.teams ?? []).map(({ abbr }) => {
    const row = { abbr, j: 0, v: 0, gp: 0, gc: 0 };
    for (const { home, away, result } of gamesOf(c)) {
      if (!result || (home !== abbr && away !== abbr)) continue;
      const side = home === abbr ? 0 : 1;
      row.j++;
      row.v += result.winner === side ? 1 : 0;
      row.gp += result.score[side];
      row.gc += result.score[1 - side]!;
    }
    return row;
  });
  return rows.sort((a, b) => b.v - a.v || b.gp - b.gc - (a.gp - a.gc) || b.gp - a.gp);
}
