import type { BallState, Match, ReceivePoint } from '../state/index.ts';

export function ballFlight(
  ball: Pick<BallState, 'x' | 'y' | 'z' | 'vx' | 'vy' | 'vz' | 'spin' | 'shot'>,
  dt: number,
): void {
  throw new Error('not written yet: ballFlight');
}
export function predictBall(
  m: Match,
  horizon?: number,
  h?: number,
): (ReceivePoint & { bounce: boolean })[] {
  throw new Error('not written yet: predictBall');
}
