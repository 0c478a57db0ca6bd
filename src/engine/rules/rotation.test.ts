import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { coachView } from '../readout/coachView.ts';
import type { Match } from '../state/index.ts';
import {
  resolveRotation,
  rotationPair,
  rotationPendingTick,
  rotationTick,
  setRotation,
} from './rotation.ts';

const man = (m: Match, id: string) => m.byId.get(id)!;
const CALM = { userTeam: 0, mode: 'coach' } as const;

/**
 * Live play without anything but rotation; the minutes at which a side's rotations come, each as
 * the coach was told.
 */
function rotations(m: Match): number[] {
  const minutes: number[] = [];
  let promised: number | null = null;
  for (m.clock = 300; m.clock < 2160; m.clock += 5) {
    m.phase = m.clock < 1020 ? 'normal1' : m.clock < 1380 ? 'dice' : 'normal2';
    rotationTick(m);
    if (m.fieldSub[0]) {
      expect(promised).toBe(m.clock);
      minutes.push(m.clock / 60);
    }
    promised = coachView(m, 0).rotation.nextAt;
    m.fieldSub = [null, null];
    for (const p of m.players) Object.assign(p, { subOut: false, transit: null });
  }
  expect(promised).toBeNull();
  return minutes;
}

test.each([
  [undefined, [23, 35]],
  [6, [11, 23, 29, 35]],
  [45, [35]],
])('every %s minutes: at %o', (minutes, expected) => {
  const m = liveMatch();
  if (minutes) setRotation(m, 0, 'auto', minutes);
  expect(rotations(m)).toEqual(expected);
});

test('switched off, a side never rotates', () => {
  const m = liveMatch();
  setRotation(m, 0, 'off', 6);
  expect(rotations(m)).toEqual([]);
  expect(coachView(m, 0).rotation).toEqual({ mode: 'off', minutes: 6, nextAt: null });
});

test('the weakest of the three most used rests, unless he is needed', () => {
  const m = liveMatch();
  const pair = () => {
    const found = rotationPair(m, 0);
    return found && [found.out.id, found.bench.id];
  };
  for (const n of [2, 3, 4, 5, 6, 7]) {
    Object.assign(man(m, `AZU-${n}`), { skill: 0.5 + n / 100, stats: { segundos: 100 - n } });
  }
  m.ball.owner = null;
  man(m, 'AZU-12').skill = 0.65;
  expect(pair()).toEqual(['AZU-2', 'AZU-12']);
  m.starPlayer[0] = 'AZU-2';
  m.ball.owner = 'AZU-3';
  man(m, 'AZU-4').subOut = true;
  expect(pair()).toEqual(['AZU-5', 'AZU-12']);
  for (const p of m.players) if (!p.active) p.skill = 0.34;
  expect(pair()).toBeNull();
});

/** The person's side is due, and he wants to be asked. */
function asked(): Match {
  const m = liveMatch(CALM);
  setRotation(m, 0, 'aprovar', 6);
  m.clock = 700;
  m.events = [];
  rotationTick(m);
  expect(m.events).toMatchObject([{ kind: 'rotation-request', team: 0, segundos: 4, minute: 11 }]);
  return m;
}

test('silence means yes after four seconds of live play', () => {
  const m = asked();
  m.nextRotationAt[1] = 0;
  m.stage = 'goal';
  rotationPendingTick(m, 10);
  m.stage = 'live';
  rotationPendingTick(m, 3.9);
  rotationTick(m);
  expect(m.fieldSub).toEqual([null, null]);
  rotationPendingTick(m, 0.2);
  expect(m.fieldSub[0]).toMatchObject({ reason: 'rotation' });
  expect(m.nextRotationAt[0]).toBe(700 + 360);
  rotationTick(m);
  expect(m.fieldSub[1]).not.toBeNull();
});

test('the answers to a request', () => {
  const yes = asked();
  expect(resolveRotation(yes, true, 'resposta')).toEqual({ accepted: true, applied: true });
  expect(yes.fieldSub[0]).toMatchObject({ reason: 'rotation-aprovada' });
  expect(resolveRotation(yes, true, 'resposta')).toEqual({ accepted: false, reason: 'sem-pedido' });

  const no = asked();
  expect(resolveRotation(no, false, 'resposta')).toEqual({ accepted: true, applied: false });
  expect(no.events.at(-1)).toMatchObject({ kind: 'rotation-declined', motivo: 'resposta' });
  expect(no.fieldSub[0]).toBeNull();

  const late = asked();
  man(late, late.rotationPending!.out).active = false;
  expect(resolveRotation(late, true, 'resposta')).toEqual({
    accepted: true,
    applied: false,
    reason: 'par-vencido',
  });

  const off = asked();
  setRotation(off, 0, 'off', 0);
  expect(off.events.map((e) => e.kind)).toContain('rotation-declined');
  const auto = asked();
  setRotation(auto, 0, 'auto', 0);
  expect(auto.fieldSub[0]).toMatchObject({ reason: 'rotation' });
});

test.each([
  ['8:00', 480, 1020, 840],
  ['13:30', 810, 840, 870],
])('a new period at %s moves the next rotation', (_, clock, next, moved) => {
  const m = liveMatch();
  m.clock = clock;
  m.nextRotationAt[0] = next;
  expect(setRotation(m, 0, 'auto', 6)).toEqual({ accepted: true, mode: 'auto', minutes: 6 });
  expect(m.nextRotationAt[0]).toBe(moved);
});

test('a person is only asked for his own side, and not when nobody watches', () => {
  const m = liveMatch({ ...CALM, mode: 'auto' });
  setRotation(m, 0, 'aprovar', 6);
  setRotation(m, 1, 'aprovar', 6);
  m.clock = 700;
  rotationTick(m);
  expect(m.rotationPending).toBeNull();
  expect(m.fieldSub).toMatchObject([{ reason: 'rotation' }, { reason: 'rotation' }]);
  expect(setRotation(m, 0, 'toString', 6)).toEqual({ accepted: false, reason: 'invalid' });
});
