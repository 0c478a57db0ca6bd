import { resolveShootout } from '../flow/resolveShootout.ts';
import { concludeSetPiece } from '../rules/setPiece.ts';
import type { BallState, Match, PlayerRecord } from '../state/index.ts';

/** The ball comes off an athlete: no shot any more, and for `lock` seconds nobody's. */
export function deflect(ball: BallState, p: PlayerRecord, lock: number): void {
  ball.last = p.id;
  ball.lock = lock;
  ball.shot = false;
  ball.spin.top = 0;
  ball.spin.side = 0;
}

/** Ends a one-off kick or a shootout attempt without a goal; false when there is none. */
export function missDuel(m: Match): boolean {
  if (m.setPiece) concludeSetPiece(m, false);
  else if (m.phase === 'shootout') resolveShootout(m, false);
  else return false;
  return true;
}
