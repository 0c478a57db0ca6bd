import { dict } from '../base/index.ts';
import type { CareerState, TrainingState } from '../state/index.ts';

const MAPS = ['att', 'nota', 'led', 'feito', 'ind', 'load', 'plan'] as const;

const isMap = (value: unknown): boolean =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Gives a career the training records that it lacks. */
export function init(c: CareerState): CareerState {
  if (!isMap(c.trn)) c.trn = dict() as unknown as TrainingState;
  for (const map of MAPS) if (!isMap(c.trn[map])) c.trn[map] = dict();
  return c;
}
