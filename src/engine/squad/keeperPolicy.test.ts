import { expect, test } from 'vitest';
import { liveMatch, testTeam } from '../match.fixture.ts';
import { offFieldStep } from '../motion/offField.ts';
import { length, type Match, PARAMS, type ThreatCode } from '../state/index.ts';
import { setFormat, takePlaces } from './formats.ts';
import { applyKeeperPolicy } from './keeperPolicy.ts';
import { possess } from './possession.ts';
import { exitPoint } from './subZone.ts';
import { threatLevel } from './threat.ts';

/** Five a side on the first side's attack, far from both goals. */
function reduced(attackWithGk = false): Match {
  const tactics = { version: 2, preferences: { attackWithGk } } as const;
  const m = liveMatch({ teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] });
  setFormat(m, 5, false);
  takePlaces(m);
  m.phase = 'matchball';
  m.events = [];
  give(m, 'AZU-3', 36, 16);
  return m;
}

function give(m: Match, id: string, x: number, y: number): void {
  Object.assign(m.byId.get(id)!, { x, y });
  Object.assign(m.ball, { x, y });
  possess(m, m.byId.get(id)!);
}

/** The rule alone: leavers run to their zone, everybody else stands. */
function run(m: Match, seconds: number): void {
  for (let i = 0; i < seconds * 120; i++) {
    m.tick++;
    m.elapsed += PARAMS.STEP;
    for (const p of m.players) {
      if (!p.active || !p.subOut) continue;
      const to = exitPoint(p.team);
      const gap = length(to.x - p.x, to.y - p.y);
      const share = Math.min(1, (PARAMS.SUB_RUN * PARAMS.STEP) / gap);
      p.x += (to.x - p.x) * share;
      p.y += (to.y - p.y) * share;
    }
    applyKeeperPolicy(m);
    offFieldStep(m, PARAMS.STEP);
  }
}

const kinds = (m: Match) => m.events.filter((e) => 'team' in e && e.team === 0).map((e) => e.kind);
const men = (m: Match) => m.players.filter((p) => p.team === 0 && p.active).map((p) => p.id);

test('the keeper goes off with safe possession and comes back when the ball is lost', () => {
  const m = reduced();
  run(m, 1.1);
  expect(m.events).toEqual([]);
  run(m, 6);
  expect(kinds(m)).toEqual(['sub-request', 'sub-window', 'sub-start', 'gk-swap', 'sub-in']);
  expect(men(m)).toEqual(['AZU-2', 'AZU-3', 'AZU-4', 'AZU-5', 'AZU-6']);
  expect(m.byId.get('AZU-1')).toMatchObject({ transit: 'wait', keeper: false });

  m.events = [];
  give(m, 'RUB-7', 20, 16);
  run(m, 0.1);
  expect(m.coverId![0]).not.toBeNull();
  run(m, 4);
  expect(kinds(m)).toEqual(['sub-request', 'sub-start', 'gk-swap', 'sub-in']);
  const keeper = m.byId.get('AZU-1')!;
  expect(keeper).toMatchObject({ active: true, keeper: true, entering: true });
  expect(men(m)).toHaveLength(5);

  Object.assign(keeper, { x: 1, y: 16 });
  run(m, 1);
  expect(m.events.at(-1)).toMatchObject({ kind: 'sub-ready', keeper: 'AZU-1' });
  expect(m.gkSub![0]).toMatchObject({ state: 'IDLE', dir: null, outId: null });
  expect(m.coverId![0]).toBeNull();
});

test('an entrant steps to the line when the keeper comes near, wherever he was called from', () => {
  const m = reduced();
  // He was on his way to the bench after a substitution.
  const entrant = m.byId.get('AZU-5')!;
  Object.assign(entrant, { x: 14, y: -2.5, transit: 'out', fieldSub: true });
  run(m, 1.3);
  expect(entrant.transit).toBe('wait');
  Object.assign(m.byId.get('AZU-1')!, { x: 22, y: 4.9 });
  Object.assign(entrant, { x: 20.6, y: -1.1 });
  run(m, 0.4);
  expect(entrant.y).toBeGreaterThan(-0.9);
});

test('whoever has nobody to bring on, or wants his keeper, asks for nothing', () => {
  const staying = reduced(true);
  const short = reduced();
  short.reducedPool![0] = ['AZU-2', 'AZU-3'];
  for (const m of [staying, short]) run(m, 5);
  expect([staying.events, short.events]).toEqual([[], []]);
});

test('near the own goal the window stays shut', () => {
  const m = reduced();
  m.ball.x = 20;
  run(m, 3);
  expect(m.events.at(-1)).toMatchObject({
    kind: 'sub-window',
    safe: false,
    reasons: ['BALL_IN_DEFENSIVE_THIRD'],
  });
});

test.each([
  [20, 'GK_ENTERING', true],
  [10, 'IDLE', false],
])('the ball lost with the keeper %d m out', (x, state, entering) => {
  const m = reduced();
  run(m, 1.3);
  const keeper = m.byId.get('AZU-1')!;
  expect(keeper.subOut).toBe(true);
  keeper.x = x;
  give(m, 'RUB-7', 36, 16);
  run(m, PARAMS.STEP);
  expect(m.events.at(-1)).toMatchObject({
    kind: 'sub-abort',
    reason: 'POSSESSION_LOST',
    dLine: expect.closeTo(x, 0),
  });
  expect(keeper).toMatchObject({ active: true, keeper: true, subOut: false, entering });
  expect(m.gkSub![0]!.state).toBe(state);
  // The entrant who waited is no keeper, and goes back to being one of the bench.
  expect(m.players.filter((p) => p.transit)).toEqual([]);
});

test('a keeper who was replaced while he walked off leaves the rule in order', () => {
  const m = reduced();
  run(m, 1.3);
  Object.assign(m.byId.get('AZU-1')!, { active: false, keeper: false, subOut: false });
  Object.assign(m.byId.get('AZU-8')!, { active: true, keeper: true, x: 1, y: 16 });
  run(m, 8);
  expect(m.byId.get('AZU-8')).toMatchObject({ active: false, transit: 'wait' });
  expect(men(m)).toHaveLength(5);
});

test.each<[Partial<Match['ball']>, string | null, ThreatCode[], string]>([
  [{ x: 36 }, 'AZU-3', [], 'LOW'],
  [{ x: 21 }, 'AZU-3', ['BALL_IN_DEFENSIVE_THIRD'], 'MEDIUM'],
  [{ x: 30 }, 'RUB-7', ['OPPONENT_POSSESSION'], 'MEDIUM'],
  [{ x: 24 }, 'RUB-7', ['OPPONENT_POSSESSION'], 'HIGH'],
  [
    { x: 12 },
    'RUB-7',
    ['OPPONENT_ATTACKING', 'OPPONENT_POSSESSION', 'BALL_IN_DEFENSIVE_THIRD'],
    'CRITICAL',
  ],
  [{ x: 30, vx: -20, shot: true, last: 'RUB-7' }, null, ['SHOT_THREAT'], 'CRITICAL'],
  [{ x: 30, vx: 20, shot: true, last: 'RUB-7' }, null, [], 'LOW'],
  [{ x: 24, vx: -5 }, null, ['BALL_TOWARD_GOAL'], 'HIGH'],
])('the ball at %o, owned by %s', (ball, owner, reasons, level) => {
  const m = reduced();
  for (const p of m.players) if (p.team === 1) p.x = 40;
  Object.assign(m.ball, { ...ball, owner });
  expect(threatLevel(m, 0)).toMatchObject({ level, reasons });
});
