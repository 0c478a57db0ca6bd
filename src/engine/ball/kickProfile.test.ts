import { expect, test } from 'vitest';
import { stage } from '../play/stage.fixture.ts';
import {
  type BallState,
  CY,
  type FreeKickState,
  type Match,
  PARAMS,
  type PlayerRecord,
  type ShotStyle,
} from '../state/index.ts';
import { ballFlight } from './flight.ts';
import { kickProfile } from './kick.ts';

/** Each tick has a noise of its own. */
const TICKS = Array.from({ length: 60 }, (_, i) => i * 17);

type Role = Partial<PlayerRecord>;
const keeperAt = (x: number): Role => ({ team: 1, keeper: true, x, y: CY });

/** Kinds of a kick of the ball by the first athlete, over many ticks. */
function kinds(ball: Partial<BallState>, shot: boolean, aim: [number, number], ...others: Role[]) {
  const { m, men } = stage(ball, { x: ball.x, y: ball.y }, ...others);
  const wanted = { x: aim[0], y: aim[1], speed: shot ? 30 : 14, shot };
  const seen = TICKS.map((tick) => {
    m.tick = tick;
    return kickProfile(m, men[0]!, wanted).kind.replace(/^\w+-/, '');
  });
  return [...new Set(seen)].sort().join(' ');
}

test.each([
  ['from near', { x: 42, y: 16 }, 49.5, 'low'],
  ['from far', { x: 32, y: 16 }, 49.5, 'power'],
  ['between, in front of goal', { x: 37, y: 16 }, 49.5, 'normal'],
  ['between, from the side', { x: 38, y: 10 }, 49.5, 'finesse normal'],
  ['over a keeper who has come out', { x: 37, y: 16 }, 45, 'chip'],
  ['at a keeper who is on the ball', { x: 37, y: 16 }, 41, 'normal'],
  ['of a ball at the knee', { x: 42, y: 16, z: 0.5 }, 49.5, 'volley'],
  ['of a ball at the chest', { x: 42, y: 16, z: 0.9 }, 49.5, 'header'],
])('a shot %s', (_, ball, keeperX, kind) => {
  expect(kinds(ball, true, [51.5, 15], keeperAt(keeperX))).toBe(kind);
});

test.each<[string, Partial<BallState>, [number, number], Role[], string]>([
  ['to a near mate', { x: 20, y: 16 }, [26, 16], [], 'ground'],
  ['from the wing into the box', { x: 40, y: 4 }, [43, 17], [], 'cross'],
  ['over an opponent', { x: 20, y: 16 }, [30, 16], [{ team: 1, x: 25, y: 16.5 }], 'lofted'],
  ['past a mate', { x: 20, y: 16 }, [30, 16], [{ x: 25, y: 16 }], 'ground'],
  ['across the pitch', { x: 10, y: 16 }, [35, 16], [], 'long'],
])('a pass %s', (_, ball, aim, others, kind) => {
  expect(kinds(ball, false, aim, ...others)).toBe(kind);
});

test.each([
  [8, 'pass-ground', 0],
  [14, 'gk-throw', 1.55],
  [25, 'gk-long', 1],
])("a keeper's pass over %s m", (length, kind, z0) => {
  const { m, men } = stage({ x: 2, y: 16, z: kind === 'gk-long' ? 1 : 0 }, { keeper: true });
  expect(kickProfile(m, men[0]!, { x: 2 + length, y: 16, speed: 15, shot: false })).toMatchObject({
    kind,
    z0,
  });
});

/** A shot as it flies: the ball at each step until it is over the goal line. */
function flight(m: Match, p: PlayerRecord, y: number, speed: number) {
  const { vh, vz, z0, spin, aimX, aimY } = kickProfile(m, p, { x: 51.2, y, speed, shot: true });
  const dx = aimX - m.ball.x;
  const dy = aimY - m.ball.y;
  const pace = vh / Math.hypot(dx, dy);
  const ball = { ...m.ball, z: z0, vx: dx * pace, vy: dy * pace, vz, spin, shot: true };
  const path = [{ ...ball }];
  while (ball.x < 50) {
    ballFlight(ball, PARAMS.STEP);
    path.push({ ...ball });
  }
  return path;
}

/** A free kick in front of goal. */
function freeKick(distance: number, style: ShotStyle) {
  const { m, men } = stage({ x: 50 - distance, y: 16 }, { x: 50 - distance });
  const taker = men[0]!;
  m.fk = { taker: taker.id, kicked: false, runUp: { style } } as FreeKickState;
  return { m, taker };
}

test('a free kick over the wall clears its jump and comes down under the bar', () => {
  const { m, taker } = freeKick(21, 'porCima');
  for (const tick of TICKS) {
    m.tick = tick;
    const path = flight(m, taker, 18.3, 25);
    const atWall = path.find((ball) => ball.x >= m.ball.x + PARAMS.FK_DIST)!;
    expect(atWall.z).toBeGreaterThan(PARAMS.FK_WALL_H + PARAMS.FK_WALL_JUMP);
    expect(path.at(-1)!.z).toBeLessThan(1.7);
  }
});

test('a curled shot sets out wide of its aim and bends back to it', () => {
  for (const y of [13.5, 18.5]) {
    const { m, taker } = freeKick(18, 'curva');
    const path = flight(m, taker, y, 25);
    const halfway = path.find((ball) => ball.x > 41)!;
    const end = path.at(-1)!;
    expect(Math.abs(end.y - y)).toBeLessThan(0.8);
    const bend = halfway.y - (CY + end.y) / 2;
    expect(bend * Math.sign(y - CY)).toBeGreaterThan(0.2);
  }
});

test("a weak shooter's height is less certain", () => {
  const heights = (skill: number) => {
    const { m, men } = stage({ x: 37, y: 16 }, { x: 37, skill }, keeperAt(49.5));
    const all = TICKS.map((tick) => {
      m.tick = tick;
      return kickProfile(m, men[0]!, { x: 51.5, y: 14, speed: 28, shot: true }).vz;
    });
    return Math.max(...all) - Math.min(...all);
  };
  expect(heights(0)).toBeGreaterThan(heights(1) * 1.2);
});
