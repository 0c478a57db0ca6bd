import { faceTowards } from '../motion/facing.ts';
import { CENTRE, type Match } from '../state/index.ts';

/** Whatever somebody was running for is over. */
export function stopEverybody(m: Match): void {
  for (const p of m.players) {
    p.vx = 0;
    p.vy = 0;
    p.dash = 0;
  }
}

/** Nobody walks in a pause: everybody stands on his place at once, and the clock waits for no ball. */
export function pause(m: Match): void {
  stopEverybody(m);
  m.deadBall = null;
  for (const p of m.players) {
    if (!p.active || !p.place) continue;
    Object.assign(p, p.place, { place: null });
    faceTowards(p, m.ball.owner === p.id ? CENTRE : m.ball);
  }
}
