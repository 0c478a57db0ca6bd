import { currentBatch } from '#competition';
import type { CareerState } from '../../state/index.ts';
import { matchDayOf } from '../clubsToday.ts';
import { closeEdition } from '../season/closeEdition.ts';
import { playRest, processBatch, type SimulationOptions } from './batch.ts';

/** Plays a round in which the user has no game; answers its label. */
export function simulateOpenBatch(c: CareerState, options: SimulationOptions = {}): string | null {
  const batch = currentBatch(c.comp);
  if (!batch) return null;
  const day = matchDayOf(c);
  playRest(c, day, options);
  processBatch(c, batch, day);
  closeEdition(c);
  return batch.label;
}
