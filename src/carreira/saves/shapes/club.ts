import * as v from 'valibot';
import type { AmbienceState, MatchPlan, TrainingState } from '../../state/index.ts';
import {
  count,
  day,
  dayOrNone,
  mapOf,
  number,
  numbers,
  perPosition,
  type Shape,
  text,
  texts,
} from './basics.ts';

const FIELDS = [
  ...(['fisico', 'velocidade', 'finalizacao', 'passe', 'drible', 'goleiros', 'marcacao'] as const),
  ...(['tatica', 'bolasParadas', 'coletivo'] as const),
];
const focus = v.picklist([...FIELDS, 'recuperacao']);
const session = v.object({
  foco: focus,
  int: v.picklist(['leve', 'media', 'alta']),
  dur: v.picklist([30, 60, 90]),
});

export const training: Shape<TrainingState> = v.object({
  att: mapOf(numbers),
  nota: numbers,
  led: mapOf(v.array(v.tuple([count, count, number]))),
  feito: mapOf(
    v.object({
      s: v.array(focus),
      b: v.nullable(v.picklist(['jogo', 'vespera', 'pos'])),
      n: count,
      g: count,
      c: number,
      i: texts,
      o: v.nullable(number),
    }),
  ),
  ind: mapOf(v.picklist(FIELDS)),
  load: mapOf(day),
  plan: mapOf(v.pipe(v.array(v.nullable(session)), v.length(2))),
  last: v.nullish(day),
});

export const ambience: Shape<AmbienceState> = v.object({
  rival: numbers,
  minutes: mapOf(day),
  protest: mapOf(day),
  scout: dayOrNone,
  press: v.nullable(v.object({ season: count, order: texts, v: numbers })),
});

export const matchPlan: Shape<MatchPlan> = v.object({
  formation: text,
  lineup: perPosition(texts),
});
