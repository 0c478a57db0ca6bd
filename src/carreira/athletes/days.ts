import type { AthleteCareer, CareerDate, CareerState } from '../state/index.ts';
import { returnEnd } from './availability.ts';
import { moveCondition, moveRhythm } from './condition.ts';
import { refreshMorale } from './morale.ts';
import { RULES } from './rules.ts';

function restFor(record: AthleteCareer, days: number) {
  moveCondition(record, RULES.cond.rest * days);
  moveRhythm(record, 0, days);
}

/** A day's rest for all who had no match and no training on it, once. */
export function passDay(c: CareerState, date: CareerDate) {
  if (c.rested === date) return;
  c.rested = date;
  for (const record of Object.values(c.ath)) {
    if (record.last !== date && record.tr !== date) restFor(record, 1);
  }
}

/** Some days' rest for everybody. */
export function passDays(c: CareerState, days: number) {
  if (days <= 0) return;
  for (const record of Object.values(c.ath)) restFor(record, days);
}

export interface InjuryReturn {
  nome: string;
  club: string | null;
  /** Until then he is easily hurt again. */
  until: CareerDate;
}

/** What a new day brings: who is fit again, and morale without what was only for a time. */
export function arrive(c: CareerState): InjuryReturn[] {
  const returns: InjuryReturn[] = [];
  for (const [nome, { club, inj }] of Object.entries(c.ath)) {
    if (!inj || inj.told || c.date < inj.until) continue;
    inj.told = true;
    returns.push({ nome, club, until: returnEnd(inj) });
  }
  refreshMorale(c);
  return returns;
}
