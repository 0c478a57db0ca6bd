import type { Match, PassPlan, PlayerRecord } from '../state/index.ts';

export function planPass(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  receiver?: string | null,
): PassPlan | null {
  throw new Error('not written yet: planPass');
}
export function passStep(m: Match): void {
  throw new Error('not written yet: passStep');
}
