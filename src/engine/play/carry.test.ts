/*
 * Plays the carried ball step by step and checks where it goes, which events are recorded and when
 * its owner loses it. Each test stages a carrier with a ball, then lets a loop move him and call
 * carryStep, which moves only the ball. Clock and tick advance after each step, because touch
 * errors expire by the clock and the measured touch compares ticks. The loop ends as soon as he no
 * longer owns the ball, so the state at the moment of loss stays as it was.
 */
import { expect, test } from 'vitest';
import {
  active,
  type BallState,
  dist,
  type FreeKickState,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import { carryStep } from './carry.ts';
import { happened, stage } from './stage.fixture.ts';

const DT = PARAMS.STEP;

/** A carrier, the ball half a metre in front of him, and others. */
function carrying(
  role: Partial<PlayerRecord>,
  ball: Partial<BallState> = {},
  ...others: Partial<PlayerRecord>[]
) {
  // The ball is placed from the merged position, so a test that moves the carrier moves the ball
  // along unless it gives the ball its own x or y.
  const at = { x: 10, y: 16, ...role };
  const { m, men } = stage({ x: at.x + 0.5, y: at.y, ...ball }, at, ...others);
  const p = men[0]!;
  m.ball.owner = p.id;
  return { m, p, others: men.slice(1) };
}

/** Carries on at a steady run, for some seconds or until he loses the ball. */
function carry(m: Match, p: PlayerRecord, seconds: number, each?: () => void): void {
  for (let t = 0; t < seconds && m.ball.owner === p.id; t += DT) {
    p.x += p.vx * DT;
    p.y += p.vy * DT;
    carryStep(m, p, active(m), DT);
    // measureTouch takes his real movement from the last step only if that was noted exactly one
    // tick ago; otherwise it falls back on his velocity.
    m.tick++;
    m.elapsed += DT;
    each?.();
  }
}

test.each([
  ['standing', 0, false, 0.34],
  ['running', 6, false, 0.64],
  ['under pressure', 6, true, 0.32],
])('%s a carrier touches the ball in his rhythm', (_, vx, pressed, interval) => {
  const { m, p, others } = carrying({ vx }, {}, { team: 1, y: 17 });
  const times: number[] = [];
  let seen = 0;
  carry(m, p, 4, () => {
    // Level with him and 1 m aside, the opponent stays within the 1.65 m that count as a threat;
    // at x = 49 he is far outside it.
    others[0]!.x = pressed ? p.x : 49;
    if (m.events.length > seen) times.push(m.elapsed);
    seen = m.events.length;
  });
  expect(new Set(happened(m))).toEqual(new Set(['dribble-touch']));
  // Gap i is times[i + 2] - times[i + 1], so the one between the first two touches, before the
  // rhythm is steady, is left out.
  const gaps = times.slice(2).map((time, i) => time - times[i + 1]!);
  // Without this an empty list of gaps would pass the loop below.
  expect(gaps.length).toBeGreaterThan(3);
  for (const gap of gaps) expect(Math.abs(gap - interval)).toBeLessThan(0.02);
});

test('the ball is no magnet: it never speeds up between touches, and stays near', () => {
  const { m, p } = carrying({ vx: 7 });
  let speed = 0;
  let touches = 0;
  carry(m, p, 4, () => {
    const now = length(m.ball.vx, m.ball.vy);
    // A step that adds no event had no touch, so the ball may only keep its speed or lose some.
    if (m.events.length === touches) expect(now).toBeLessThanOrEqual(speed);
    speed = now;
    touches = m.events.length;
    expect(dist(p, m.ball)).toBeLessThan(1.6);
  });
  expect(m.ball.owner).toBe(p.id);
});

test('the ball goes to the side away from a rival', () => {
  for (const y of [15, 17]) {
    const { m, p, others } = carrying({ vx: 4 }, {}, { team: 1, x: 10, y });
    carry(m, p, 0.3);
    // For a carrier facing along x, a rival at y = 15 gives 15 - 16 = -1, hence side -1, and the
    // ball must go towards positive y.
    expect(p.shield).toMatchObject({ active: true, by: others[0]!.id, side: y - 16 });
    expect(Math.sign(m.ball.vy)).toBe(16 - y);
  }
});

test.each([
  ['touchline', { x: 25, y: 1.2 }, { vx: 0, vy: -6 }, 'y', 0.3],
  ['goal line', { x: 48.8, y: 8 }, { vx: 6, vy: 0 }, 'x', 49.7],
] as const)('a carried ball dies before the %s', (_, at, run, axis, line) => {
  // Ball and carrier start at the same point, and only the ball gets the speed. At y = 8 it is
  // outside the goal mouth, where vx is limited too.
  const { m, p } = carrying({ ...at, fx: Math.sign(run.vx), fy: Math.sign(run.vy) }, { ...at });
  Object.assign(m.ball, run);
  carry(m, p, 2);
  expect(Math.abs(m.ball[axis] - line)).toBeLessThan(0.1);
});

test('a carrier can run the ball into the goal', () => {
  // At y = 16 the ball is between the posts, so stopShortOfLines leaves vx alone.
  const { m, p } = carrying({ x: 48, vx: 6 });
  carry(m, p, 0.5);
  expect(m.ball.x).toBeGreaterThan(50);
});

test('a bad touch runs away from him', () => {
  const { m, p } = carrying({ vx: 5 });
  // The error stays valid for 0.7 s, long enough for the next touch to turn into the loss.
  p.dribbleErr = { until: m.elapsed + 0.7, move: 'cut', ang: 0.3 };
  carry(m, p, 1);
  expect(happened(m)).toEqual(['dribble-touch', 'dribble-error']);
  expect(m.ball).toMatchObject({ owner: null, last: p.id, lock: 0.3 });
  expect(length(m.ball.vx, m.ball.vy)).toBeCloseTo(9.5, 0);
  expect(p.cool).toBe(0.45);
});

test('a bad touch that never came is forgotten', () => {
  const { m, p } = carrying({}, { x: 11 });
  p.dribbleErr = { until: m.elapsed + 0.1, move: 'cut', ang: 0.3 };
  carry(m, p, 0.2);
  expect(p.dribbleErr).toBeNull();
  // A bad touch clears the error as well; that he still owns the ball shows that it merely
  // expired.
  expect(m.ball.owner).toBe(p.id);
});

test('he loses a ball that is too far from him', () => {
  // He stands still, so speed adds nothing to the permitted gap: 2.3 m is within it, 2.5 m is not.
  const near = carrying({}, { x: 12.3 });
  carry(near.m, near.p, 0.1);
  expect(near.m.ball.owner).toBe(near.p.id);

  const { m, p } = carrying({}, { x: 12.5 });
  carry(m, p, 0.1);
  expect(m.events).toMatchObject([{ kind: 'heavy-touch', gap: 2.5 }]);
  expect(m.ball.owner).toBeNull();
});

test('a ball that lies still before a rival is his no more when a mate bars his way', () => {
  const rival = { team: 1, x: 11.9, y: 16 } as const;
  const owner = (x: number, vx: number) => {
    // With the ball at 11.2 his gap is 1.2 m and the rival's 0.7 m, so he loses it if it lies
    // still; at 1 m/s it is too fast to count as still. At 10.8 he is nearer, 0.8 m against 1.1 m.
    const { m, p } = carrying({}, { x, vx }, { x: 10.6, y: 16 }, rival);
    carry(m, p, DT);
    return m.ball.owner;
  };
  expect(owner(11.2, 0)).toBeNull();
  expect(owner(11.2, 1)).not.toBeNull();
  expect(owner(10.8, 0)).not.toBeNull();
});

test('a kick that is due keeps his foot off the ball', () => {
  const { m, p } = carrying({ vx: 1 });
  p.kickQueue = { x: 30, y: 16, speed: 14, shot: false, until: 9 };
  carry(m, p, 0.3);
  // Losing the ball would record an event too, so the empty list rules that out as well.
  expect(happened(m)).toEqual([]);
});

test('before a penalty the ball rolls to the mark and stops on it', () => {
  const { m, p } = carrying({ x: 36 }, { x: 37 });
  const ballTo = { x: 41, y: 16 };
  // During FOUL the ball is only held still; rolling starts with the next phase.
  m.fk = { taker: p.id, kicked: false, phase: 'FOUL', ballTo } as FreeKickState;
  carry(m, p, 0.5);
  expect(m.ball.x).toBe(37);

  m.fk.phase = 'SET_PIECE_SETUP';
  let fastest = 0;
  carry(m, p, 4, () => {
    fastest = Math.max(fastest, m.ball.vx);
  });
  expect(fastest).toBe(PARAMS.PEN_BALL_ROLL);
  // The position is exact because the ball snaps to the mark within 4 mm, and its speed is zeroed
  // at the start of each step.
  expect(m.ball).toMatchObject({ x: 41, y: 16, vx: 0, vy: 0 });
});

test('a keeper holds the ball before him', () => {
  const { m, p } = carrying({ keeper: true, holding: true, vy: 2, fx: 0, fy: 1 });
  carry(m, p, 0.5);
  // Facing along y, he has the ball 0.32 m further that way and at his own x.
  expect(m.ball).toMatchObject({ x: 10, y: p.y + 0.32, z: PARAMS.GK_HANDS_Z });
  expect(happened(m)).toEqual([]);
});

test('the ball lies where the person lets go of the stick, and turns with it', () => {
  const { m, p } = carrying({ vx: 5 }, { vx: 6 });
  m.mode = 'play';
  m.userTeam = 0;
  m.control = p.id;
  carry(m, p, 0.5, () => {
    // Takes his speed down to zero and no further, as a run that fades once the stick is released.
    p.vx = Math.max(0, p.vx - PARAMS.KIN_DEC * DT);
  });
  carry(m, p, 1);
  expect(dist(p, m.ball)).toBeLessThan(PARAMS.TOUCH_REACH_MANUAL);

  p.wantX = 0;
  p.wantY = -1;
  p.vy = -3;
  carry(m, p, 0.3);
  expect(m.ball.vy).toBeLessThan(-2);
});
