import {
  athletesOf,
  findClub,
  POSITIONS,
  type Position,
  type RosterPlayer,
  type TeamRow,
} from '#clubs';
import { leaveClub } from '../athletes/leaveClub.ts';
import { isDrafted } from '../athletes/wildcards.ts';
import type { CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';

/** Draft athletes have no contract. */
export const DRAFTED: Partial<RosterPlayer> = {
  category: 'DRAFT',
  salary: 0,
  contractSeasons: 0,
  releaseClause: 0,
};

/** A club's athletes from the draft; its thirteenth man isn't one. */
export const draftsOf = (club: TeamRow): { p: RosterPlayer; pos: Position }[] =>
  athletesOf(club)
    .filter(({ athlete }) => isDrafted(athlete))
    .map(({ athlete, pos }) => ({ p: athlete, pos }));

/** How many athletes a club may still draft. */
export function slotsOf({ world }: CareerState, abbr: string): number {
  const club = findClub(world, abbr);
  return club ? Math.max(0, RULES.slots - draftsOf(club).length) : 0;
}

/** The positions in which a club needs somebody, and how many. */
export function missing({ world }: CareerState, abbr: string): { pos: Position; falta: number }[] {
  const club = findClub(world, abbr);
  if (!club) return [];
  return POSITIONS.map((pos) => ({
    pos,
    falta: RULES.targets[pos] - club.roster[pos].length,
  })).filter(({ falta }) => falta > 0);
}

/** No club takes a third keeper. */
export const hasRoomFor = ({ world }: CareerState, abbr: string, pos: Position): boolean =>
  pos !== 'GOL' || (findClub(world, abbr)?.roster.GOL.length ?? 0) < RULES.targets.GOL;

/** Whether a club may draft somebody for a position: the last places are for those it needs. */
export function legal(c: CareerState, abbr: string, pos: Position): boolean {
  if (!hasRoomFor(c, abbr, pos)) return false;
  const needs = missing(c, abbr);
  const needed = needs.reduce((sum, { falta }) => sum + falta, 0);
  return needed === 0 || slotsOf(c, abbr) > needed || needs.some((need) => need.pos === pos);
}

/** Takes an athlete off a club's roster: whoever wants him must draft him. */
export function sendToPool(c: CareerState, abbr: string, nome: string) {
  const { player, pos } = leaveClub(c, abbr, nome)!;
  c.draft.pool[nome] = { player, pos, from: abbr };
}

/** Whoever has found no club on the market enters the draft. */
export function draftFreeAgents(c: CareerState) {
  for (const { nome, pos, from, player } of c.free) {
    c.draft.pool[nome] = { player: { ...player, ...DRAFTED }, pos, from };
  }
  c.free = [];
}
