import { round, StableMath } from '#common';
import { A } from '../squad/attributes.ts';
import {
  clamp,
  type Dribble,
  dist,
  isDuel,
  isKick,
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

/** How far behind him a computer-run athlete still touches the ball, m. */
const TOUCH_BACK = 0.25;
/** Nearer ahead of him, m, the ball is falling under his feet. */
const UNDER_FEET = 0.2;
/** A slower carrier stands, and a slower ball lies. m/s */
const STANDING = 0.4;
const LYING = 1;
/** Shares of the interval before an early touch: to control the ball, and in a run. */
const EARLY_CONTROL = 0.25;
const EARLY_RUN = 0.3;
/** A ball that runs farther off the wanted way than this cosine needs control. */
const ON_COURSE = 0.7;

/** How far ahead a touch puts the ball, m: standing, at least, less for skill and with a rival near. */
const LEAD_STANDING = 0.3;
const LEAD_MIN = 0.24;
const LEAD_SKILL = 0.12;
const LEAD_SHIELDED = 0.08;
/** How far aside, m: away from a rival, or from foot to foot. */
const ASIDE_SHIELDED = 0.2;
const ASIDE_FOOT = 0.08;
/** The person's athlete keeps the ball closer, and turns and brakes until the next touch. */
const PERSON_LEAD = 0.6;

/**
 * The person's athlete corrects his ball sooner than others. While he charges a shot in play his
 * eyes are on the goal: else he would carry it past everybody with the button held.
 */
const hasCloseControl = (m: Match, p: PlayerRecord): boolean =>
  isPersons(m, p) && (!m.input.charge || isDuel(m));

/** Whether the carrier pushes the ball on in this step. */
export function touchDue(m: Match, p: PlayerRecord, rhythm: Dribble): boolean {
  const striking = p.kickQueue || isKick(p.action);
  const ahead = (m.ball.x - p.x) * p.fx + (m.ball.y - p.y) * p.fy;
  const persons = hasCloseControl(m, p);
  if (striking || !reachable(m, p, ahead, persons)) return false;

  const { phase } = rhythm;
  if (phase >= 1 || (p.dash > 0 && phase > EARLY_RUN)) return true;
  const speed = length(p.vx, p.vy);
  if (speed > STANDING) {
    if (rhythm.touches === 0 || (ahead < UNDER_FEET && phase > EARLY_RUN)) return true;
  }
  return phase > EARLY_CONTROL && runsAstray(m, p, speed, persons);
}

const reachable = (m: Match, p: PlayerRecord, ahead: number, persons: boolean): boolean =>
  persons
    ? dist(p, m.ball) <= PARAMS.TOUCH_REACH_MANUAL && ahead > -PARAMS.TOUCH_BACK_MANUAL
    : dist(p, m.ball) <= PARAMS.TOUCH_REACH && ahead > -TOUCH_BACK;

/** The ball runs where he does not want to go. The person's idle stick wants it to stop. */
function runsAstray(m: Match, p: PlayerRecord, speed: number, persons: boolean): boolean {
  const { vx, vy } = m.ball;
  const rolling = length(vx, vy);
  if (rolling <= LYING) return persons && speed > STANDING;
  const wants = persons || p.wantX !== 0 || p.wantY !== 0;
  return wants && vx * p.wantX + vy * p.wantY < ON_COURSE * rolling;
}

/** Pushes the ball to where his foot will be when the next touch is due. */
export function touchOn(m: Match, p: PlayerRecord, rhythm: Dribble): void {
  const { ball } = m;
  const { vx, vy } = ball;
  const error = p.dribbleErr;
  rhythm.phase = 0;
  rhythm.foot = -rhythm.foot;
  rhythm.touches++;

  const way = touchDirection(p, isPersons(m, p), error?.ang ?? 0);
  if (error) {
    const speed = length(p.vx, p.vy) + PARAMS.DRIBBLE_ERR_KICK;
    ball.vx = way.x * speed;
    ball.vy = way.y * speed;
  } else {
    const aim = nextTouchPoint(m, p, rhythm, way);
    const roll = rollPerSpeed(rhythm.interval);
    ball.vx = (aim.x - ball.x) / roll;
    ball.vy = (aim.y - ball.y) / roll;
  }
  record(m, 'dribble-touch', {
    player: p.id,
    team: p.team,
    foot: rhythm.foot,
    x: ball.x,
    y: ball.y,
    dx: round(way.x, 3),
    dy: round(way.y, 3),
    impulse: round(length(ball.vx - vx, ball.vy - vy), 2),
  });
}

/** His facing, turned towards where he wants to go as far as one touch can, and by an error. */
function touchDirection(p: PlayerRecord, persons: boolean, error: number): Point {
  const sharpest = persons ? PARAMS.TOUCH_TURN_MANUAL : PARAMS.TOUCH_TURN;
  // Without a wish both products are zeros, and atan2 would turn him about at a −0.
  const across = p.fx * p.wantY - p.fy * p.wantX + 0;
  const along = p.fx * p.wantX + p.fy * p.wantY + 0;
  const turn = clamp(StableMath.atan2(across, along), -sharpest, sharpest);
  return turned({ x: p.fx, y: p.fy }, turn + error);
}

function nextTouchPoint(m: Match, p: PlayerRecord, rhythm: Dribble, way: Point): Point {
  const speed = length(p.vx, p.vy);
  const aside = p.shield?.active ? -p.shield.side * ASIDE_SHIELDED : rhythm.foot * ASIDE_FOOT;
  let lead = touchLead(p, speed);
  let runX = way.x * speed;
  let runY = way.y * speed;
  if (isPersons(m, p)) {
    lead *= PERSON_LEAD;
    const changeX = p.wantX * speed - p.vx;
    const changeY = p.wantY * speed - p.vy;
    const change = length(changeX, changeY);
    // Half of what he can change until then: his mean velocity.
    const share = Math.min(1, (PARAMS.KIN_DEC * rhythm.interval) / (change || 1)) / 2;
    runX = p.vx + changeX * share;
    runY = p.vy + changeY * share;
  }
  return {
    x: p.x + way.x * lead - way.y * aside + runX * rhythm.interval,
    y: p.y + way.y * lead + way.x * aside + runY * rhythm.interval,
  };
}

function touchLead(p: PlayerRecord, speed: number): number {
  if (speed <= STANDING) return LEAD_STANDING;
  const close = (A(p, 'drible') - 0.5) * LEAD_SKILL + (p.shield?.active ? LEAD_SHIELDED : 0);
  const lead = PARAMS.TOUCH_LEAD + PARAMS.TOUCH_LEAD_V * speed - close;
  return clamp(lead, LEAD_MIN, PARAMS.TOUCH_LEAD_MAX);
}
