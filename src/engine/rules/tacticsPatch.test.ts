import { expect, test } from 'vitest';
import { updateClock } from '../flow/clock.ts';
import { liveMatch, testTeam } from '../match.fixture.ts';
import { coachView } from '../readout/coachView.ts';
import type { EngineTacticsSpec, Match, Payload } from '../state/index.ts';
import {
  aiMentalityTick,
  applyMentalityPending,
  decidirMentalidadeCPU,
  setMentality,
} from './mentality.ts';
import { applyTacticsPatch } from './tacticsPatch.ts';

const match = (tactics: EngineTacticsSpec | null = null): Match =>
  liveMatch({ userTeam: 0, teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] });
const ids = (...numbers: number[]) => numbers.map((n) => `AZU-${n}`);

test('patches change the plan and the athletes at once', () => {
  const m = match();
  const patch = (payload: Payload) =>
    expect(applyTacticsPatch(m, 0, payload)).toMatchObject({ accepted: true });
  patch({ zone: { playerId: 'AZU-6', zone: 'A2' } });
  patch({ zone: { playerId: 'AZU-6', zone: 'M8', plan: 'withoutBall' } });
  patch({ instr: { playerId: 'AZU-6', attack: 'subir', defense: 'cercar', markTarget: 'RUB-3' } });
  patch({ instr: { playerId: 'AZU-6', attack: '' } });
  patch({ order: [...ids(7, 1, 9, 7), 'RUB-2', 'nobody', 5, null] });
  patch({ dice: { role: 'defense', ids: ids(2, 3, 1, 4, 5, 6, 7) } });
  patch({ attackWithGk: 1 });
  patch({ fasePos: { kind: 'matchball', n: 3, role: 'attack', playerId: 'AZU-6', zone: 'A4' } });
  patch({ style: { passe: 'longo', extra: 7 } });
  patch({ style: { bloco: 'alto' } });

  const instr = { attack: null, defense: 'cercar', markTarget: 'RUB-3' };
  expect(coachView(m, 0).plan['AZU-6']).toEqual({ with: 'A2', without: 'M8', instr });
  expect(m.teams[0].escalationOrder).toEqual(ids(7, 9, 2, 3, 4, 5, 6));
  expect(m.teamSpecs[0].tactics).toMatchObject({
    version: 2,
    withBall: { 'AZU-6': { zone: 'A2' } },
    withoutBall: { 'AZU-6': { zone: 'M8' } },
    instructions: { 'AZU-6': instr },
    preferences: {
      dice: { attack: [], defense: ids(2, 3, 4, 5, 6) },
      attackWithGk: true,
      fasePos: { matchball: { 3: { attack: { 'AZU-6': 'A4' } } } },
      style: { passe: 'longo', bloco: 'alto', extra: 7 },
    },
  });
});

const zone = { playerId: 'AZU-6', zone: 'A2' };
test.each<[payload: unknown, reason: string]>([
  [null, 'invalid'],
  [{ nothing: 1 }, 'unknown'],
  [{ zone: 'A2' }, 'unknown-player'],
  [{ zone: { ...zone, playerId: 'RUB-6' } }, 'unknown-player'],
  [{ zone: { ...zone, playerId: 'AZU-1' } }, 'gk-no-zone'],
  [{ zone: { ...zone, zone: 'constructor' } }, 'invalid-zone'],
  [{ instr: { playerId: 'AZU-6', attack: 'voar', defense: 'cercar' } }, 'invalid-instr'],
  [{ order: 'AZU-6' }, 'invalid'],
  [{ dice: { ids: 'AZU-6' } }, 'invalid'],
  [{ fasePos: { ...zone, n: '__proto__' } }, 'invalid'],
  [{ fasePos: { ...zone, n: 8 } }, 'invalid'],
  [{ style: { passe: 'medio' } }, 'invalid'],
  [{ style: 'posse' }, 'invalid'],
])('%o is refused, and nothing changes', (payload, reason) => {
  const m = match();
  const before = structuredClone({ ...m });
  expect(applyTacticsPatch(m, 0, payload as Payload)).toEqual({ accepted: false, reason });
  expect({ ...m }).toEqual(before);
  expect(Object.keys(Object.prototype)).toEqual([]);
});

test("the rival's plan and the keeper of a reduced format are out of reach", () => {
  const m = match();
  expect(applyTacticsPatch(m, 1, { attackWithGk: true })).toMatchObject({ reason: 'no-control' });
  m.phase = 'dice';
  expect(applyTacticsPatch(m, 0, { attackWithGk: true })).toMatchObject({ reason: 'phase-locked' });
});

