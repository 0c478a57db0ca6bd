import * as v from 'valibot';
import type { AmbienceState, MatchPlan, TrainingState } from '../../state/index.ts';
import { BLOCK_LABEL, DUR, FOCOS, INT } from '../../training/index.ts';
import {
  count,
  day,
  dayOrNone,
  keyOf,
  mapOf,
  number,
  numbers,
  perPosition,
  shapeOf,
  text,
  texts,
} from './basics.ts';

const focus = keyOf(FOCOS);
const { recuperacao: _, ...fields } = FOCOS;
const individual = keyOf(fields);
const session = v.object({
  foco: focus,
  int: v.picklist(INT),
  dur: v.picklist(DUR),
});

export const training = shapeOf<TrainingState>()(
  v.object({
    att: mapOf(numbers),
    nota: numbers,
    led: mapOf(v.array(v.tuple([count, count, number]))),
    feito: mapOf(
      v.object({
        s: v.array(focus),
        b: v.nullable(keyOf(BLOCK_LABEL)),
        n: count,
        g: count,
        c: number,
        i: texts,
        o: v.nullable(number),
      }),
    ),
    ind: mapOf(individual),
    load: mapOf(day),
    plan: mapOf(v.pipe(v.array(v.nullable(session)), v.length(2))),
    last: v.nullish(day),
  }),
);

export const ambience = shapeOf<AmbienceState>()(
  v.object({
    rival: numbers,
    minutes: mapOf(day),
    protest: mapOf(day),
    scout: dayOrNone,
    press: v.nullable(v.object({ season: count, order: texts, v: numbers })),
  }),
);

export const matchPlan = shapeOf<MatchPlan>()(
  v.object({
    formation: text,
    lineup: v.optional(perPosition(texts)),
  }),
);
