import { type AttributeField, athleteKey } from '#clubs';
import { clamp, entriesOf, round } from '#common';
import { dayNumber } from '../base/index.ts';
import type { CareerDate, CareerState, FocusId } from '../state/index.ts';
import { addGain, fieldsOf, notaOf, roomFor } from './gainLimits.ts';
import { FOCOS, isFocus, RULES, type Shares } from './rules.ts';
import type { Trainee } from './trainee.ts';

const { escala, tetoSuave, individual } = RULES;

/** The shares of two foci, those of the first before what the second adds. */
function mix(...foci: [shares: Shares, weight: number][]): Shares {
  const mixed: Partial<Record<AttributeField, number>> = {};
  for (const [shares, weight] of foci) {
    for (const [field, share] of entriesOf(shares)) {
      mixed[field] = (mixed[field] ?? 0) + share * weight;
    }
  }
  return mixed;
}

/** What a focus trains in an athlete; the user's may have one of their own besides. */
function sharesOf(c: CareerState, focus: FocusId, { abbr, pos, athlete }: Trainee): Shares {
  const kind = pos === 'GOL' ? 'gk' : 'linha';
  const common = FOCOS[focus][kind];
  const own = c.trn.ind[athlete.nome];
  if (abbr !== c.user || !isFocus(own)) return common;
  return mix([common, 1 - individual], [FOCOS[own][kind], individual]);
}

/** The better he already is, the slower he gets better. */
const pace = (value: number): number => clamp((escala - value) / (escala - tetoSuave), 0.08, 1);

/** Adds to an athlete's attributes what a session is worth to him, as far as limits allow. */
export function improve(
  c: CareerState,
  date: CareerDate,
  focus: FocusId,
  trainee: Trainee,
  worth: number,
) {
  const { abbr, pos, athlete } = trainee;
  const { nome, atributos } = athlete;
  const today = dayNumber(date);
  const developed = c.dev[athleteKey(abbr, nome)] ?? 0;
  for (const [field, share] of entriesOf(sharesOf(c, focus, trainee))) {
    const attribute = atributos[field];
    if (attribute === undefined || !fieldsOf(pos).includes(field)) continue;
    const trained = c.trn.att[nome]?.[field] ?? 0;
    const value = clamp(attribute + developed + trained, 0, escala);
    const room = Math.min(escala - value, roomFor(c.trn, nome, field, today));
    const gain = round(Math.min(worth * share * pace(value), room), 4);
    if (gain > 0) addGain(c.trn, nome, field, gain, today);
  }
  c.trn.nota[nome] = notaOf(c.trn, nome, pos);
}
