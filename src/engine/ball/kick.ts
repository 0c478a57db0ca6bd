import type { Match, PlayerRecord } from '../state/index.ts';

export function kickRefused(m: Match, p: PlayerRecord): boolean {
  throw new Error('not written yet: kickRefused');
}
export function kick(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  speed: number,
  shot: boolean,
): boolean {
  throw new Error('not written yet: kick');
}
export function startKick(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  speed: number,
  shot: boolean,
): boolean {
  throw new Error('not written yet: startKick');
}
export function kickQueueStep(m: Match): void {
  throw new Error('not written yet: kickQueueStep');
}
export function releaseKick(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  speed: number,
  shot: boolean,
  receiver?: string | null,
): boolean {
  throw new Error('not written yet: releaseKick');
}
