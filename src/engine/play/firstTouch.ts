import { round } from '#common';
import { A } from '../squad/attributes.ts';
import {
  athleteNoise,
  type BallState,
  CY,
  clamp,
  goalX,
  isPersons,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  record,
  turned,
} from '../state/index.ts';
import { rollPerSpeed } from './carriedBall.ts';

/** A slower (m/s) and lower (m) ball lies dead where he met it. */
const SLOW = 3;
const LOW = 0.2;
/** A faster ball is harder to absorb, m/s. */
const HARD = 12;
/** How far ahead of him the touch puts the ball, m: from the air, running, standing. */
const AHEAD_AIR = 0.3;
const AHEAD_RUNNING = 0.53;
const AHEAD_STANDING = 0.34;

/** The ball as it came, before he had it. */
type Arrival = Pick<BallState, 'vx' | 'vy' | 'z' | 'vz'>;

/** Cushions a ball he has just won towards a point ahead of him; poor technique sends it astray. */
export function firstTouch(m: Match, p: PlayerRecord, chega: Arrival): void {
  const { ball } = m;
  const { z } = chega;
  const arriving = length(chega.vx, chega.vy);
  if (arriving < SLOW && z < LOW) return;

  const technique = 0.6 * A(p, 'drible') + 0.4 * A(p, 'passe');
  const absorbed = absorption(technique, arriving, z);
  const air = z > PARAMS.TOUCH_AIR;
  // From chest or thigh the ball first drops to his foot.
  const falling = air ? Math.sqrt((2 * z) / PARAMS.GRAVITY) : 0;
  const horizon = Math.max(PARAMS.TOUCH_HORIZON, falling);
  const surplus = arriving * (1 - absorbed) * PARAMS.TOUCH_HORIZON * (air ? 0.5 : 1);
  const ahead = surplus + (air ? AHEAD_AIR : groundAhead(p));

  const way = touchWay(m, p, technique);
  const roll = rollPerSpeed(horizon);
  ball.vx = (p.x + p.vx * horizon + way.x * ahead - ball.x) / roll;
  ball.vy = (p.y + p.vy * horizon + way.y * ahead - ball.y) / roll;
  ball.z = z;
  ball.vz = z > 0.05 ? Math.min(0, chega.vz) * 0.2 : 0;
  if (p.dribble) {
    p.dribble.touches = 1;
    p.dribble.phase = 0;
    p.dribble.settle = PARAMS.TOUCH_SETTLE;
  }
  record(m, 'first-touch', {
    player: p.id,
    team: p.team,
    absorb: round(absorbed, 2),
    height: round(z, 2),
    speed: round(arriving, 1),
    x: round(ball.x, 3),
    y: round(ball.y, 3),
  });
}

/** Share of the ball's speed that he takes out of it. */
const absorption = (technique: number, arriving: number, z: number): number =>
  clamp(
    PARAMS.TOUCH_ABSORB +
      (technique - 0.5) * PARAMS.TOUCH_ABSORB_SKILL -
      Math.max(0, arriving - HARD) * PARAMS.TOUCH_FORCE -
      z * PARAMS.TOUCH_HIGH,
    0.5,
    0.97,
  );

const groundAhead = (p: PlayerRecord): number =>
  length(p.vx, p.vy) > 0.4 ? AHEAD_RUNNING : AHEAD_STANDING;

/** Between his run and where he would take the ball, turned by his error. */
function touchWay(m: Match, p: PlayerRecord, technique: number): Point {
  const goal = wantedWay(m, p);
  const speed = length(p.vx, p.vy);
  const run = clamp((speed - 0.6) / 3, 0, 0.7);
  const runShare = speed > 0.05 ? run / speed : 0;
  const x = p.vx * runShare + goal.x * (1 - run);
  const y = p.vy * runShare + goal.y * (1 - run);
  const n = length(x, y) || 1;

  const noise = (athleteNoise(m.tick, p.index, 1) - 0.5) * 2;
  return turned({ x: x / n, y: y / n }, noise * (1 - technique) * PARAMS.TOUCH_ERR);
}

/** Towards goal, drawn to mid width; the person's athlete follows the stick. */
function wantedWay(m: Match, p: PlayerRecord): Point {
  const stick = length(m.input.x, m.input.y);
  if (stick > 0.08 && isPersons(m, p)) return { x: m.input.x / stick, y: m.input.y / stick };
  const dx = goalX(m, p.team) - p.x;
  const dy = CY + 0.3 * (p.y - CY) - p.y;
  const n = length(dx, dy) || 1;
  return { x: dx / n, y: dy / n };
}
