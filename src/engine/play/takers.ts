import type { Match, PlayerRecord } from '../state/index.ts';
import type { Pass, Steer } from './pass.ts';

export function leavingBranch(m: Match, p: PlayerRecord, pass: Pass, steer: Steer): void {
  throw new Error('not written yet: leavingBranch');
}
export function enteringBranch(m: Match, p: PlayerRecord, pass: Pass, steer: Steer): void {
  throw new Error('not written yet: enteringBranch');
}
export function penaltyTakerBranch(m: Match, p: PlayerRecord, pass: Pass, steer: Steer): void {
  throw new Error('not written yet: penaltyTakerBranch');
}
export function freeKickTakerBranch(m: Match, p: PlayerRecord, pass: Pass, steer: Steer): void {
  throw new Error('not written yet: freeKickTakerBranch');
}
