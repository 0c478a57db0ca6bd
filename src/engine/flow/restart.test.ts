/*
 * Drives restartBall and takeRestart on a fixture match, from the ball leaving the pitch to the
 * taker's pass. The tests set who touched the ball last and where players stand, then check the
 * kind of restart, the places given out and the wait until everybody has arrived. Others cover
 * what happens in place of a restart, and whom the taker passes to.
 */
import { describe, expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { active, dist, type Match, type RestartKind, type Side, spotOf } from '../state/index.ts';
import { step } from '../step.ts';
import { restartBall, takeRestart } from './restart.ts';

/** The ball has left at (x, y), last touched by `last`; the first side attacks the right goal. */
function out(last: string | null, x: number, y: number, byline: number | null): Match {
  const m = liveMatch();
  m.ball.last = last;
  m.ball.owner = null;
  restartBall(m, x, y, byline);
  return m;
}
/**
 * Works once restartBall has given the ball to the taker; without an owner the lookup yields
 * undefined.
 */
const takerOf = (m: Match) => m.byId.get(m.ball.owner!)!;

// With no last toucher side 0 is assumed, so side 1 restarts. A goal kick is taken 4 m in from the
// byline at mid-height, so 50 gives (46, 16); the other spots lie 0.35 m inside the lines, so y =
// 32 gives 31.65.
test.each<[string | null, number, number, number | null, RestartKind, Side, number, number]>([
  ['AZU-6', 30, 0, null, 'LATERAL', 1, 30, 0.35],
  ['RUB-6', 30, 32, null, 'LATERAL', 0, 30, 31.65],
  ['RUB-6', 0, 32, null, 'LATERAL', 0, 0.35, 31.65],
  [null, 30, 32, null, 'LATERAL', 1, 30, 31.65],
  ['AZU-6', 50, 5, 50, 'TIRO DE META', 1, 46, 16],
  ['RUB-6', 50, 5, 50, 'ESCANTEIO', 0, 49.65, 0.35],
  ['RUB-6', 0, 25, 0, 'TIRO DE META', 0, 4, 16],
  ['AZU-2', 0, 25, 0, 'ESCANTEIO', 1, 0.35, 31.65],
])(
  'last touched by %s, out at (%f, %f) over %s: %s for %i',
  (last, x, y, byline, kind, team, tx, ty) => {
    const m = out(last, x, y, byline);
    const taker = takerOf(m);
    expect(m).toMatchObject({ stage: 'restart', restartAuto: true, restartKind: kind });
    expect(m.deadBall?.kind).toBe(kind);
    expect(taker).toMatchObject({ team, keeper: kind === 'TIRO DE META' });
    const spot = taker.place!;
    expect(spot.x).toBeCloseTo(tx);
    expect(spot.y).toBeCloseTo(ty);
    // An opponent who is too near is sent to 5.3 m and then clamped into the pitch, which can
    // shorten the gap; hence the lower bound of 4.5.
    for (const p of active(m)) {
      if (p !== taker) expect(dist(spotOf(p), spot)).toBeGreaterThan(4.5);
    }
  },
);

test('a corner has its ball on the lines and three mates within reach', () => {
  // The taker's spot is (0.35, 0.35). The nearest mate is first offered (2.35, 6.35), and
  // passTarget then moves him to x = 5, at least 5 m inside the lines. The other two stand at
  // (0.35 + 9, 16 - 1.5) and (0.35 + 6, 16 + 3).
  const m = out('AZU-2', 0, 3, 0);
  const taker = takerOf(m);
  expect(m.ball).toMatchObject({ x: 0.5, y: 0.2, lock: 0.2 });
  const mates = active(m, 1).filter((p) => p !== taker && !p.keeper);
  for (const spot of [
    // The receiver stands where the pass comes.
    { x: 5, y: 6.35 },
    { x: 9.35, y: 14.5 },
    { x: 6.35, y: 19 },
  ]) {
    // A minimum near zero means that some mate has this place, whichever one it is.
    expect(Math.min(...mates.map((p) => dist(spotOf(p), spot)))).toBeCloseTo(0);
  }
});

test('a corner waits until its taker and his mates have run there, past everybody else', () => {
  const m = out('RUB-2', 50, 3, 50);
  const taker = takerOf(m);
  const [receiver] = active(m, 0).filter((p) => dist(spotOf(p), { x: 45, y: 6.35 }) < 0.01);
  const rival = m.byId.get('RUB-4')!;
  // The rival stands exactly where the receiver has to go, with no place of his own.
  Object.assign(rival, { ...receiver!.place, place: null });
  const start = m.elapsed;
  while (m.stage === 'restart') {
    // Copied before the step, because the taker moves in place; the small distance shows that he
    // runs and doesn't jump.
    const { x, y } = taker;
    step(m);
    expect(dist(taker, { x, y })).toBeLessThan(0.1);
    expect(dist(receiver!, rival)).toBeGreaterThan(0.5);
  }
  // The restart is set up with a wait of 0.9, so lasting over 2 shows that play holds on for the
  // runners.
  expect(m.elapsed - start).toBeGreaterThan(2);
  expect(dist(taker, { x: 49.65, y: 0.35 })).toBeLessThan(0.4);
  expect(dist(receiver!, { x: 45, y: 6.35 })).toBeLessThan(0.4);
  expect(active(m).some((p) => p.place)).toBe(false);
});

test('opponents within five metres go back', () => {
  const m = liveMatch();
  const [near, far] = [m.byId.get('AZU-3')!, m.byId.get('AZU-4')!];
  Object.assign(m.byId.get('RUB-4')!, { x: 20, y: 1 });
  // The taker's spot is (20, 0.35). At 4.9 m the first player is sent back to 0.35 + 5.3 = 5.65;
  // at 5.001 m the other may stay.
  Object.assign(near, { x: 20, y: 0.35 + 4.9 });
  Object.assign(far, { x: 20, y: 0.35 + 5.001 });
  m.ball.last = 'AZU-6';
  restartBall(m, 20, 0, null);
  expect(near.place!.y).toBeCloseTo(5.65);
  expect(far.place!.y).toBeCloseTo(5.351);
  // Who runs towards the ball is there before he stops.
  Object.assign(far, { vy: -5 });
  // The first restart changed the stage, so the second call begins from live play again.
  m.stage = 'live';
  m.ball.last = 'AZU-6';
  restartBall(m, 20, 0, null);
  expect(far.place!.y).toBeCloseTo(5.65);
});

describe('instead of a restart', () => {
  test('a waiting phase boundary applies, even after a shot that missed', () => {
    const m = liveMatch();
    Object.assign(m, { clock: 1020, boundary: 1020 });
    // restartBall clears the shot before it asks for the boundary; otherwise a shot without an
    // owner would hold the boundary back.
    Object.assign(m.ball, { owner: null, last: 'AZU-6', shot: true });
    restartBall(m, 50, 5, 50);
    expect(m).toMatchObject({ phase: 'double', restartKind: 'SAÍDA DE BOLA' });
    // Once the boundary has applied, arrangeRestart isn't reached, so no restart is recorded.
    expect(m.events.some((e) => e.kind === 'restart')).toBe(false);
  });

  test('play goes on when the side has nobody on the pitch', () => {
    const m = liveMatch();
    for (const p of active(m, 1)) p.active = false;
    m.ball.last = 'AZU-6';
    restartBall(m, 50, 40, null);
    // The point (50, 40) is pulled 1 m inside the lines, to (49, 31).
    expect(m).toMatchObject({ stage: 'live', deadBall: null, ball: { owner: null, x: 49, y: 31 } });
  });
});

test('the taker passes to the nearest mate, who is never too near', () => {
  const m = liveMatch({ mode: 'play' });
  m.ball.last = 'RUB-6';
  const mate = m.byId.get('AZU-4')!;
  Object.assign(mate, { x: 9.5, y: 16 });
  restartBall(m, 0, 16, 0);
  // From the keeper at (4, 16) this place is only about 2.2 m away, less than the shortest pass of
  // 4 m. The kick therefore goes 6.9 m towards the centre: x = 4 + 6.9 = 10.9.
  Object.assign(mate, { place: { x: 6, y: 17 } });
  m.stage = 'live';
  takeRestart(m);
  expect(takerOf(m).kickQueue).toMatchObject({ x: 10.9, y: 16 });
  expect(m.control).toBe('AZU-4');
  expect(m.events.at(-1)).toMatchObject({ kind: 'restart-taken', restartKind: 'TIRO DE META' });
});

test('with nobody but his keeper for a mate the taker goes on with the ball', () => {
  const m = liveMatch();
  // The keeper doesn't count as a receiver, so takeRestart returns before any kick and the taker
  // keeps the ball.
  for (const p of active(m, 0)) p.active = p.keeper || p.id === 'AZU-6';
  m.ball.last = 'RUB-6';
  restartBall(m, 50, 0, 50);
  m.stage = 'live';
  takeRestart(m);
  expect(m.ball.owner).toBe('AZU-6');
  expect(takerOf(m)).toMatchObject({ kickQueue: null, action: null });
});
