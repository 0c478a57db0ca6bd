import { expect, test } from 'vitest';
import { takeInput } from '../human/input.ts';
import { submit } from '../human/submit.ts';
import { eventsOf, liveMatch, testTeam } from '../match.fixture.ts';
import { bringOn } from '../rules/replacements.ts';
import { runOff } from '../squad/pitch.ts';
import {
  athlete,
  type EngineOptions,
  type EngineTacticsSpec,
  type Match,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import { ballStep } from './ball.ts';
import { VELBO } from './generation.ts';
import { substitute } from './lineup.ts';
import { physics } from './movement.ts';
import { VelboEngine } from './velboEngine.ts';

const clubs = [testTeam('AZU'), testTeam('RUB')];

/** Seven a side at 10:00 with everybody far away from the ball, but for those placed by the test. */
function scene(ball: Partial<Match['ball']>, places: Record<string, Partial<PlayerRecord>> = {}) {
  const m = liveMatch({ generation: VELBO });
  for (const p of m.players) Object.assign(p, { x: 25, y: 1, cool: 0, think: 9 });
  for (const [id, place] of Object.entries(places)) Object.assign(athlete(m, id)!, place);
  Object.assign(m.ball, { owner: null, last: 'AZU-6', lock: 0 }, ball);
  return m;
}
const onPitch = (m: Match) => m.players.filter((p) => p.active);

test('the clock runs from the first possession on, whatever is waited for', () => {
  const m = new VelboEngine(clubs, { mode: 'watch', seed: 4 });
  const reached = (clock: number) => {
    while (m.clock < clock) m.step();
    return m.tick;
  };
  const double = reached(1020);
  expect(double - eventsOf(m, 'first-possession')[0]!.tick).toBe(12_240);
  expect(eventsOf(m, 'restart').length).toBeGreaterThan(0);
  while (m.phase !== 'double') m.step();
  const { tick } = m;
  expect(reached(1200) - tick).toBe(2160);
});

test.each<[string, Partial<Match['ball']>, Partial<Match>]>([
  ['27 cm behind the line', { x: 49.97, vx: 36, y: 16 }, { stage: 'live', score: [0, 0] }],
  ['28 cm behind the line', { x: 49.99, vx: 36, y: 16 }, { stage: 'goal', score: [1, 0] }],
  [
    'in the net after it has crossed the line outside the post',
    { x: 49.8, vx: 72, y: 18.9, vy: -48 },
    { stage: 'restart', restartKind: 'TIRO DE META' },
  ],
])('a ball %s', (_, ball, outcome) => {
  const m = scene({ ...ball, shot: true });
  ballStep(m, [], PARAMS.STEP);
  expect(m).toMatchObject(outcome);
});

test.each([
  ['an opponent blocks a shot as it leaves the foot', true, 'RUB-2', 'RUB-2', null],
  ['a mate lets it pass', true, 'AZU-3', 'AZU-6', null],
  ['nobody meets a pass so soon', false, 'RUB-2', 'AZU-6', null],
])('%s', (_, shot, near, last, owner) => {
  const m = scene({ x: 20, y: 16, vx: 25, shot, lock: 0.18 }, { [near]: { x: 21, y: 16 } });
  ballStep(m, onPitch(m), PARAMS.STEP);
  expect(m.ball).toMatchObject({ last, owner });
});

test('a keeper stands still until he has seen the shot, then dives into its way', () => {
  const shot = { x: 42, y: 16, vx: 28, vy: 6, shot: true };
  const m = scene(shot, { 'RUB-1': { x: 49.4, y: 16, reaction: 0.1 } });
  const keeper = athlete(m, 'RUB-1')!;
  for (let i = 0; i < 11; i++) physics(m, PARAMS.STEP);
  expect(keeper).toMatchObject({ y: 16, dive: 0 });
  for (let i = 0; i < 8; i++) physics(m, PARAMS.STEP);
  expect(keeper.y).toBeGreaterThan(16.05);
  expect(keeper.dive).toBeGreaterThan(0);
});

test.each<[string, Record<string, Partial<PlayerRecord>>, number, string | null]>([
  // When to think again, the aim's error, the speed, the keeper's reaction.
  ['shoots', { 'AZU-6': { x: 48, y: 16, fx: 1, think: 0 } }, 4, 'shot'],
  // When to think again, the aim's error.
  [
    'passes under pressure',
    { 'AZU-6': { x: 20, y: 16, fx: 1, think: 0, carry: 1 }, 'RUB-5': { x: 24, y: 16 } },
    2,
    'pass',
  ],
  ['runs on', { 'AZU-6': { x: 20, y: 16, fx: 1, think: 0 } }, 1, null],
])('a carrier who %s draws as often as he must', (_, places, draws, kick) => {
  const m = scene({ owner: 'AZU-6', lock: 1 }, places);
  const { calls } = m.rng;
  const events = m.events.length;
  physics(m, PARAMS.STEP);
  expect(m.rng.calls - calls).toBe(draws);
  expect(m.events[events]?.kind ?? null).toBe(kick);
});

test("in the step in which he shoots, a carrier's mates still offer themselves", () => {
  const places = { 'AZU-6': { x: 48, y: 16, fx: 1, think: 0 }, 'AZU-7': { x: 47, y: 15 } };
  const m = scene({ owner: 'AZU-6', lock: 1 }, places);
  physics(m, PARAMS.STEP);
  expect(m.ball).toMatchObject({ owner: null, shot: true });
  expect(athlete(m, 'AZU-7')!.vx).toBeLessThan(0);
});

test('a foul before the goal brings a pass, not a penalty', () => {
  const m = new VelboEngine(clubs, { mode: 'watch' });
  while (m.clock < 400 || m.stage !== 'live') m.step();
  const attacker = m.players.find((p) => p.active && p.team === 0 && !p.keeper)!;
  const defender = m.players.find((p) => p.active && p.team === 1 && !p.keeper)!;
  Object.assign(attacker, { x: 45, y: 16 });
  m.applyFoul({ attacker, defender, committed: false, behind: false, speed: 3, card: 'none' });
  expect(m).toMatchObject({ stage: 'restart', restartKind: 'FALTA', ball: { owner: attacker.id } });
  while (m.events.at(-1)!.kind === 'restart') m.step();
  expect(m.events.slice(-2).map((e) => e.kind)).toEqual(['pass', 'restart-taken']);
});

test('what came later to a plan changes nothing', () => {
  const play = (instructions: object, preferences: object, options: EngineOptions = {}) => {
    const tactics = { version: 2, instructions, preferences } as EngineTacticsSpec;
    const m = new VelboEngine([{ ...testTeam('AZU'), tactics }, testTeam('RUB')], {
      ...options,
      mode: 'watch',
      userTeam: 1,
      seed: 2,
    });
    while (m.clock < 900) m.step();
    return m.events;
  };
  const order = { attack: null, defense: 'marcar', markTarget: null };
  const plain = play({ 'AZU-2': order }, { attackWithGk: true });
  const later = {
    'AZU-1': { attack: 'lancar', defense: null, markTarget: null },
    'AZU-2': { ...order, attack: 'recuar', markTarget: 'nove' },
    'AZU-3': null,
  };
  const style = { ment: 'ofensiva', bloco: 'alto', passe: 'longo', marca: 'pressao' };
  expect(play(later, { attackWithGk: true, style }, { difficulty: 'muito-dificil' })).toEqual(
    plain,
  );
  expect(play({ 'AZU-2': { ...order, attack: 'aproximar' } }, {})).not.toEqual(plain);
});

/** The person has the ball. */
function played(mates: Record<string, Partial<PlayerRecord>> = {}): Match {
  const m = scene({ owner: 'AZU-6' }, { 'AZU-6': { x: 20, y: 16 }, ...mates });
  return Object.assign(m, { mode: 'play', userTeam: 0, control: 'AZU-6' });
}

test.each([
  ['goes ahead as well while the stick points across', { x: 0, y: 1 }, 'AZU-7'],
  ['goes where the stick points', { x: -0.1, y: 1 }, 'AZU-5'],
])("the person's pass %s", (_, stick, receiver) => {
  const m = played({ 'AZU-7': { x: 30, y: 20 }, 'AZU-5': { x: 20, y: 26 } });
  takeInput(m, { ...stick, charge: false });
  expect(submit(m, { kind: 'pass' })).toMatchObject({ accepted: true });
  expect(m.control).toBe(receiver);
});

test('it hardly leads a mate who runs', () => {
  const m = played({ 'AZU-7': { x: 30, y: 16, vy: 5 } });
  submit(m, { kind: 'pass' });
  expect(m.ball.vy / m.ball.vx).toBeLessThan(0.3);
});

test('he runs as fast while he charges a shot', () => {
  const [plain, charging] = [false, true].map((charge) => {
    const m = played();
    takeInput(m, { x: 1, y: 0, charge });
    for (let i = 0; i < 60; i++) physics(m, PARAMS.STEP);
    return athlete(m, 'AZU-6')!.vx;
  });
  expect(plain).toBeGreaterThan(5);
  expect(charging).toBe(plain);
});

test('who is needed again while he runs off comes on opposite the benches', () => {
  const m = scene({ x: 25, y: 16 }, { 'AZU-6': { x: 40, y: 20 } });
  const leaver = athlete(m, 'AZU-6')!;
  runOff(m, leaver);
  bringOn(m, leaver, leaver);
  expect(leaver).toMatchObject({ active: true, x: 23, y: 31.25 });
});

test('who comes on takes over the instruction of whom he relieves, unless he has his own', () => {
  const order = (attack: string) => ({ attack, defense: null, markTarget: null });
  const m = scene({ x: 25, y: 16 }, { 'AZU-8': { instr: order('subir') } });
  for (const [out, into, attack] of [
    ['AZU-6', 'AZU-8', 'subir'],
    ['AZU-5', 'AZU-9', 'pivo'],
  ] as const) {
    athlete(m, out)!.instr = order('pivo');
    substitute(m, 0, out, into, 'rotation');
    expect(athlete(m, into)!.instr).toEqual(order(attack));
  }
});
