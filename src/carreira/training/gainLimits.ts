import type { AttributeField, Position } from '#clubs';
import { round } from '#common';
import { dayNumber, dict } from '../base/index.ts';
import type { CareerDate, CareerState, TrainingState } from '../state/index.ts';
import { CAMPOS, RULES } from './rules.ts';

/** Saved careers name the fields of gains by their places here. */
const FIELDS: readonly AttributeField[] = [
  'desarme',
  'fisico',
  'chute',
  'passe',
  'velocidade',
  'shootout',
  'penalti',
  'drible',
  'saidaGol',
  'reflexoGol',
  'alcanceGol',
  'defesaPenalti',
  'defesaShootout',
];
/** They count in ten-thousandths. */
const UNIT = 10_000;
/** Days that the longest limit looks back. */
const KEPT_DAYS = 28;

type Gains = TrainingState['led'][string];

export const fieldsOf = (pos: Position): readonly AttributeField[] =>
  pos === 'GOL' ? CAMPOS.GOL : CAMPOS.LINHA;

/** Whether a day is one of the last up to `today`. */
const isWithin = (day: number, today: number, days: number): boolean =>
  day <= today && day > today - days;

/** Of the last days up to `today`, in one field or in all. */
function sumOf(gains: Gains, today: number, days: number, field?: number): number {
  let sum = 0;
  for (const [day, index, gain] of gains) {
    if ((field === undefined || field === index) && isWithin(day, today, days)) sum += gain;
  }
  return sum / UNIT;
}

/** What limits let an athlete gain in a field today. */
export function roomFor(
  { led }: TrainingState,
  nome: string,
  field: AttributeField,
  today: number,
): number {
  const gains = led[nome] ?? [];
  const index = FIELDS.indexOf(field);
  const { campo7, campo28, atleta7, atleta28 } = RULES.limite;
  const room = Math.min(
    campo7 - sumOf(gains, today, 7, index),
    campo28 - sumOf(gains, today, KEPT_DAYS, index),
    atleta7 - sumOf(gains, today, 7),
    atleta28 - sumOf(gains, today, KEPT_DAYS),
  );
  return Math.max(0, room);
}

export function addGain(
  { att, led }: TrainingState,
  nome: string,
  field: AttributeField,
  gain: number,
  today: number,
) {
  led[nome] ??= [];
  const index = FIELDS.indexOf(field);
  const units = round(gain * UNIT);
  const booked = led[nome].find(([day, other]) => day === today && other === index);
  if (booked) booked[2] += units;
  else led[nome].push([today, index, units]);

  att[nome] ??= dict();
  att[nome][field] = round((att[nome][field] ?? 0) + gain, 4);
}

/** What training has added to an athlete's rating. */
export function notaOf({ att }: TrainingState, nome: string, pos: Position): number {
  const fields = fieldsOf(pos);
  const sum = fields.reduce((total, field) => total + (att[nome]?.[field] ?? 0), 0);
  return round(sum / fields.length, 4);
}

/** What an athlete gained in the last days up to `today`, by field. */
export function gainsBy({ led }: TrainingState, nome: string, today: number, days: number) {
  const sums: Partial<Record<AttributeField, number>> = dict();
  for (const [day, index, gain] of led[nome] ?? []) {
    if (!isWithin(day, today, days)) continue;
    const field = FIELDS[index]!;
    sums[field] = round((sums[field] ?? 0) + gain / UNIT, 4);
  }
  return sums;
}

/** What an athlete gained in the last days, today included. */
export const recent = ({ trn, date }: CareerState, nome: string, days?: number): number =>
  sumOf(trn.led[nome] ?? [], dayNumber(date), days || 7);

/** The same by field. */
export const recentBy = ({ trn, date }: CareerState, nome: string, days?: number) =>
  gainsBy(trn, nome, dayNumber(date), days || 7);

/** Forgets gains that no limit looks back to. */
export function forgetOldGains({ led }: TrainingState, date: CareerDate) {
  const today = dayNumber(date);
  for (const [nome, gains] of Object.entries(led)) {
    const kept = gains.filter(([day]) => today - day < KEPT_DAYS);
    if (kept.length > 0) led[nome] = kept;
    else delete led[nome];
  }
}
