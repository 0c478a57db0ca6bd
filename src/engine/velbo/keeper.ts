import { comingOut, isGuarded } from '../keeper/closeAngle.ts';
import { keeperOnBall, worthiestMate } from '../keeper/distribution.ts';
import { diveSpeed, keeperSpeed } from '../keeper/reach.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  ballOwner,
  CY,
  clamp,
  dir,
  GB,
  GT,
  goalX,
  isDuel,
  keeperX,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type Side,
  sideInRun,
} from '../state/index.ts';

/** Against a taker who runs at him he stands so far in front of the ball, m. */
const BEFORE_TAKER = 6.5;
/** How far off his line he goes for him, m: least and most, in the shootout and for a card's kick. */
const IN_SHOOTOUT = [0.6, 12.6] as const;
const IN_KICK = [1.2, 13.2] as const;

/** Where whoever keeps goal wants to be. Each rule may overrule the ones before it. */
export function keeperBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const { ball } = m;
  steer.x = keeperX(m, p.team);
  steer.y = clamp(CY + (ball.y - CY) * 0.42, GT + 0.55, GB - 0.55);
  steer.speed = keeperSpeed(p);
  const taking = sideInRun(m);
  if (taking !== null && taking !== p.team) meetTaker(m, p, taking, steer);
  if (ball.owner === p.id) {
    p.carry += step.dt;
    if (p.carry > PARAMS.ATTR_GK_HOLD) keeperOnBall(m, p, step.active, worthiestMate);
  } else if (m.stage === 'live' && !isDuel(m)) {
    comeOut(m, p, step, steer);
  }
  if (ball.shot) answerShot(m, p, steer);
}

function meetTaker(m: Match, p: PlayerRecord, taking: Side, steer: Steer): void {
  const { ball } = m;
  const line = goalX(m, taking);
  const d = dir(m, taking);
  const [least, most] = m.setPiece ? IN_KICK : IN_SHOOTOUT;
  const out = (line - ball.x) * d - BEFORE_TAKER;
  steer.x = ball.owner === null ? p.x : line - d * clamp(out, least, most);
  steer.y = clamp(ball.y, GT - 1.9, GB + 1.9);
  steer.speed = PARAMS.GK_SHOOTOUT;
}

/** Closes the angle of a ball that threatens his goal, less so when a mate covers it. */
function comeOut(m: Match, p: PlayerRecord, { active }: StepView, steer: Steer): void {
  const { ball } = m;
  const home = keeperX(m, p.team);
  const d = dir(m, p.team);
  const range = Math.abs(ball.x - home);
  const owner = ballOwner(m);
  const threat = owner ? owner.team !== p.team : ball.shot || ball.vx * d < -2;
  if (!threat || range >= PARAMS.GK_OUT_RANGE || Math.abs(ball.y - CY) > 9) return;
  const near = (1 - range / PARAMS.GK_OUT_RANGE) * (isGuarded(m, p, active, range) ? 0.45 : 1);
  const farthest = PARAMS.GK_OUT_MAX * comingOut(p) * near;
  const out = Math.min(farthest, Math.max(0, range - PARAMS.GK_OUT_KEEP));
  steer.x = home + d * out;
  steer.y = clamp(CY + (ball.y - CY) * (0.42 + 0.35 * near), GT - 1.2, GB + 1.2);
}

/** He stands until he has seen the shot, then throws himself into its way. */
function answerShot(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  if (p.reaction > 0) {
    steer.speed = 0;
    return;
  }
  const away = steer.x - ball.x;
  const coming = ball.vx * outward(ownLine(m, p.team)) < 0;
  if (!coming || Math.abs(away) > 9.4) return;
  steer.y = clamp(ball.y + (ball.vy * away) / ball.vx, GT + 0.3, GB - 0.3);
  steer.speed = diveSpeed(m, p, PARAMS.GK_DIVE);
  p.dive = 0.2;
}
