import type { Position } from '#clubs';
import { clamp, keysOf, round } from '#common';
import type { ArenaResult } from '#competition';
import { NimbraEngine } from '#engine';
import type { MatchTotals } from '../state/index.ts';

const NOTHING = {
  gols: 0,
  assistencias: 0,
  defesas: 0,
  defesasDificeis: 0,
  golsSofridos: 0,
  desarmes: 0,
  interceptacoes: 0,
  driblesCertos: 0,
  finalizacoesCertas: 0,
  amarelos: 0,
  vermelhos: 0,
  passes: 0,
  passesCertos: 0,
};
export type MatchCounters = typeof NOTHING;
const COUNTERS = keysOf(NOTHING);

export const noCounters = (): MatchCounters => ({ ...NOTHING });

/** What an athlete did in a match. */
export interface MatchLine {
  nome: string;
  pos: Position;
  min: number;
  /** Of the match, 0 to 1. */
  share: number;
  st: MatchCounters;
  /** How good he is, 0 to 1; only known of simulated matches. */
  r?: number;
}

/** The lines of a club whose match was played in the arena. */
export function arenaLines(
  { teams, playerStats }: Pick<ArenaResult, 'teams' | 'playerStats'>,
  abbr: string,
): MatchLine[] {
  const side = teams[0] === abbr ? 'A' : 'B';
  const everybody = Object.values(playerStats);
  const length = Math.max(1, ...everybody.map(({ minutos }) => minutos || 0));
  return everybody
    .filter((athlete) => athlete.side === side && athlete.entrou)
    .map((athlete) => {
      const { name, pos, minutos: min = 0 } = athlete;
      const st = noCounters();
      for (const counter of COUNTERS) st[counter] = athlete[counter] ?? 0;
      return { nome: name, pos, min, share: clamp(min / length, 0, 1), st };
    });
}

/** Rates a match from 3.5 to 10, as the arena does. */
export const { nota } = NimbraEngine;

/** Adds a match to an athlete's numbers; answers how he is rated in it. */
export function addMatch(totals: MatchTotals, { pos, st }: MatchLine): number {
  const rating = round(nota({ pos, ...st }), 1);
  totals.j++;
  totals.g += st.gols;
  totals.a += st.assistencias;
  totals.def += st.defesas;
  totals.gs += st.golsSofridos;
  totals.ns = round(totals.ns + rating, 1);
  totals.nn++;
  return rating;
}
