import { findClub, type TeamRow } from '#clubs';
import {
  allFixtures,
  cupTables,
  involves,
  leagueTable,
  type StandingRow,
  winnerOf,
} from '#competition';
import type { CareerState, LedgerKind } from '../state/index.ts';

/** One of the career's clubs, which are the same ten from its first day to its last. */
export const clubOf = ({ world }: Pick<CareerState, 'world'>, abbr: string): TeamRow =>
  findClub(world, abbr)!;

export const teamName = ({ world }: CareerState, abbr: string): string =>
  findClub(world, abbr)?.name ?? abbr;

export const coachOf = ({ clubs }: CareerState, abbr: string): string => clubs[abbr]?.coach ?? '–';

export type ClubStanding = Partial<StandingRow> & { group?: 'A' | 'B' };

/** A club's row in the running edition's table, with its group in a Cup. */
export function standing({ comp }: CareerState, abbr: string): ClubStanding | null {
  if (comp.kind === 'league') return leagueTable(comp).find((row) => row.abbr === abbr) ?? null;
  const tables = cupTables(comp);
  const inA = tables.A.find((row) => row.abbr === abbr);
  return inA
    ? { ...inA, group: 'A' }
    : { ...tables.B.find((row) => row.abbr === abbr), group: 'B' };
}

/** A club's last results in the running edition, the oldest first. The Challenger isn't one of them. */
export function form({ comp }: CareerState, abbr: string, n = 5): ('V' | 'D')[] {
  const results = allFixtures(comp).flatMap((fixture) => {
    if (fixture.challenger || !fixture.result || !involves(fixture, abbr)) return [];
    return (fixture.result.winner === 0) === (fixture.home === abbr)
      ? ('V' as const)
      : ('D' as const);
  });
  return results.slice(-n);
}

/** How many of its last games in the running edition, of whatever kind, a club has won or lost in a row. */
export function runOf({ comp }: CareerState, abbr: string): { wins: number; losses: number } {
  const games = allFixtures(comp).filter((game) => game.result && involves(game, abbr));
  const isWin = (game: (typeof games)[number]) => winnerOf(game) === abbr;
  return {
    wins: games.length - 1 - games.findLastIndex((game) => !isWin(game)),
    losses: games.length - 1 - games.findLastIndex(isWin),
  };
}

/** What a club has earned and spent in this season, by kind. */
export function seasonMoney(
  { ledger, season }: CareerState,
  abbr: string,
): Record<LedgerKind, number> {
  const sums: Record<LedgerKind, number> = {
    patrocinio: 0,
    premiacao: 0,
    venda: 0,
    salarios: 0,
    compra: 0,
    rescisao: 0,
    luvas: 0,
  };
  for (const entry of ledger) {
    if (entry.club === abbr && entry.season === season && Object.hasOwn(sums, entry.kind)) {
      sums[entry.kind] += entry.value;
    }
  }
  return sums;
}

/** How the user's coach is spoken of. */
export function reputation({ trophies, record: { games, wins } }: CareerState): string {
  if (trophies.length >= 3) return 'Lendária';
  if (trophies.length >= 1) return 'Campeão';
  if (games >= 9 && wins / games >= 0.6) return 'Em alta';
  if (games >= 9 && wins / games >= 0.45) return 'Respeitada';
  return 'Em construção';
}
