import { nearestRival } from '../play/attackReading.ts';
import { dribbleErrorRoll, dribbleMove } from '../play/dribble.ts';
import {
  active,
  type CommandResult,
  canAct,
  controlled,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  record,
  refuse,
  takerLocked,
  turned,
} from '../state/index.ts';
import { BURST, burst, lookOf, personsMan, stickOr } from './person.ts';

/** Faster, m/s, he heads where he runs. */
const RUNNING = 0.5;
/** How far, rad, a feint first goes the other way. */
const FAKE_ANGLE = 0.45;
/** The stick picks the side of a gesture from here on. */
const STICK_PICKS = 0.2;

/** A burst of the person's athlete, unless he still rests from the last one. */
export function sprint(m: Match): PlayerRecord | null {
  const p = personsMan(m);
  if (!p || !canAct(m) || takerLocked(m, p) || p.tackle > 0) return null;
  burst(p);
  p.stats.dribles++;
  return p;
}

/** The dribble button: a burst past the nearest rival, or after the ball. */
export function dash(m: Match): boolean {
  const p = sprint(m);
  if (!p) return false;
  p.forceTackle = null;
  const way = stickOr(m, { x: p.fx, y: p.fy });
  dribbleMove(m, p, nearestRival(p, active(m)), way.x, way.y);
  return true;
}

type SkillKind = 'cut' | 'feint';
const isSkill = (move: unknown): move is SkillKind => move === 'cut' || move === 'feint';

/** A gesture that the person chose, towards the stick's side or away from the nearest rival. */
export function skillMove(
  m: Match,
  move: unknown,
): CommandResult<{ move: SkillKind; side: number }> {
  if (!isSkill(move)) return refuse('invalid');
  const p = controlled(m);
  if (!p || !canAct(m) || m.ball.owner !== p.id) return refuse('no-ball');
  if (takerLocked(m, p)) return refuse('set-piece');
  if (p.tackle > 0 || (p.gesture && p.gesture.until > m.elapsed)) return refuse('cooldown');

  const rival = nearestRival(p, active(m));
  const heading = headingOf(m, p);
  const side = sideOf(m, p, heading, rival);
  if (move === 'cut') cut(m, p, heading, side);
  else feint(m, p, heading, side);
  p.tackle = PARAMS.SKILL_COOL;
  p.stats.dribles++;
  p.move = { id: `${m.tick}:${p.id}`, kind: move, side, at: m.elapsed };
  record(m, 'dribble-move', { player: p.id, team: p.team, move, side, chosen: true });
  dribbleErrorRoll(m, p, rival, move);
  return { accepted: true, move, side };
}

function headingOf(m: Match, p: PlayerRecord): Point {
  const speed = length(p.vx, p.vy);
  return speed > RUNNING ? { x: p.vx / speed, y: p.vy / speed } : lookOf(m, p);
}

/** +1 or −1: the sense in which he turns. */
function sideOf(m: Match, p: PlayerRecord, heading: Point, rival: PlayerRecord | null): number {
  const asked = heading.x * m.input.y - heading.y * m.input.x;
  if (Math.abs(asked) > STICK_PICKS) return Math.sign(asked);
  if (!rival) return 1;
  const across = heading.x * (rival.y - p.y) - heading.y * (rival.x - p.x);
  return across > 0 ? -1 : 1;
}

function cut(m: Match, p: PlayerRecord, heading: Point, side: number): void {
  const exit = turned(heading, side * PARAMS.SKILL_CUT_ANGLE);
  p.gesture = { kind: 'cut', until: m.elapsed + PARAMS.SKILL_CUT_TIME, ...exit };
  p.dash = BURST;
}

/** He pretends to go one way and leaves the other. */
function feint(m: Match, p: PlayerRecord, heading: Point, side: number): void {
  const fake = turned(heading, -side * FAKE_ANGLE);
  const exit = turned(heading, side * PARAMS.SKILL_CUT_ANGLE);
  p.gesture = {
    kind: 'feint',
    until: m.elapsed + PARAMS.SKILL_FEINT_TIME,
    x: 0.7 * exit.x + 0.3 * heading.x,
    y: 0.7 * exit.y + 0.3 * heading.y,
    fakeUntil: m.elapsed + PARAMS.SKILL_FEINT_FAKE,
    fx: fake.x,
    fy: fake.y,
    burst: false,
  };
}
