import { clamp } from '#common';
import { FIELD, OUTCOME_STAGES, PARAMS, type ViewPlayer } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import type { MatchOnScreen } from './matchScreen.ts';

type Ball = SessionView['ball'];

/**
 * The engine clears up at once: what is seen takes its time. The ball rolls on where an attempt or the match
 * has ended, and whoever was alone with a keeper stays so until play goes on.
 */
export function outcomeOf(match: MatchOnScreen, view: SessionView): SessionView {
  return withDuel(match, goesOn(match, view));
}

/** Moves on by a frame. */
export function leaveBall({ session, after }: MatchOnScreen, seconds: number): void {
  const isLeft = session.finished || session.engine.stage === 'shootout-result';
  after.idle = isLeft ? after.idle + seconds : 0;
}

function goesOn({ after: { idle } }: MatchOnScreen, view: SessionView): SessionView {
  if (idle === 0) return view;
  const ball = inNet(view.ball, idle);
  if (view.stage !== 'finished') return { ...view, ball };
  const players = view.players.map((p) => comeToRest(p, idle));
  return { ...view, elapsed: view.elapsed + idle, ball, players };
}

/** Nobody runs on or finishes what he was about; a keeper falls and gets up. */
const comeToRest = (p: ViewPlayer, seconds: number): ViewPlayer => ({
  ...p,
  vx: 0,
  vy: 0,
  action: null,
  down: Math.max(0, p.down - seconds),
  gkMove: p.gkMove && { ...p.gkMove, age: p.gkMove.age + seconds },
});

function withDuel({ after }: MatchOnScreen, view: SessionView): SessionView {
  const { players, setPiece, stage } = view;
  if (setPiece) after.duel = players.filter((p) => p.active).map(({ id }) => id);
  else if (!OUTCOME_STAGES.includes(stage)) after.duel = null;
  const { duel } = after;
  if (setPiece || !duel) return view;
  return { ...view, players: players.map((p) => ({ ...p, active: duel.includes(p.id) })) };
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
