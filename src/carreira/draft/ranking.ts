import type { Position, RosterPlayer } from '#clubs';
import { clamp, round } from '#common';
import { score } from '../athletes/index.ts';
import type { CareerState, ProspectProfile } from '../state/index.ts';
import { RULES } from './rules.ts';

export interface RankedAthlete {
  nome: string;
  pos: Position;
  /** The club that let him go. */
  from: string | null;
  gen: boolean;
  p: RosterPlayer;
  score: number;
  /** With what he showed in the try-out. */
  adj: number;
  perfil: ProspectProfile | null;
  /** From 1. */
  rank: number;
  /** The round in which he is expected to go, if he is. */
  proj: number | null;
}

/** What an athlete's games in the season's try-out are worth to the clubs. */
export function tryoutBonus({ season, tryout }: CareerState, nome: string): number {
  if (!tryout || tryout.skipped || tryout.season !== season) return 0;
  const { ns, nn } = tryout.stats[nome] ?? { ns: 0, nn: 0 };
  if (nn === 0) return 0;
  const { mid, k, min, max } = RULES.tryout;
  return clamp((ns / nn - mid) * k, min, max);
}

/** Who can be drafted, the best first. */
export function ranking(c: CareerState): RankedAthlete[] {
  const picksOfRound = c.world.teams.length;
  return Object.entries(c.draft.pool)
    .map(([nome, { player: p, pos, from, gen = false }]) => {
      const plain = score(c, from, p);
      const adj = round(plain + tryoutBonus(c, nome), 2);
      return { nome, pos, from, gen, p, score: plain, adj, perfil: c.ath[nome]?.perfil ?? null };
    })
    .sort((a, b) => b.adj - a.adj || b.score - a.score)
    .map((row, i) => {
      const expected = Math.floor((c.draft.cur + i) / picksOfRound) + 1;
      return { ...row, rank: i + 1, proj: expected > RULES.rounds ? null : expected };
    });
}