test('a plan of any shape can be patched', () => {
  const broken = { version: 2, withBall: 'x', preferences: { fasePos: 5, dice: [] } };
  const m = match(broken as unknown as EngineTacticsSpec);
  for (const payload of [{ zone }, { fasePos: { ...zone, n: 2 } }, { dice: { ids: ids(3) } }]) {
    expect(applyTacticsPatch(m, 0, payload)).toEqual({ accepted: true });
  }
  expect(m.teamSpecs[0].tactics!.preferences).toMatchObject({
    fasePos: { dice: { 2: { attack: { 'AZU-6': 'A2' } } } },
    dice: { attack: ids(3), defense: [] },
  });
});

test('a mentality holds for a minute; one asked for earlier waits', () => {
  const m = match();
  expect(setMentality(m, 0, 'defensiva')).toEqual({ accepted: true });
  expect(m.event).toBe('MENTALIDADE · DEFENSIVA');
  m.clock += 30;
  expect(setMentality(m, 0, 'ofensiva')).toEqual({
    accepted: false,
    reason: 'cooldown',
    readyIn: 30,
  });
  const ask = (ment: string) => applyTacticsPatch(m, 0, { style: { ment } });
  expect(ask('ofensiva')).toEqual({ accepted: true, mentality: 'pending' });
  expect(coachView(m, 0)).toMatchObject({ mentalityPending: 'ofensiva', mentalityReadyIn: 30 });
  expect(ask('defensiva')).toEqual({ accepted: true, mentality: null });
  expect(m.mentalityPending[0]).toBeNull();
  ask('ofensiva');
  applyMentalityPending(m);
  expect(m.mentality[0]).toBe('defensiva');
  m.clock += 30;
  applyMentalityPending(m);
  expect(m).toMatchObject({ event: 'MENTALIDADE · OFENSIVA', mentalityPending: [null, null] });
  m.clock += 60;
  expect(setMentality(m, 0, 'ofensiva')).toMatchObject({ reason: 'unchanged' });
  expect(ask('equilibrada')).toEqual({ accepted: true, mentality: 'applied' });
});

test('in the MatchBall, whose clock stands still, it holds for a minute of play', () => {
  const m = match();
  Object.assign(m, { phase: 'matchball', clock: 2160, score: [1, 0] });
  const after = (seconds: number, value: string) => {
    updateClock(m, seconds / m.rate);
    aiMentalityTick(m);
    return [setMentality(m, 0, value).accepted, m.mentality[1]];
  };
  expect(after(0, 'defensiva')).toEqual([true, 'ofensiva']);
  m.score = [1, 2];
  expect(after(59, 'ofensiva')).toEqual([false, 'ofensiva']);
  expect(after(46, 'ofensiva')).toEqual([true, 'defensiva']);
});

test.each([
  [0, 1, 1860, 0.5, 0.5, 'ofensiva'],
  [1, 0, 1800, 0.4, 0.5, 'defensiva'],
  [1, 0, 1799, 0.5, 0.5, 'equilibrada'],
  [0, 2, 600, 0.5, 0.5, 'ofensiva'],
  [2, 0, 600, 0.5, 0.5, 'defensiva'],
  [2, 0, 600, 0.4, 0.5, 'equilibrada'],
  [2, 0, 600, null, 0.5, 'defensiva'],
  [1, 1, 2100, 0.5, 0.5, 'equilibrada'],
])('the computer at %i : %i after %i s', (own, rival, clock, strength, rivals, expected) => {
  const context = {
    placarProprio: own,
    placarRival: rival,
    clockSegundos: clock,
    forcaPropria: strength,
    forcaRival: rivals,
  };
  expect(decidirMentalidadeCPU(context)).toBe(expected);
});

test("the computer's club thinks again every 45 seconds, the person's never", () => {
  const m = match();
  m.score = [2, 0];
  aiMentalityTick(m);
  expect(m.mentality).toEqual(['equilibrada', 'ofensiva']);
  m.score = [0, 2];
  m.clock += 59;
  aiMentalityTick(m);
  expect(m.mentality[1]).toBe('ofensiva');
  m.clock += 45;
  aiMentalityTick(m);
  expect(m.mentality[1]).toBe('defensiva');
  expect(m.events.at(-1)).toMatchObject({ kind: 'mentality', team: 1, cpu: true });
});
