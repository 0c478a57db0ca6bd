import { deflect } from '../ball/deflect.ts';
import {
  type BallState,
  CY,
  FIELD,
  hash01,
  length,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';

const { GRAVITY, BAR_Z, GK_HIGH_Z } = PARAMS;

/** Nobody has the ball for so long after a parry, s. */
const LOCK = 0.13;
/** Off his hands it has about half its speed, but at least this one, m/s. */
const SLOWEST = 8.5;
/** Up to so far from his line, m, he tips a high ball over the bar: so high above it, at this speed. */
const TIP_DEPTH = 3;
const ABOVE_BAR = 0.45;
const TIP_SPEED = 7;
/** So far aside, m, he meets it with his body. */
const BODY = 0.5;
/** What he reaches with his fingertips only, m aside, he turns round the post: so far past it. */
const FINGERTIPS = 0.9;
const PAST_POST = 0.7;
/** How far out of the goal the rest goes for each metre aside. */
const OUT = 0.45;

/** Over the bar, from `depth` metres before it. */
function tipOver(ball: BallState, depth: number, out: number): void {
  const time = Math.max(0.3, depth) / TIP_SPEED;
  ball.vx = -out * TIP_SPEED;
  ball.vy *= 0.3;
  ball.vz = (BAR_Z + ABOVE_BAR - ball.z) / time + (GRAVITY * time) / 2;
}

/** Turns a shot away to where it does least harm: behind the line if he can, else to the side. */
export function parry(m: Match, p: PlayerRecord, speed: number): void {
  const { ball } = m;
  const line = ownLine(m, p.team);
  const out = outward(line);
  const depth = (ball.x - line) * out;
  const aside = ball.y - p.y;
  deflect(ball, p, LOCK);
  if (ball.z > GK_HIGH_Z && depth < TIP_DEPTH) {
    tipOver(ball, depth, out);
    return;
  }
  // Off his hands it goes on where he reaches, off his body past him, away from who shot.
  const side = Math.sign(Math.abs(aside) > BODY ? aside : ball.vy || ball.y - CY) || 1;
  const toPost = FIELD.GOAL_W / 2 + PAST_POST - (ball.y - CY) * side;
  const behind = Math.abs(aside) > FINGERTIPS && toPost < depth;
  const x = behind ? -depth : OUT;
  const y = behind ? toPost : 1;
  const noise = hash01(m.tick * 31 + (p.index + 1) * 977);
  const scale = Math.max(SLOWEST, speed * (0.42 + 0.16 * noise)) / length(x, y);
  ball.vx = out * x * scale;
  ball.vy = side * y * scale;
  ball.vz = Math.max(0, ball.vz * 0.25);
}
