/*
 * Holds a `motionStep` that throws on every call and moves nobody.
 */
import type { Match, PlayerRecord } from '../state/index.ts';
import type { Pass, Steer } from './pass.ts';

export function motionStep(m: Match, p: PlayerRecord, pass: Pass, steer: Steer): void {
  throw new Error('not written yet: motionStep');
}
