import { expect, test } from 'vitest';
import { liveMatch, testMatch, testTeam } from '../match.fixture.ts';
import { active, type Match, PARAMS } from '../state/index.ts';
import { checkDeadBall, updateClock } from './clock.ts';

/** Regulation seconds of ball in play. */
const pass = (m: Match, seconds: number) => updateClock(m, seconds / m.rate);

test('the staggered start brings on one athlete a side each minute', () => {
  const m = testMatch();
  m.clockStarted = true;
  m.stage = 'live';
  const course = [];
  for (let minute = 1; minute <= 5; minute++) {
    pass(m, 59);
    pass(m, 2);
    course.push([m.clock, active(m, 0).length, m.phase, m.event]);
  }
  expect(course).toEqual([
    [60, 3, 'ramp', '2 DE LINHA + GOLEIRO'],
    [120, 4, 'ramp', '3 DE LINHA + GOLEIRO'],
    [180, 5, 'ramp', '4 DE LINHA + GOLEIRO'],
    [240, 6, 'ramp', '5 DE LINHA + GOLEIRO'],
    [300, 7, 'normal1', '7×7 · ELENCOS COMPLETOS'],
  ]);
});

test.each<[string, (m: Match) => void]>([
  [
    'a restart waits for its first touch',
    (m) => (m.deadBall = { kind: 'LATERAL', x: 0, y: 0, at: 0 }),
  ],
  ['the ball has not dropped', (m) => (m.clockStarted = false)],
  ['a goal is celebrated', (m) => (m.stage = 'goal')],
])('the clock stands while %s', (_, stop) => {
  const m = liveMatch();
  stop(m);
  pass(m, 10);
  expect(m.clock).toBe(600);
  expect(active(m).every((p) => p.stats.segundos === 0)).toBe(true);
});

test('at a phase boundary the clock waits, playing time and possession go on', () => {
  const m = liveMatch();
  m.clock = 1015;
  pass(m, 10);
  pass(m, 10);
  expect(m).toMatchObject({ clock: 1020, boundary: 1020 });
  expect(m.teamStats.map((s) => s.possession)).toEqual([20, 0]);
  expect(m.byId.get('RUB-7')!.stats.segundos).toBe(20);
});

test('only prepared squads tire, keepers least', () => {
  const prepared = testTeam('AZU');
  prepared.players![1]!.preparo = { cond: 0.5, pront: 0.5 };
  const tired = (m: Match) => {
    pass(m, 260);
    return ['AZU-1', 'AZU-2', 'AZU-3'].map((id) => m.byId.get(id)!.fadiga);
  };
  const fatigue = tired(liveMatch({ teams: [prepared, testTeam('RUB')] }));
  expect(fatigue[0]).toBeCloseTo(0.035);
  expect(fatigue[1]).toBeCloseTo(0.1375);
  expect(fatigue[2]).toBeCloseTo(0.1);
  expect(tired(liveMatch())).toEqual([0, 0, 0]);
});

test('an athlete is injured when his exposure reaches his threshold', () => {
  for (const lesoes of [true, false]) {
    const m = liveMatch({ lesoes });
    const p = m.byId.get('RUB-4')!;
    p.expoLesao = p.limiarLesao - 1e-9;
    pass(m, 1);
    expect([p.lesionado, p.active]).toEqual([lesoes, !lesoes]);
    expect(active(m, 1)).toHaveLength(7);
  }
});

test('a MatchBall format lasts a minute; only 1×1 ends without a stoppage', () => {
  const m = liveMatch();
  m.phase = 'matchball';
  m.clock = 2160;
  m.target = 3;
  const after = (seconds: number) => {
    pass(m, seconds);
    return [m.mbIndex, m.pendingReduction];
  };
  expect(after(59)).toEqual([0, false]);
  expect(after(1)).toEqual([0, true]);
  Object.assign(m, { mbIndex: 3, mbClock: 59, pendingReduction: false });
  expect(after(1)).toEqual([4, false]);
  expect(after(100)).toEqual([4, false]);
  expect(m.clock).toBe(2160);
});

test.each([
  [{}, true],
  [{ vx: 0.3 }, true],
  [{ vx: 0.31 }, false],
  [{ vz: 0.31 }, false],
  [{ x: 25.25 }, true],
  [{ y: 16.26 }, false],
])('a restart with the ball at %o still waits: %s', (ball, waits) => {
  const m = liveMatch();
  m.elapsed = 12;
  m.deadBall = { kind: 'LATERAL', x: 25, y: 16, at: 10 };
  Object.assign(m.ball, { x: 25, y: 16 }, ball);
  checkDeadBall(m);
  expect(m.deadBall !== null).toBe(waits);
  const event = m.events.at(-1);
  if (!waits)
    expect(event).toMatchObject({ kind: 'ball-in-play', restartKind: 'LATERAL', after: 2 });
});

test('steps of ball in play add up', () => {
  const m = liveMatch();
  for (let i = 0; i < 120; i++) updateClock(m, PARAMS.STEP);
  expect(m.clock).toBeCloseTo(610);
});
