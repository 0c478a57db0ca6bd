import type { AthleteCareer, CareerState, CareerTotals } from '../state/index.ts';
import { isUsers, moveBond } from './bond.ts';
import { moveCondition, moveRhythm } from './condition.ts';
import { addMatch, type MatchLine } from './matchLines.ts';
import { RULES } from './rules.ts';

function addLine(totals: CareerTotals, line: MatchLine): number {
  const { min, st } = line;
  totals.min += min;
  totals.am += st.amarelos;
  totals.vm += st.vermelhos;
  totals.ds += st.desarmes;
  totals.pc += st.passesCertos;
  totals.pt += st.passes;
  return addMatch(totals, line);
}

/** What a match does to an athlete who played in it. */
export function play(c: CareerState, record: AthleteCareer, line: MatchLine, regular: boolean) {
  const { pos, min, share, st } = line;
  addLine(record.s, line);
  const rating = addLine(record.tot, line);
  record.notas = [...record.notas, rating].slice(-5);
  record.sem = 0;
  const { match, keeper } = RULES.cond;
  if (min >= 1) moveCondition(record, -match * share * (pos === 'GOL' ? keeper : 1));
  moveRhythm(record, RULES.pront.match * share);
  record.last = c.date;
  if (record.th13) record.th13[regular ? 'reg' : 'po']++;
  if (isUsers(c, record)) moveBond(record, RULES.bond.match + RULES.bond.goal * st.gols);
}

/** And to one who didn't. */
export function sitOut(c: CareerState, record: AthleteCareer, couldPlay: boolean) {
  moveRhythm(record);
  record.last = c.date;
  if (!couldPlay) return;
  record.sem = (record.sem ?? 0) + 1;
  if (isUsers(c, record)) moveBond(record, RULES.bond.bench);
}
