import { POSITIONS, type Position, type RosterPlayer, type TeamRow } from '#clubs';
import { FALLBACK, formationOf } from '#competition';
import type { GamePlan, Lineup } from './gamePlan.ts';

export interface SquadPlayer extends RosterPlayer {
  /** The position that he is registered for. */
  pos: Position;
}

/** Whether he misses the next match at least. */
export const isMissing = ({ apto, ausente }: RosterPlayer): boolean => apto === false || !!ausente;

/** A club's athletes, keepers first. */
export const rosterOf = (team: TeamRow): SquadPlayer[] =>
  POSITIONS.flatMap((pos) => team.roster[pos].map((athlete) => ({ ...athlete, pos })));

export const byName = (team: TeamRow, name: string): SquadPlayer | null =>
  rosterOf(team).find((athlete) => athlete.nome === name) ?? null;

/** Names of those who are no keepers, fit or not. */
export const outfielders = (team: TeamRow): string[] =>
  rosterOf(team).flatMap(({ nome, pos }) => (pos === 'GOL' ? [] : nome));

/** The first of these who are outfielders of the club, each once. */
export function pickOutfielders(team: TeamRow, names: readonly string[], most: number): string[] {
  const able = outfielders(team);
  return [...new Set(names)].filter((name) => able.includes(name)).slice(0, most);
}

/** The best who are fit. A line that is short borrows from its neighbours before they are filled. */
export function buildLineup(team: TeamRow, formationId: string): Lineup {
  const { counts } = formationOf(formationId);
  const free = new Map(
    POSITIONS.map((pos) => {
      const fit = team.roster[pos].filter((athlete) => athlete.apto !== false);
      return [pos, fit.sort((a, b) => b.pontuacao - a.pontuacao).map(({ nome }) => nome)];
    }),
  );
  const take = (pos: Position, count: number) => free.get(pos)!.splice(0, count);
  const fill = (pos: keyof typeof FALLBACK) => {
    const names = take(pos, counts[pos]);
    for (const neighbour of FALLBACK[pos]) {
      names.push(...take(neighbour, counts[pos] - names.length));
    }
    return names;
  };
  return { GOL: take('GOL', 1), ZAG: fill('ZAG'), MEI: fill('MEI'), ATA: fill('ATA') };
}

export interface Starter {
  name: string;
  /** The position that he fills. */
  slotPos: Position;
}

export const starters = ({ lineup }: Pick<GamePlan, 'lineup'>): Starter[] =>
  POSITIONS.flatMap((slotPos) => lineup[slotPos].map((name) => ({ name, slotPos })));

export const outfield = (plan: Pick<GamePlan, 'lineup'>): Starter[] =>
  starters(plan).filter(({ slotPos }) => slotPos !== 'GOL');
