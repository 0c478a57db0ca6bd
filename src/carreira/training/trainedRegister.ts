import { athletesOf, clubsOf, gradeOf, type Register } from '#clubs';
import { entriesOf } from '#common';
import type { CareerState } from '../state/index.ts';

/**
 * Adds what training has made of each athlete, wherever he plays now. It changes the register, so give
 * it a copy, never the career's own.
 */
export function apply<R extends Register>(register: R, { trn }: Pick<CareerState, 'trn'>): R {
  if (!trn?.att) return register;
  for (const { athlete } of clubsOf(register).flatMap(athletesOf)) {
    const { nome, atributos } = athlete;
    const gains = trn.att[nome];
    if (!gains) continue;
    for (const [field, gain] of entriesOf(gains)) {
      const grade = atributos[field];
      if (grade !== undefined) atributos[field] = gradeOf(grade + gain);
    }
    // Athletes who came from outside the register may lack it.
    const pontuacao: number | undefined = athlete.pontuacao;
    if (pontuacao !== undefined) athlete.pontuacao = gradeOf(pontuacao + (trn.nota[nome] ?? 0));
  }
  return register;
}
