import { compareTexts, round } from '#common';
import type { CareerState, EditionArchive } from '../state/index.ts';

/** What a club has done in all archived editions. */
export interface RankingRow {
  abbr: string;
  /** Titles: of Leagues, of Cups, and all; and lost finals. */
  liga: number;
  copa: number;
  titulos: number;
  vices: number;
  /** Games and wins, and the wins in per cent. */
  j: number;
  v: number;
  apr: number;
  /** Goals for and against. */
  gp: number;
  gc: number;
  /** Editions. */
  ed: number;
  /** The best place in a League. */
  best: number | null;
}

function rowOf(abbr: string, archive: readonly EditionArchive[]): RankingRow {
  const editions = archive.filter(({ rows }) => rows[abbr]);
  const leagues = editions.filter(({ comp }) => comp === 'league');
  const lines = editions.map(({ rows }) => rows[abbr]!);
  const titulos = editions.filter(({ champion }) => champion === abbr).length;
  const liga = leagues.filter(({ champion }) => champion === abbr).length;
  const sum = (column: 1 | 2 | 4 | 5) => lines.reduce((total, line) => total + line[column], 0);
  const [j, v] = [sum(1), sum(2)];
  return {
    abbr,
    liga,
    copa: titulos - liga,
    titulos,
    vices: editions.filter(({ runnerUp }) => runnerUp === abbr).length,
    j,
    v,
    apr: j > 0 ? round((100 * v) / j) : 0,
    gp: sum(4),
    gc: sum(5),
    ed: editions.length,
    best: leagues.length > 0 ? Math.min(...leagues.map(({ rows }) => rows[abbr]![0])) : null,
  };
}

/** Ranks these clubs, and all that ever took part, by what they have won. */
export function ranking({ archive }: CareerState, clubs: readonly string[]): RankingRow[] {
  const all = new Set([...clubs, ...archive.flatMap(({ rows }) => Object.keys(rows))]);
  return [...all]
    .map((abbr) => rowOf(abbr, archive))
    .sort(
      (a, b) =>
        b.titulos - a.titulos ||
        b.liga - a.liga ||
        b.vices - a.vices ||
        b.apr - a.apr ||
        b.v - a.v ||
        compareTexts(a.abbr, b.abbr),
    );
}
