import type { Landing, Match, PlayerRecord, Point, ReceivePoint } from '../state/index.ts';

export function etaToBall(m: Match, p: PlayerRecord, owner: PlayerRecord | null): number {
  throw new Error('not written yet: etaToBall');
}
export function interceptPoint(
  m: Match,
  p: PlayerRecord,
  speed: number,
): (Point & { t: number }) | null {
  throw new Error('not written yet: interceptPoint');
}
export function latePoint(
  m: Match,
  p: PlayerRecord,
  speed: number,
): (Point & { t: number; late: number }) | null {
  throw new Error('not written yet: latePoint');
}
export function receivePoint(
  m: Match,
  q: PlayerRecord,
): { pt: ReceivePoint | null; landing: Landing | null; onTime: boolean; eta: number | null } {
  throw new Error('not written yet: receivePoint');
}
