import { expect, test } from 'vitest';
import { type BallState, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import { carriedOverLine, freeBallStep } from './freeBall.ts';
import { happened, stage } from './stage.fixture.ts';

const { STEP } = PARAMS;

/** A free ball last touched by an athlete of the first side, who attacks the right goal. */
function free(ball: Partial<BallState>) {
  const { m, men } = stage(ball, { x: 25, y: 16 }, { team: 1, x: 25, y: 20 });
  m.ball.last = men[0]!.id;
  return m;
}

/** What becomes of a free ball within a second: the first thing told, and the restart's kind. */
function outcome(ball: Partial<BallState>): string {
  const m = free(ball);
  for (let i = 0; i < 120 && m.events.length === 0; i++) freeBallStep(m, [], STEP);
  const event = m.events[0];
  return event?.kind === 'restart' ? event.restartKind : (event?.kind ?? 'nothing');
}

test.each<[string, Partial<BallState>, string]>([
  ['a shot between the posts', { x: 45, y: 14, vx: 20 }, 'goal'],
  ['one that rolls in', { x: 49, y: 16, vx: 3 }, 'goal'],
  ['one that stops on the line', { x: 49.9, y: 16, vx: 0.1 }, 'nothing'],
  ['one just under the bar', { x: 49.9, y: 16, z: 1.75, vx: 25 }, 'goal'],
  ['one over the bar', { x: 49.9, y: 16, z: 2.5, vx: 25 }, 'TIRO DE META'],
  ['one against the bar', { x: 49.6, y: 16, z: 1.95, vx: 12 }, 'post'],
  ['one against a post', { x: 49.5, y: 12.95, vx: 12 }, 'post'],
  ['one wide of it', { x: 45, y: 12, vx: 20 }, 'TIRO DE META'],
  ['a back pass over his own line', { x: 2, y: 10, vx: -9 }, 'ESCANTEIO'],
  ['one into his own goal', { x: 2, y: 16, vx: -9 }, 'goal'],
  ['one over a touchline', { x: 20, y: 31, vy: 9 }, 'LATERAL'],
])('%s', (_, ball, kind) => {
  expect(outcome(ball)).toBe(kind);
});

test('a goal needs the whole ball over the line', () => {
  const m = free({ x: 49.99, y: 16, vx: 6, shot: true });
  const goalAt = () => {
    freeBallStep(m, [], STEP);
    return m.stage === 'goal';
  };
  expect(goalAt()).toBe(false);
  expect(m.ball.x).toBeGreaterThan(50);
  while (!goalAt()) expect(m.ball.x).toBeLessThan(50.11);
  expect(m.ball.x).toBeGreaterThanOrEqual(50.11);
  expect(m.events).toMatchObject([{ kind: 'goal', team: 0 }]);
});

test('posts and bar throw the ball back', () => {
  const post = free({ x: 49.8, y: 13, vx: 10 });
  freeBallStep(post, [], STEP);
  expect(post.ball.x).toBeCloseTo(50 - PARAMS.POST_R - PARAMS.BALL_RADIUS);
  expect(post.ball.vx).toBeCloseTo(-8, 0);
  expect(post.event).toBe('NA TRAVE!');

  const bar = free({ x: 49.8, y: 16, z: 1.94, vx: 10, vy: 2 });
  freeBallStep(bar, [], STEP);
  expect(bar.ball.vx).toBeCloseTo(-6, 0);
  expect(bar.ball.vy).toBeCloseTo(1.8, 1);
  expect(bar.events).toMatchObject([{ kind: 'post', x: 50, bar: true }]);
});

test('a shot that has slowed down is none any more', () => {
  const m = free({ x: 20, y: 16, vx: 4.05, shot: true });
  freeBallStep(m, [], STEP);
  expect(m.ball.shot).toBe(true);
  for (let i = 0; i < 12; i++) freeBallStep(m, [], STEP);
  expect(m.ball.shot).toBe(false);
});

/** The first athlete carries the ball there. */
function carried(x: number, y: number, role: Partial<PlayerRecord> = {}) {
  const { m, men } = stage({ x, y, vx: 2 }, { x: 49.4, y, vx: 5, ...role }, { team: 1, x: 25 });
  const p = men[0]!;
  m.ball.owner = p.id;
  m.ball.last = p.id;
  carriedOverLine(m);
  return { m, p };
}
const told = (m: Match) =>
  m.events.map((event) => (event.kind === 'restart' ? event.restartKind : event.kind));

test.each([
  ['into the goal that he attacks', 50.05, 16, ['shot', 'goal']],
  ['in beside the post', 50.05, 13.2, ['TIRO DE META']],
  ['over his own goal line', -0.05, 16, ['ESCANTEIO']],
  ['over the touchline', 20, 32.05, ['LATERAL']],
  ['nowhere yet', 49.99, 16, []],
])('a carrier takes the ball %s', (_, x, y, events) => {
  expect(told(carried(x, y).m)).toEqual(events);
});

test.each([
  ['at', 49.4, 'shot-low'],
  ['ahead of', 48, 'shot-tap'],
])('a tap-in counts as a shot with the ball %s the foot', (_, x, kick) => {
  const { m, p } = carried(50.05, 16, { x });
  expect(m.events[0]).toMatchObject({ kind: 'shot', porta: 'toque para dentro', kick });
  expect(m.events[1]).toMatchObject({ kind: 'goal', player: p.id });
  expect(p.stats.finalizacoes).toBe(1);
  expect(happened(m)).toHaveLength(2);
});
