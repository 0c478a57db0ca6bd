import { expect, test } from 'vitest';
import { startKickoff } from '../flow/kickoff.ts';
import { restartBall } from '../flow/restart.ts';
import { liveMatch, testTeam } from '../match.fixture.ts';
import { offFieldStep } from '../motion/offField.ts';
import { setFormat } from '../squad/formats.ts';
import { possess } from '../squad/possession.ts';
import { exitPoint } from '../squad/subZone.ts';
import type { FreeKickState, Match } from '../state/index.ts';
import { step } from '../step.ts';
import { fieldSubStep, finishFieldSub, requestFieldSub } from './fieldSub.ts';

const man = (m: Match, id: string) => m.byId.get(id)!;
const kinds = (m: Match) => m.events.map((e) => e.kind);

/** The person's side takes its forward 6 off for 15. */
function asked(): Match {
  const m = liveMatch({ userTeam: 0 });
  m.events = [];
  possess(m, man(m, 'AZU-7'));
  m.control = 'AZU-6';
  expect(requestFieldSub(m, 0, 'AZU-6', 'AZU-15')).toEqual({
    accepted: true,
    out: 'AZU-6',
    in: 'AZU-15',
  });
  return m;
}

function run(m: Match, seconds: number): void {
  for (let i = 0; i < seconds * 120; i++) {
    m.elapsed += 1 / 120;
    fieldSubStep(m);
    offFieldStep(m, 1 / 120);
  }
}

test('one walks off, the other comes on at the zone and takes over his work', () => {
  const m = asked();
  const [leaver, entrant] = [man(m, 'AZU-6'), man(m, 'AZU-15')];
  leaver.homeWith = { hx: 0.7, hy: 0.3, zone: 'A2' };
  leaver.instr = { attack: 'subir', defense: null, markTarget: null };
  expect(m.event).toBe('TROCA · SAI AZU 6');
  expect(man(m, m.control!)).toMatchObject({ team: 0, active: true, subOut: false });

  run(m, 5);
  expect(leaver).toMatchObject({ active: true, subOut: true });
  expect(entrant.x).toBeCloseTo(22 - 1.4, 1);
  expect(entrant.y).toBeCloseTo(-1.1, 1);
  Object.assign(leaver, exitPoint(0));
  run(m, 0.01);
  expect(m.event).toBe('SUBSTITUIÇÃO · ENTRA AZU 15');
  expect(kinds(m)).toEqual(['sub-request', 'substitution', 'sub-in']);
  expect(m.events[1]).toMatchObject({ reason: 'manual', minute: 10, how: 'zona' });
  expect(entrant).toMatchObject({
    active: true,
    vy: 0.8,
    justIn: 1.5,
    hy: leaver.hy,
    homeWith: { zone: 'A2' },
    instr: { attack: 'subir' },
  });
  expect(m.teams[0].escalationOrder).toEqual([2, 3, 4, 5, 15, 7].map((n) => `AZU-${n}`));

  expect(requestFieldSub(m, 0, 'AZU-7', 'AZU-6')).toMatchObject({ reason: 'in-invalid' });
  run(m, 7);
  expect(leaver).toMatchObject({ active: false, transit: null, fieldSub: false });
  expect(leaver.y).toBeCloseTo(-1.6, 1);
  expect(requestFieldSub(m, 0, 'AZU-7', 'AZU-6')).toMatchObject({ accepted: true });
});

test('he plays on until the ball has left him', () => {
  const m = asked();
  const leaver = man(m, 'AZU-6');
  possess(m, leaver);
  Object.assign(leaver, exitPoint(0));
  run(m, 21);
  expect(leaver.active).toBe(true);
  step(m);
  expect(leaver.intent).not.toBe('SAI PARA A TROCA');
  m.ball.owner = 'AZU-7';
  step(m);
  expect(leaver.active).toBe(false);
});

test('a throw-in goes to somebody who stays', () => {
  const m = asked();
  Object.assign(m.ball, { owner: null, last: 'RUB-6' });
  Object.assign(man(m, 'AZU-7'), { x: 22, y: 3 });
  Object.assign(man(m, 'AZU-6'), { x: 22, y: 4 });
  restartBall(m, 22, 0, null);
  expect(m.ball.owner).toBe('AZU-7');
  while (m.stage === 'restart') step(m);
  expect(m.events.at(-1)).toMatchObject({ kind: 'restart-taken' });
  expect(man(m, m.control!)).toMatchObject({ team: 0, subOut: false });
});

