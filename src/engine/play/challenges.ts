import type { Match, PlayerRecord, Point } from '../state/index.ts';

export function challengeTarget(
  m: Match,
  p: PlayerRecord,
  timeLeft: number,
  speed: number,
): Point & { reach: number } {
  throw new Error('not written yet: challengeTarget');
}
export function tackleStyle(
  d: PlayerRecord,
  carrier: PlayerRecord,
): { style: 'standing' | 'shoulder' | 'slide'; side: number } {
  throw new Error('not written yet: tackleStyle');
}
export function challengeStep(m: Match, carrier: PlayerRecord, active: PlayerRecord[]): void {
  throw new Error('not written yet: challengeStep');
}
export function pokeStep(m: Match, carrier: PlayerRecord, active: PlayerRecord[]): void {
  throw new Error('not written yet: pokeStep');
}
