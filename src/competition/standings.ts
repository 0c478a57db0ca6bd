import { compareTexts } from '#common';
import type { Side } from '#engine';
import type { Fixture, FixtureResult } from './records.ts';
import { RULES } from './rules.ts';

export interface StandingRow {
  abbr: string;
  /** Games, wins and losses. */
  j: number;
  v: number;
  d: number;
  /** Goals for and against, and their difference. */
  gp: number;
  gc: number;
  sg: number;
  pts: number;
  /** Wins without a shootout. */
  mb: number;
  /** The last five results, oldest first. */
  form: ('V' | 'D')[];
  /** From 1. */
  pos: number;
}

export interface TableOptions {
  /** Wins without a shootout break no ties. */
  noMatchball?: boolean;
}

const FORM_LENGTH = 5;

function enter(row: StandingRow, { score, winner, shootout }: FixtureResult, side: Side) {
  const won = winner === side;
  row.j++;
  row.gp += score[side];
  row.gc += score[1 - side]!;
  row.sg = row.gp - row.gc;
  row.pts += won ? RULES.points.win : RULES.points.loss;
  if (won) row.v++;
  else row.d++;
  if (won && !shootout) row.mb++;
  row.form = [...row.form, won ? ('V' as const) : ('D' as const)].slice(-FORM_LENGTH);
}

/** What the clubs did in the games among themselves. */
function tally(clubs: readonly string[], fixtures: readonly Fixture[]): Map<string, StandingRow> {
  const rows = new Map<string, StandingRow>();
  for (const abbr of clubs) {
    const zero = { j: 0, v: 0, d: 0, gp: 0, gc: 0, sg: 0, pts: 0, mb: 0, pos: 0 };
    rows.set(abbr, { abbr, ...zero, form: [] });
  }
  for (const { home, away, result } of fixtures) {
    const host = rows.get(home);
    const guest = rows.get(away);
    if (!result || !host || !guest) continue;
    enter(host, result, 0);
    enter(guest, result, 1);
  }
  return rows;
}

/** The standings. Clubs level on points are told apart first by the games among all of them. */
export function table(
  clubs: readonly string[],
  fixtures: readonly Fixture[],
  { noMatchball = false }: TableOptions = {},
): StandingRow[] {
  const rows = [...tally(clubs, fixtures).values()];
  const mutual = new Map<string, StandingRow>();
  for (const points of new Set(rows.map(({ pts }) => pts))) {
    const level = rows.filter(({ pts }) => pts === points).map(({ abbr }) => abbr);
    for (const [abbr, row] of tally(level, fixtures)) mutual.set(abbr, row);
  }
  const criteria = ({ abbr, pts, mb, sg, gp }: StandingRow): number[] => {
    const among = mutual.get(abbr)!;
    return [pts, among.v, among.sg, among.gp, noMatchball ? 0 : mb, sg, gp];
  };
  const ranked = rows.map((row) => ({ row, criteria: criteria(row) }));
  ranked.sort((a, b) => {
    const deciding = a.criteria.findIndex((value, i) => value !== b.criteria[i]);
    return deciding < 0
      ? compareTexts(a.row.abbr, b.row.abbr)
      : b.criteria[deciding]! - a.criteria[deciding]!;
  });
  return ranked.map(({ row }, i) => ({ ...row, pos: i + 1 }));
}
