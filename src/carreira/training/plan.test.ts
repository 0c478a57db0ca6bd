import { expect, test } from 'vitest';
import { makeCareer } from '../career.fixture.ts';
import type { TrainingSession } from '../state/index.ts';
import {
  addDays,
  auto,
  blockOf,
  cargaOf,
  cpuSession,
  DUR,
  FOCOS,
  sessionsOf,
  setIndividual,
  setSlot,
  week,
} from './index.ts';

const MONDAY = '2026-02-16';
const MATCHES = new Set([MONDAY, '2026-02-18']);

test('nobody trains on a match day, the day before or the day after', () => {
  const days = Array.from({ length: 8 }, (_, i) => blockOf(addDays('2026-02-14', i), MATCHES));
  expect(days).toEqual([null, 'vespera', 'jogo', 'vespera', 'jogo', 'pos', null, null]);
});

test('staff go through their cycle, the same in every career, and spare a tired squad', () => {
  expect(['KIV', 'QVM'].map((abbr) => cpuSession('2026-02-19', abbr))).toEqual([
    { foco: 'marcacao', int: 'alta', dur: 90 },
    { foco: 'tatica', int: 'leve', dur: 60 },
  ]);
  expect([0.8, 0.6, 0.44].map((mean) => cpuSession('2026-02-19', 'KIV', mean))).toEqual([
    { foco: 'marcacao', int: 'alta', dur: 90 },
    { foco: 'marcacao', int: 'leve', dur: 90 },
    { foco: 'recuperacao', int: 'leve', dur: 30 },
  ]);
  const year = Array.from({ length: 365 }, (_, i) => cpuSession(addDays(MONDAY, i), 'KIV'));
  for (const minutes of DUR) {
    expect(year.filter(({ dur }) => dur === minutes).length).toBeGreaterThan(90);
  }
});

test('each focus costs what the screens say, and shares all of a gain', () => {
  const usual = Object.keys(FOCOS).map((foco) =>
    cargaOf({ foco, int: 'media', dur: 60 } as TrainingSession),
  );
  expect(usual).toEqual([13.8, 12.1, 10.5, 8.8, 10.5, 10.5, 9.4, 11, 8.3, 11.6, -11]);
  expect(cargaOf({ foco: 'fisico', int: 'alta', dur: 90 })).toBe(23.8);
  for (const [id, { linha, gk }] of Object.entries(FOCOS)) {
    for (const shares of [linha, gk]) {
      const sum = Object.values(shares).reduce((total, share) => total + share, 0);
      expect(sum, id).toBeCloseTo(id === 'recuperacao' ? 0 : 1);
    }
  }
});

test('the user plans weekdays slot by slot and leaves the others to his staff', () => {
  const c = makeCareer();
  const passe = { foco: 'passe', int: 'leve', dur: 30 } as const;
  const today = () => sessionsOf(c, 'KIV', MONDAY, 1);
  const staff = [cpuSession(MONDAY, 'KIV')];
  expect(today()).toEqual(staff);

  expect(setSlot(c, 1, 1, passe)).toEqual({ ok: true, plan: [null, passe] });
  expect(today()).toEqual([passe]);
  expect(sessionsOf(c, 'QVM', MONDAY, 1)).toEqual([cpuSession(MONDAY, 'QVM')]);
  const odd = { foco: 'drible', int: 'constructor', dur: 45 };
  expect(setSlot(c, 1, 0, odd)).toEqual({
    ok: true,
    plan: [{ foco: 'drible', int: 'media', dur: 60 }, passe],
  });
  expect(setSlot(c, 1, 0, { foco: 'drible', int: 'alta', dur: '90' })).toMatchObject({
    plan: [{ dur: 90 }, passe],
  });
  expect(today()).toHaveLength(2);
  setSlot(c, 1, 0);
  setSlot(c, 1, 1, null);
  expect(today()).toEqual([]);
  expect([auto(c, 1), auto(c, 1)]).toEqual([{ ok: true }, { ok: true }]);
  expect(today()).toEqual(staff);

  const before = JSON.stringify(c);
  for (const [wd, slot] of [
    [7, 0],
    [-1, 0],
    [1, 2],
    [1.5, 0],
  ] as const) {
    expect(setSlot(c, wd, slot, passe)).toEqual({ error: 'Espaço inválido' });
  }
  for (const refused of [
    setSlot(c, 1, 0, { foco: 'constructor' }),
    setIndividual(c, 'Ana', 'constructor'),
    setIndividual(c, 'Ana', 'recuperacao'),
  ]) {
    expect(refused).toEqual({ error: 'Sessão desconhecida' });
  }
  expect(JSON.stringify(c)).toBe(before);
});

test('a week shows blocked, planned and past days', () => {
  const c = makeCareer();
  c.date = '2026-02-20';
  const session = { foco: 'tatica', int: 'media', dur: 60 } as const;
  setSlot(c, 5, 0, session);
  const days = week(c, '2026-02-17', MATCHES);
  expect(days.map(({ label, blockLabel }) => [label, blockLabel])).toEqual([
    ['Ter', 'Véspera de jogo'],
    ['Qua', 'Jogo'],
    ['Qui', 'Dia seguinte ao jogo'],
    ...['Sex', 'Sáb', 'Dom', 'Seg'].map((label) => [label, null]),
  ]);
  const free = { block: null, blockLabel: null, done: null };
  expect(days.slice(2, 5)).toMatchObject([
    { past: true, today: false, custom: false, slots: [null, null] },
    { ...free, day: c.date, wd: 5, past: false, today: true, custom: true, slots: [session, null] },
    { ...free, past: false, today: false, custom: false },
  ]);
});