test('nobody waits longer than twenty seconds, nor beyond a kick-off', () => {
  const late = asked();
  run(late, 19.9);
  expect(man(late, 'AZU-15').active).toBe(false);
  run(late, 0.2);
  expect(man(late, 'AZU-15').active).toBe(true);

  const stopped = asked();
  startKickoff(stopped, 1);
  expect(stopped.events).toContainEqual(
    expect.objectContaining({ kind: 'substitution', how: 'parada' }),
  );
  expect(man(stopped, 'AZU-15').place!.y).toBeGreaterThan(0);
});

test.each<[string, (m: Match) => void]>([
  ['the leaver is sent off', (m) => (man(m, 'AZU-6').active = false)],
  [
    'the leaver goes in goal',
    (m) => Object.assign(man(m, 'AZU-6'), { keeper: true, subOut: false }),
  ],
  ['the entrant is suspended', (m) => (man(m, 'AZU-15').suspendedUntil = 2160)],
])('called off when %s', (_, happens) => {
  const m = asked();
  happens(m);
  run(m, 0.01);
  expect(kinds(m)).toEqual(['sub-request', 'sub-cancel']);
  expect(man(m, 'AZU-15')).toMatchObject({ active: false, transit: 'out' });
  run(m, 8);
  expect(man(m, 'AZU-15')).toMatchObject({ transit: null, fieldSub: false });
});

test("a reduced format's change doesn't outlive the format", () => {
  const pack = { attack: ['AZU-9', 'AZU-10'], defense: ['AZU-2', 'AZU-3'] };
  const tactics = { version: 2, preferences: { formats: { dice: { 3: pack } } } } as const;
  const m = liveMatch({ teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] });
  Object.assign(m, { phase: 'dice', clock: 1300 });
  setFormat(m, 3, true);
  expect(requestFieldSub(m, 0, 'AZU-2', 'AZU-9')).toMatchObject({ reason: 'phase' });
  expect(requestFieldSub(m, 0, 'AZU-2', 'AZU-9', 'phase-plan').accepted).toBe(true);
  man(m, 'AZU-2').x = exitPoint(0).x;
  man(m, 'AZU-2').y = exitPoint(0).y;
  m.ball.owner = 'AZU-2';
  fieldSubStep(m);
  expect(m.fieldSub[0]).not.toBeNull();

  Object.assign(m, { phase: 'normal2', clock: 1380 });
  setFormat(m, 7, true);
  expect(finishFieldSub(m, 0, 'parada')).toBeNull();
  expect(m.players.filter((p) => p.team === 0 && p.active).map((p) => p.id)).toEqual(
    [1, 2, 3, 4, 5, 6, 7].map((n) => `AZU-${n}`),
  );
  expect(man(m, 'AZU-9').transit).toBeNull();
});

test.each<[string, string, string, (m: Match) => void, string]>([
  ['4:59', 'AZU-6', 'AZU-15', (m) => Object.assign(m, { clock: 299, phase: 'ramp' }), 'phase'],
  ['the interval', 'AZU-6', 'AZU-15', (m) => (m.phase = 'interval'), 'phase'],
  ['the shootout', 'AZU-6', 'AZU-15', (m) => (m.phase = 'shootout'), 'not-live'],
  ['the end', 'AZU-6', 'AZU-15', (m) => (m.finished = true), 'finished'],
  [
    'a second one',
    'AZU-6',
    'AZU-15',
    (m) => requestFieldSub(m, 0, 'AZU-7', 'AZU-16'),
    'sub-in-progress',
  ],
  ['a keeper off', 'AZU-1', 'AZU-15', () => {}, 'out-invalid'],
  ['a rival off', 'RUB-6', 'AZU-15', () => {}, 'out-invalid'],
  [
    "a free kick's taker off",
    'AZU-6',
    'AZU-15',
    (m) => (m.fk = { taker: 'AZU-6', kicked: false } as FreeKickState),
    'out-invalid',
  ],
  ['a keeper on', 'AZU-6', 'AZU-8', () => {}, 'in-invalid'],
  ['a man of the pitch on', 'AZU-6', 'AZU-7', () => {}, 'in-invalid'],
  [
    'an injured man on',
    'AZU-6',
    'AZU-15',
    (m) => (man(m, 'AZU-15').lesionado = true),
    'in-invalid',
  ],
])('refused, and nothing changes: %s', (_, outId, inId, prepare, reason) => {
  const m = liveMatch();
  prepare(m);
  const before = structuredClone({ ...m });
  expect(requestFieldSub(m, 0, outId, inId)).toEqual({ accepted: false, reason });
  expect({ ...m }).toEqual(before);
});
