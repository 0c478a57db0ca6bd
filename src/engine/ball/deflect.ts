import type { BallState, PlayerRecord } from '../state/index.ts';

/** The ball comes off an athlete: no shot any more, and for `lock` seconds nobody's. */
export function deflect(ball: BallState, p: PlayerRecord, lock: number): void {
  ball.last = p.id;
  ball.lock = lock;
  ball.shot = false;
  ball.spin.top = 0;
  ball.spin.side = 0;
}
