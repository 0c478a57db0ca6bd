import type { KeeperState, Match, PlayerRecord } from '../state/index.ts';

export function fkTarget(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  speed: number,
): { x: number; y: number; speed: number; intent?: string; gkState?: KeeperState } | null {
  throw new Error('not written yet: fkTarget');
}
export function wallBody(m: Match, p: PlayerRecord): { lift: number; top: number } | null {
  throw new Error('not written yet: wallBody');
}
