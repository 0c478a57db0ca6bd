import { dict, isMap } from '../base/index.ts';
import type { CareerState, TrainingState } from '../state/index.ts';

const MAPS = ['att', 'nota', 'led', 'feito', 'ind', 'load', 'plan'] as const;

/** Gives a career the training records that it lacks. */
export function init(c: CareerState): CareerState {
  if (!isMap(c.trn)) c.trn = dict() as unknown as TrainingState;
  for (const map of MAPS) if (!isMap(c.trn[map])) c.trn[map] = dict();
  return c;
}
