import { athletesOf, type Position, type RosterPlayer, type TeamRow } from '#clubs';
import { status } from '../athletes/availability.ts';
import type { AthleteCareer, CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';

/** An athlete on a day of training. */
export interface Trainee {
  abbr: string;
  pos: Position;
  athlete: RosterPlayer;
  record: AthleteCareer;
  /** Back from an injury, and easily hurt again. */
  returning: boolean;
  /** What the day's sessions have given him so far. */
  rhythm: number;
}

/** A club's squad without the injured: who is banned or worn out trains as well. */
export function traineesOf(c: CareerState, club: TeamRow): Trainee[] {
  const squad: Trainee[] = [];
  for (const { pos, athlete } of athletesOf(club)) {
    const record = c.ath[athlete.nome];
    const { key } = status(c, athlete.nome);
    if (!record || key === 'lesao') continue;
    const returning = key === 'retorno';
    squad.push({ abbr: club.abbr, pos, athlete, record, returning, rhythm: 0 });
  }
  return squad;
}

/** Nobody is as good as fresh. */
export const meanCondition = (squad: readonly Trainee[]): number =>
  squad.length > 0
    ? squad.reduce((sum, { record }) => sum + record.cond, 0) / squad.length
    : RULES.condMax;
