import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import {
  active,
  athlete,
  ballInPlay,
  dist,
  type EventKind,
  type EventOf,
  isInsidePenaltyArea,
  length,
  type Match,
  PARAMS,
} from '../state/index.ts';
import { step } from '../step.ts';
import { applyFoul } from './foul.ts';
import { fkStep } from './freeKick.ts';
import { fkTarget, wallBody } from './freeKickMove.ts';

/** "RUB-2" fouled "AZU-7" at a place of the pitch; AZU attack the goal at x = 50. */
function foulAt(x: number, y: number, m: Match = liveMatch()): Match {
  const attacker = Object.assign(athlete(m, 'AZU-7')!, { x, y });
  const defender = athlete(m, 'RUB-2')!;
  Object.assign(m.ball, { x, y });
  applyFoul(m, { attacker, defender, committed: false, behind: false, speed: 3, card: 'none' });
  m.events = [];
  return m;
}

const find = <K extends EventKind>(m: Match, kind: K): EventOf<K> | undefined =>
  m.events.find((e) => e.kind === kind) as EventOf<K> | undefined;

/** Plays on until something has happened, for a while at most. */
function until(m: Match, kind: EventKind, seconds = 9): void {
  for (let i = 0; i < seconds / PARAMS.STEP && !find(m, kind); i++) step(m);
  expect(find(m, kind), kind).toBeDefined();
}

test.each([
  ['in front of goal', 36, 8, 2.4],
  ['too far for a wall', 20, 16, 0.9],
  ['in a corner', 47, 31, 0.9],
])('a free kick %s is set on foot and taken', (_, x, y, earliest) => {
  const m = foulAt(x, y);
  // One opponent stands on the ball, one in the corner behind it.
  Object.assign(athlete(m, 'RUB-3')!, { x, y: y - 0.2 });
  Object.assign(athlete(m, 'RUB-4')!, { x: Math.min(49.3, x + 2.5), y: Math.min(31.3, y + 1) });
  const { clock } = m;
  let fastest = 0;
  while (m.stage === 'freekick') {
    step(m);
    if (m.fk!.t > 1.5) for (const p of active(m)) fastest = Math.max(fastest, length(p.vx, p.vy));
  }
  const ready = find(m, 'free-kick-ready')!;
  expect(ready.timeout).toBe(false);
  expect(ready.setup).toBeGreaterThanOrEqual(earliest);
  expect(fastest).toBeLessThan(4.5);
  const { wall, slots, spot } = m.fk!;
  for (const [i, id] of wall.entries()) expect(dist(athlete(m, id)!, slots[i]!)).toBeLessThan(0.35);
  for (const p of active(m, 1)) if (!p.keeper) expect(dist(p, spot)).toBeGreaterThan(4.9);

  expect(ballInPlay(m)).toBe(false);
  until(m, 'free-kick-taken', 3);
  expect(m.clock).toBe(clock);
  expect(m.fk).toMatchObject({ kicked: true, phase: 'PLAY_RESUMED' });
  for (let i = 0; i < 120; i++) step(m);
  expect(m.fk).toBeNull();
});

test('a penalty: the ball rolls to its mark, the others leave, and the rebound is live', () => {
  const m = foulAt(38, 27);
  expect(m).toMatchObject({ stage: 'freekick', restartKind: 'PÊNALTI' });
  let fastest = 0;
  while (m.stage === 'freekick') {
    const { x, y } = m.ball;
    step(m);
    fastest = Math.max(fastest, dist(m.ball, { x, y }) / PARAMS.STEP);
  }
  expect(fastest).toBeLessThanOrEqual(PARAMS.PEN_BALL_ROLL + 1e-6);
  expect(m.ball).toMatchObject({ x: 41, y: 16 });
  expect(find(m, 'free-kick-ready')).toMatchObject({
    timeout: false,
    restartType: 'NORMAL_PENALTY',
  });
  for (const p of active(m)) {
    if (!p.keeper && p.id !== m.fk!.taker) expect(isInsidePenaltyArea(m, p, 1)).toBe(false);
  }
  until(m, 'free-kick-taken', 3);
  expect(ballInPlay(m)).toBe(true);
});

test('the best from the mark takes the penalty, the fouled one between equals', () => {
  expect(foulAt(42, 16).fk!.taker).toBe('AZU-7');
  const m = liveMatch();
  athlete(m, 'AZU-4')!.attrs!.penalti = 1;
  expect(foulAt(42, 16, m).fk!.taker).toBe('AZU-4');
});

