import type { InjuryNotice } from '../athletes/injuries.ts';
import type { CareerDate, CareerState, TrainingLogEntry, TrainingState } from '../state/index.ts';
import { type TrainingSummary, trainClub } from './club.ts';
import { forgetOldGains } from './gainLimits.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

export interface TrainingDayResult {
  /** Of the user's club. */
  mine: TrainingSummary | null;
  /** Of all clubs. */
  injuries: InjuryNotice[];
  /** Clubs that trained too much. */
  overload: string[];
}

const logEntry = (summary: TrainingSummary): TrainingLogEntry => ({
  s: summary.sessions.map(({ foco }) => foco),
  b: summary.block,
  n: summary.n,
  c: summary.carga,
  g: Object.keys(summary.gains).length,
  i: summary.injuries.map(({ nome }) => nome),
  o: summary.overload ?? null,
});

function forgetOldDays({ feito }: TrainingState) {
  for (const date of Object.keys(feito).sort().slice(0, -RULES.feitoDias)) delete feito[date];
}

/** Trains all clubs, once a day; `matchDays` looks up when one plays. */
export function day(
  c: CareerState,
  date: CareerDate,
  matchDays: (abbr: string) => ReadonlySet<CareerDate>,
): TrainingDayResult | null {
  const { trn } = init(c);
  if (trn.last === date) return null;
  trn.last = date;

  const result: TrainingDayResult = { mine: null, injuries: [], overload: [] };
  for (const club of c.world.teams) {
    const summary = trainClub(c, club, date, matchDays(club.abbr));
    result.injuries.push(...summary.injuries);
    if (summary.overload !== undefined) result.overload.push(club.abbr);
    if (club.abbr === c.user) result.mine = summary;
  }
  if (result.mine) trn.feito[date] = logEntry(result.mine);
  forgetOldGains(trn, date);
  forgetOldDays(trn);
  return result;
}
