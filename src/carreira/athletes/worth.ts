import { athleteKey, type RosterPlayer } from '#clubs';
import { clamp } from '#common';
import { thousands } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { meanOf } from './records.ts';
import { RULES } from './rules.ts';

/** The least that an athlete asks. */
const LEAST_SALARY = 5000;

/** How good he is today, 1 to 20; `abbr` is the club that he developed in. */
export function score(c: CareerState, abbr: string | null, player: RosterPlayer): number {
  const developed = c.dev[athleteKey(abbr ?? '', player.nome)] ?? 0;
  const trained = c.trn.nota[player.nome] ?? 0;
  return clamp((player.pontuacao || 10) + developed + trained, 1, 20);
}

/** His mean rating of all years. */
export const careerMean = (c: CareerState, nome: string): number | null => {
  const record = c.ath[nome];
  return record ? meanOf(record.tot) : null;
};

/** The salary that he wants. */
export function askSalary(c: CareerState, abbr: string | null, player: RosterPlayer): number {
  const quality = clamp(score(c, abbr, player) / 20, 0, 1);
  const form = Math.max(0, (careerMean(c, player.nome) ?? 6) - 6);
  return thousands(
    clamp(LEAST_SALARY + quality ** 2 * 70_000 + form * 6000, LEAST_SALARY, RULES.contract.cap),
  );
}
