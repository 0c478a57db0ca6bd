import { clamp } from '#common';
import { FIELD, PARAMS } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import type { MatchOnScreen } from './matchScreen.ts';

type Ball = SessionView['ball'];

/**
 * The engine leaves the ball where an attempt or the match has ended: here it goes on for as long as
 * that has been.
 */
export function playedOut({ idle }: MatchOnScreen, view: SessionView): SessionView {
  if (idle === 0) return view;
  const elapsed = view.elapsed + (view.stage === 'finished' ? idle : 0);
  return { ...view, elapsed, ball: inNet(view.ball, idle) };
}

/** Share of its speed that the net takes from the ball in a second, and the least room beside it, m. */
const DRAG = 2.4;
const BESIDE = 0.3;

/** An attempt's or a match's last ball stops on the goal line; so many seconds later it is in the net. */
function inNet(ball: Ball, seconds: number): Ball {
  const { x, y, z, vx, vy, vz } = ball;
  const isIn = (x <= 0 || x >= FIELD.W) && Math.abs(y - FIELD.CY) < FIELD.GOAL_W / 2;
  if (!isIn) return ball;
  const way = (1 - Math.exp(-DRAG * seconds)) / DRAG;
  const side = FIELD.GOAL_W / 2 - BESIDE;
  const fall = Math.min(vz, 0) * seconds - (PARAMS.GRAVITY * seconds ** 2) / 2;
  return {
    ...ball,
    x: clamp(x + vx * way, -PARAMS.NET_DEPTH, FIELD.W + PARAMS.NET_DEPTH),
    y: clamp(y + vy * way, FIELD.CY - side, FIELD.CY + side),
    z: Math.max(0, z + fall),
  };
}
