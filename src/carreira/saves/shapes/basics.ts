import * as v from 'valibot';
import { POSITIONS } from '#clubs';
import { keysOf } from '#common';
import { isMap } from '../../base/index.ts';
import type { CareerDate } from '../../state/index.ts';

type Shape<Part> = v.GenericSchema<unknown, Part>;
/** What a stored `Part` is like: the compiler sees to it that nothing else passes, and every one does. */
export const shapeOf =
  <Part>() =>
  <Schema extends Shape<Part>>(
    schema: Schema & (Part extends v.InferOutput<Schema> ? unknown : 'It refuses some of them'),
  ): Schema =>
    schema;

export const text = v.string();
export const texts = v.array(text);
export const number = v.pipe(v.number(), v.finite());
/** Of things, games or days, and ids that count on. */
export const count = v.pipe(v.number(), v.safeInteger(), v.minValue(0));
export const score = v.tuple([count, count]);

/** Of a year with four digits: days compare as texts. */
export const day = shapeOf<CareerDate>()(
  v.pipe(
    text,
    v.isoDate(),
    v.check((date) => date > '1970' && date < '3000'),
  ),
);
export const dayOrNone = v.nullable(day);

/** A key of a table that has them all. */
export const keyOf = <Key extends string>(table: Readonly<Record<Key, unknown>>) =>
  v.picklist(keysOf(table));
export const position = v.picklist(POSITIONS);
export const perPosition = <Part extends v.GenericSchema>(part: Part) =>
  v.object({ GOL: part, ZAG: part, MEI: part, ATA: part });

export const mapOf = <Part extends v.GenericSchema>(part: Part) =>
  v.pipe(v.custom<Record<string, unknown>>(isMap), v.record(text, part));

/** By far the most common part; checking each entry by a schema would double the time to open a career. */
export const numbers = v.custom<Record<string, number>>(
  (content) => isMap(content) && Object.values(content).every(Number.isFinite),
);
