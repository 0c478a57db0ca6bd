import { findClub, type RosterPlayer, type TeamRow } from '#clubs';
import { thousandsDown } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { release } from './leaveClub.ts';
import { RULES } from './rules.ts';
import { playerIn } from './whereabouts.ts';
import { isWildcard, payroll, wildcardsOf } from './wildcards.ts';
import { askSalary, careerMean, score } from './worth.ts';

const { cap, planned, places, clause, keepWildcards, cpuRenew } = RULES.contract;
/** From so many seasons on, a contract is for good. */
const PERMANENT = 90;
/** What clubs plan to pay for each place. */
export const USUAL_PAY = (cap * planned) / places;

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

/** What his club offers him for staying: its share for a place, and usual pay if that is more. */
export function renewTerms(c: CareerState, abbr: string, player: RosterPlayer): ContractTerms {
  const club = clubOf(c, abbr);
  const room = cap - payroll(club) + (player.salary || 0);
  const offer = Math.min(room, Math.max(USUAL_PAY, salaryPerPlace(club)));
  return termsFor(c, player, Math.max(0, Math.min(askSalary(c, abbr, player), offer)));
}

/**
 * The least that he stays for, when the cap leaves his club less: usual pay, unless he asks for less
 * himself. Whom a club can't do without, it keeps for what is left.
 */
export function unmetDemand(c: CareerState, abbr: string, player: RosterPlayer): number | null {
  const least = Math.min(askSalary(c, abbr, player), USUAL_PAY);
  const stays = renewTerms(c, abbr, player).salary >= least || !canRelease(c, abbr, player.nome);
  return stays ? null : least;
}

export const expired = (player: RosterPlayer): boolean =>
  isWildcard(player) && !(player.contractSeasons > 0);

function sign(player: RosterPlayer, { salary, seasons, clause }: ContractTerms) {
  Object.assign(player, { salary, contractSeasons: seasons, releaseClause: clause });
}

/** Renews a contract that has run out, if the athlete stays. */
export function renew(c: CareerState, abbr: string, nome: string): ContractTerms | null {
  const player = playerIn(c, abbr, nome)?.p;
  if (!player || !expired(player) || unmetDemand(c, abbr, player) !== null) return null;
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
    const asked = askSalary(c, abbr, player);
    const salary = Math.min(asked, salaryPerPlace(club));
    const wanted = i < cpuRenew && salary >= Math.min(asked, USUAL_PAY);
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