test('who comes late to the wall walks round the taker', () => {
  const m = liveMatch();
  for (const p of active(m, 1)) if (!p.keeper) p.x = p.number > 4 ? 8 : 34;
  Object.assign(athlete(m, 'RUB-4')!, { x: 24, y: 11.3 });
  foulAt(36.2, 13.8, m);
  const { taker, wall, runSpot } = m.fk!;
  expect(wall).toContain('RUB-4');
  while (m.fk!.t < 2) step(m);
  let pushed = 0;
  while (m.stage === 'freekick') {
    step(m);
    pushed = Math.max(pushed, dist(athlete(m, taker)!, runSpot));
  }
  expect(pushed).toBeLessThan(0.3);
});

test('nobody takes the ball from a taker who waits', () => {
  const m = foulAt(20, 16, liveMatch({ mode: 'play', userTeam: 0 }));
  until(m, 'free-kick-ready');
  for (const [i, id] of ['RUB-2', 'RUB-3', 'RUB-4'].entries()) {
    Object.assign(athlete(m, id)!, { x: 20.6, y: 15.3 + 0.7 * i });
  }
  for (let i = 0; i < 240; i++) step(m);
  expect(find(m, 'tackle-attempt')).toBeUndefined();
  expect(m.ball.owner).toBe(m.fk!.taker);
});

test('a side with two outfielders leaves one of them out of the wall', () => {
  const m = liveMatch();
  for (const p of active(m, 1)) if (!p.keeper && p.number > 3) p.active = false;
  expect(foulAt(36, 16, m).fk!.wall).toHaveLength(1);
});

test('the computer takes the kick of a person who lets it wait', () => {
  const m = foulAt(20, 16, liveMatch({ mode: 'play', userTeam: 0 }));
  expect(m.control).toBe('AZU-7');
  until(m, 'free-kick-ready');
  until(m, 'free-kick-taken', 10);
  const wait = find(m, 'free-kick-taken')!.at - find(m, 'free-kick-ready')!.at;
  expect(wait).toBeGreaterThan(PARAMS.FK_HUMAN_WAIT);
});

test.each<[string, (m: Match) => void, object, fk: boolean]>([
  ['nobody decides', () => {}, {}, true],
  ['the ball is no longer his', (m) => Object.assign(m.ball, { owner: null }), {}, false],
  [
    'the run-up leads nowhere',
    (m) => {
      m.fk!.runUp = { x: 30, y: 16, speed: 14, shot: false, style: null };
      m.fk!.times.RUN_UP = m.fk!.t;
    },
    { during: 'RUN_UP' },
    false,
  ],
])('play goes on when %s', (_, change, event, goesOn) => {
  const m = foulAt(20, 16);
  until(m, 'free-kick-ready');
  change(m);
  for (let i = 0; i < 130 && !find(m, 'free-kick-watchdog'); i++) {
    m.elapsed += 0.1;
    fkStep(m, 0.1);
  }
  expect(find(m, 'free-kick-watchdog')).toMatchObject(event);
  if (goesOn) expect(m.fk).toMatchObject({ option: 'toque', runUp: { shot: false } });
  else expect([m.fk, m.deadBall?.kind]).toEqual([null, 'FALTA']);
});

test('who has to pass the ball walks round it', () => {
  const m = foulAt(25, 16);
  m.fk!.phase = 'GK_READY';
  const p = Object.assign(athlete(m, 'RUB-7')!, { x: 19.2, y: 16.1 });
  for (let i = 0; i < 600 && dist(p, { x: 31, y: 16 }) > 0.5; i++) {
    const { x, y, speed } = fkTarget(m, p, 31, 16, 8)!;
    expect(speed).toBeLessThanOrEqual(PARAMS.FK_JOG);
    const way = dist(p, { x, y }) || 1;
    p.x += ((x - p.x) / way) * 0.05;
    p.y += ((y - p.y) / way) * 0.05;
    expect(dist(p, m.fk!.spot)).toBeGreaterThan(5);
  }
  expect(dist(p, { x: 31, y: 16 })).toBeLessThanOrEqual(0.5);
});

test('the wall jumps at a shot, while nobody else has touched it', () => {
  const m = foulAt(36, 16);
  const fk = m.fk!;
  const man = athlete(m, fk.wall[0])!;
  expect(wallBody(m, man)).toBeNull();
  Object.assign(fk, { kicked: true, kickedAt: 100, jump: true });
  const lifts = [100, 100.08, 100.33, 100.58, 101].map((now) => {
    m.elapsed = now;
    return wallBody(m, man)!.lift;
  });
  expect(lifts).toEqual([0, 0, 0.35, 0, 0].map((lift) => expect.closeTo(lift)));
  fk.jump = false;
  expect(wallBody(m, man)).toEqual({ lift: 0, top: 1.85 });
  m.ball.last = 'RUB-1';
  expect(wallBody(m, man)).toBeNull();
});
