import type { AttributeField, TeamRow } from '#clubs';
import { round } from '#common';
import { isInjured } from '../athletes/availability.ts';
import { movePairs, pairsOf } from '../athletes/chemistry.ts';
import { moveRhythm } from '../athletes/condition.ts';
import type { InjuryNotice } from '../athletes/injuries.ts';
import { teamMorale } from '../athletes/morale.ts';
import { dayNumber, dict, diffDays } from '../base/index.ts';
import type { CareerDate, CareerState, DayBlock, TrainingSession } from '../state/index.ts';
import { blockOf } from './blocks.ts';
import { gainsBy } from './gainLimits.ts';
import { FOCOS, RULES } from './rules.ts';
import { cargaOf, sessionsOf } from './sessions.ts';
import { train } from './train.ts';
import { meanCondition, traineesOf } from './trainee.ts';

/** What a club did on a day, and what came of it. */
export interface TrainingSummary {
  day: CareerDate;
  block: DayBlock | null;
  sessions: TrainingSession[];
  /** Athletes who could train; none on a day of rest. */
  n: number;
  /** What they gained, by name. */
  gains: Record<string, Partial<Record<AttributeField, number>>>;
  /** Of all sessions; recovery counts negative. */
  carga: number;
  injuries: InjuryNotice[];
  /** The squad's mean condition, when that cost it morale. */
  overload?: number;
}

/** Lets a squad that is too tired lose morale, but not every day; answers whether it did. */
function overload(c: CareerState, abbr: string, date: CareerDate, condition: number): boolean {
  const { cond, moral, dias, aviso } = RULES.carga;
  const last = c.trn.load[abbr];
  if (condition >= cond || (last && diffDays(last, date) < aviso)) return false;
  c.trn.load[abbr] = date;
  teamMorale(c, abbr, moral, 'carga', false, dias);
  return true;
}

/** A day's training of a club that plays on the given days. */
export function trainClub(
  c: CareerState,
  club: TeamRow,
  date: CareerDate,
  matches: ReadonlySet<CareerDate>,
): TrainingSummary {
  const { abbr } = club;
  const block = blockOf(date, matches);
  const squad = traineesOf(c, club);
  const sessions = block ? [] : sessionsOf(c, abbr, date, meanCondition(squad) / 100);
  const summary: TrainingSummary = {
    day: date,
    block,
    sessions,
    n: 0,
    gains: dict(),
    carga: 0,
    injuries: [],
  };
  if (sessions.length === 0) return summary;

  summary.n = squad.length;
  for (const [slot, session] of sessions.entries()) {
    const present = squad.filter(({ record }) => !isInjured(c, record));
    summary.injuries.push(
      ...present.flatMap((trainee) => train(c, date, session, slot, trainee) ?? []),
    );
    summary.carga = round(summary.carga + cargaOf(session), 1);
    if (FOCOS[session.foco].quimica) {
      const names = present.map(({ athlete }) => athlete.nome);
      movePairs(pairsOf(c, abbr), names, RULES.quimica);
    }
  }

  const today = dayNumber(date);
  for (const { athlete, record, rhythm } of squad) {
    moveRhythm(record, rhythm);
    const gains = gainsBy(c.trn, athlete.nome, today, 1);
    if (Object.keys(gains).length > 0) summary.gains[athlete.nome] = gains;
  }
  const condition = meanCondition(squad);
  if (overload(c, abbr, date, condition)) summary.overload = round(condition);
  return summary;
}
