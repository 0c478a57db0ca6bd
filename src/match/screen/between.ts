import { MathUtils } from 'three';
import type { Drawn } from '#arena';
import { STEP, type ViewPlayer } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import type { MatchOnScreen } from './matchScreen.ts';

const { lerp } = MathUtils;

type DrawnView = Drawn<SessionView>;

/** Whatever gets on faster was put somewhere else, m/s. */
const FASTEST = 50;

interface Place {
  x: number;
  y: number;
}

/** A view at a time between its own and that of `to`: athletes and ball are on their way there. */
export function viewBetween(view: DrawnView, to: DrawnView, elapsed: number): DrawnView {
  const way = to.elapsed - view.elapsed;
  const later = elapsed - view.elapsed;
  const share = later / way;
  const reach = FASTEST * Math.abs(way);
  const isNear = (from: Place, there: Place): boolean =>
    Math.hypot(there.x - from.x, there.y - from.y) <= reach;

  const moveAthlete = (p: ViewPlayer, i: number): ViewPlayer => {
    const there = to.players[i];
    if (!there || !(p.active || p.transit) || !isNear(p, there)) return p;
    return {
      ...p,
      x: lerp(p.x, there.x, share),
      y: lerp(p.y, there.y, share),
      fx: lerp(p.fx, there.fx, share),
      fy: lerp(p.fy, there.fy, share),
      action: p.action && { ...p.action, elapsed: p.action.elapsed + later },
      down: p.down && Math.max(0, p.down - later),
      gkMove: p.gkMove && { ...p.gkMove, age: p.gkMove.age + later },
    };
  };
  const moveBall = (ball: DrawnView['ball'], there: DrawnView['ball']): DrawnView['ball'] =>
    isNear(ball, there)
      ? {
          ...ball,
          x: lerp(ball.x, there.x, share),
          y: lerp(ball.y, there.y, share),
          z: lerp(ball.z, there.z, share),
        }
      : ball;
  const players = view.players.map(moveAthlete);
  return { ...view, elapsed, players, ball: moveBall(view.ball, to.ball) };
}

/** While nothing is played everybody stands. */
export const atRest = (view: DrawnView): DrawnView => ({
  ...view,
  players: view.players.map((p) => {
    return { ...p, vx: 0, vy: 0, action: null, dive: 0, down: 0, gkMove: null };
  }),
});

/** The match a moment ago: it goes in steps, and most frames fall between two of them. */
export function betweenSteps(match: MatchOnScreen, view: DrawnView): DrawnView {
  if (view.stage === 'finished') return view;
  if (match.latest && match.latest.elapsed < view.elapsed) match.earlier = match.latest;
  match.latest = view;
  if (!match.earlier) return view;
  return viewBetween(view, match.earlier, view.elapsed + match.session.accumulator - STEP);
}
