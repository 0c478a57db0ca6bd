import { findClub, type RosterPlayer, type TeamRow } from '#clubs';
import { thousandsDown } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { release } from './leaveClub.ts';
import { RULES } from './rules.ts';
import { playerIn } from './whereabouts.ts';
import { isWildcard, payroll, wildcardsOf } from './wildcards.ts';
import { askSalary, careerMean, LEAST_SALARY, score } from './worth.ts';

const { cap, planned, places, clause, keepWildcards, cpuRenew } = RULES.contract;
/** From so many seasons on, a contract is for good. */
const PERMANENT = 90;

export interface ContractTerms {
  salary: number;
  seasons: 1 | 2 | 3;
  clause: number;
}

/** A contract for a salary: his form decides how long it is. */
function termsFor(c: CareerState, player: RosterPlayer, salary: number): ContractTerms {
  const mean = careerMean(c, player.nome) ?? 0;
  const seasons = mean >= 8 ? 3 : mean >= 6 ? 2 : 1;
  return {
    salary,
    seasons,
    clause: Math.max(player.releaseClause || 0, salary * seasons * clause),
  };
}

/** What his club offers him for staying. */
export function renewTerms(c: CareerState, abbr: string, player: RosterPlayer): ContractTerms {
  const club = findClub(c.world, abbr);
  const room = cap - (club ? payroll(club) : 0) + (player.salary || 0);
  return termsFor(c, player, Math.max(0, Math.min(askSalary(c, abbr, player), room)));
}

export const expired = (player: RosterPlayer): boolean =>
  isWildcard(player) && !(player.contractSeasons > 0);

function sign(player: RosterPlayer, { salary, seasons, clause }: ContractTerms) {
  Object.assign(player, { salary, contractSeasons: seasons, releaseClause: clause });
}

/** Renews a contract that has run out. */
export function renew(c: CareerState, abbr: string, nome: string): ContractTerms | null {
  const player = playerIn(c, abbr, nome)?.p;
  if (!player || !expired(player)) return null;
  const terms = renewTerms(c, abbr, player);
  sign(player, terms);
  return terms;
}

/** A club keeps some wildcards, and when asked about an athlete, somebody in his position. */
export function canRelease(c: CareerState, abbr: string, nome?: string): boolean {
  const club = findClub(c.world, abbr);
  if (!club || wildcardsOf(club).length <= keepWildcards) return false;
  const found = nome === undefined ? null : playerIn(c, abbr, nome);
  return !found || club.roster[found.pos].length > 1;
}

/** What a club can pay for each place whose contract is still to be made. */
export function salaryPerPlace(club: TeamRow): number {
  const settled = wildcardsOf(club).filter((player) => !expired(player));
  const bill = settled.reduce((sum, { salary }) => sum + (salary || 0), 0);
  return Math.max(0, thousandsDown((cap * planned - bill) / (places - settled.length)));
}

/** A computer club renews its best while it can pay them, and lets the others go. */
function settle(c: CareerState, club: TeamRow, due: readonly RosterPlayer[]) {
  const { abbr, roster } = club;
  const best = due.toSorted((a, b) => score(c, abbr, b) - score(c, abbr, a));
  for (const [i, player] of best.entries()) {
    const { nome } = player;
    const undecided = best.slice(i);
    const { pos } = playerIn(c, abbr, nome)!;
    // Nobody whose stay is certain plays there.
    const needed = roster[pos].every((athlete) => undecided.includes(athlete));
    const salary = Math.min(askSalary(c, abbr, player), salaryPerPlace(club));
    const wanted = i < cpuRenew && salary >= LEAST_SALARY;
    if (needed || wanted) sign(player, termsFor(c, player, salary));
    else release(c, abbr, nome);
  }
}

/** Settles expired contracts; answers those of the user's club, who decides himself. */
export function renewals(c: CareerState): string[] {
  const own: string[] = [];
  for (const club of c.world.teams) {
    const due = wildcardsOf(club).filter(expired);
    if (club.abbr === c.user) own.push(...due.map(({ nome }) => nome));
    else settle(c, club, due);
  }
  return own;
}

/** Contracts are one edition shorter. */
export function countDown(c: CareerState) {
  for (const player of c.world.teams.flatMap(wildcardsOf)) {
    if (player.contractSeasons > 0 && player.contractSeasons < PERMANENT) player.contractSeasons--;
  }
}
