import { round } from '#common';
import { addMatch, type MatchLine } from '../athletes/matchLines.ts';
import type { CareerState, PlayedTryout, TryoutGame, TryoutStats } from '../state/index.ts';
import { playedOf } from './record.ts';

/** What an athlete has done in the season's try-out. */
export const statOf = (c: CareerState, nome: string): TryoutStats | null =>
  playedOf(c)?.stats[nome] ?? null;

/** His mean rating. */
export const avg = ({ ns, nn }: Pick<TryoutStats, 'ns' | 'nn'>): number | null =>
  nn > 0 ? round(ns / nn, 1) : null;

/** What an athlete of a team did in a game. */
export interface TryoutLine extends MatchLine {
  team: string;
}

/** Adds a game to the numbers of those who played; answers who was the best. */
export function enterLines(
  { stats }: PlayedTryout,
  lines: readonly TryoutLine[],
): NonNullable<TryoutGame['result']>['mvp'] {
  const rated = lines.map((line) => {
    const { nome, team, st } = line;
    stats[nome] ??= { j: 0, g: 0, a: 0, def: 0, gs: 0, ns: 0, nn: 0 };
    const nota = addMatch(stats[nome], line);
    return { mvp: { nome, team, nota }, goals: st.gols + st.assistencias };
  });
  const [best] = rated.sort((a, b) => b.mvp.nota - a.mvp.nota || b.goals - a.goals);
  return best?.mvp ?? null;
}
