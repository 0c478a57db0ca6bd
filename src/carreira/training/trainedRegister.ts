import { athletesOf, clubsOf, gradeOf, type Register, type RosterPlayer } from '#clubs';
import { entriesOf } from '#common';
import type { CareerState } from '../state/index.ts';

/** Adds what training has made of an athlete, wherever he plays now. */
export function addTraining(athlete: RosterPlayer, { att, nota }: CareerState['trn']) {
  const { nome, atributos } = athlete;
  const gains = att[nome];
  if (!gains) return;
  for (const [field, gain] of entriesOf(gains)) {
    const grade = atributos[field];
    if (grade !== undefined) atributos[field] = gradeOf(grade + gain);
  }
  // Athletes who came from outside the register may lack it.
  const pontuacao: number | undefined = athlete.pontuacao;
  if (pontuacao !== undefined) athlete.pontuacao = gradeOf(pontuacao + (nota[nome] ?? 0));
}

/** The same for a whole register. It changes it, so give it a copy, never the career's own. */
export function apply<R extends Register>(register: R, { trn }: Pick<CareerState, 'trn'>): R {
  if (!trn?.att) return register;
  for (const { athlete } of clubsOf(register).flatMap(athletesOf)) addTraining(athlete, trn);
  return register;
}
