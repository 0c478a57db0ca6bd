import { describe, expect, test } from 'vitest';
import { liveMatch, testTeam } from '../match.fixture.ts';
import { markTarget } from '../play/marking.ts';
import type { EngineTacticsSpec, Match, TeamStyle } from '../state/index.ts';
import { homeOf, homeXY, zoneHome } from './homes.ts';

/** A match in which the first side follows a plan. */
function planned(plan: Omit<EngineTacticsSpec, 'version'>): Match {
  const tactics: EngineTacticsSpec = { version: 2, ...plan };
  return liveMatch({ teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] });
}
const man = (m: Match, id: string) => m.byId.get(id)!;

test.each([
  ['A3', 0.78, 0.5],
  ['M1', 0.6, 0.1],
  ['M6', 0.42, 0.1],
  ['D5', 0.22, 0.9],
])('zone %s', (zone, hx, hy) => {
  expect(zoneHome(zone)).toEqual({ hx, hy, zone });
});
test.each(['M11', 'A0', 'X1', 'constructor'])('%s is no zone', (text) => {
  expect(zoneHome(text)).toBeNull();
});

test('without a plan the starters of a position share the width, in both halves', () => {
  const m = liveMatch();
  for (const half of [0, 1] as const) {
    m.half = half;
    const { x, y } = homeXY(m, man(m, 'AZU-2'), true);
    expect(x).toBeCloseTo(half ? 39 : 11);
    expect(y).toBeCloseTo(32 / 3);
  }
  expect(homeOf(m, man(m, 'AZU-1'), false)).toEqual({ hx: 0.035, hy: 0.5, zoned: false });
});

test('a planned spot keeps its side of the attack after the swap of ends', () => {
  const m = planned({ withBall: { 'AZU-2': zoneHome('D1')! } });
  expect(homeXY(m, man(m, 'AZU-2'), true).y).toBeCloseTo(3.2);
  m.half = 1;
  expect(homeXY(m, man(m, 'AZU-2'), true).y).toBeCloseTo(28.8);
});

test('a spot that is no number counts as absent', () => {
  const m = planned({ withBall: { 'AZU-2': { hx: Number.NaN, hy: 0.2, zone: 'D1' } } });
  expect(homeOf(m, man(m, 'AZU-2'), true).zoned).toBe(false);
});

test.each<[string, TeamStyle, boolean, number, number]>([
  // A spot at 0.9 deep and 0.3 wide with the ball, and 0.5 deep without it.
  ['subir', {}, true, 0.96, 0.3],
  ['pivo', {}, true, 0.9, 0.42],
  ['meio', { expressao: 'expressivo' }, true, 0.9, 0.44],
  ['apoio', { expressao: 'expressivo' }, true, 0.9, 0.23],
  ['apoio', { expressao: 'disciplinado' }, true, 0.9, 0.336],
  ['laterais', { expressao: 'disciplinado' }, true, 0.9, 0.12],
  ['laterais', { bloco: 'alto' }, false, 0.66, 0.3],
])('%s with the style %o, attacking %s', (attack, style, attacking, hx, hy) => {
  const m = planned({
    withBall: { 'AZU-2': { hx: 0.9, hy: 0.3, zone: null } },
    withoutBall: { 'AZU-2': { hx: 0.5, hy: 0.3, zone: null } },
    instructions: { 'AZU-2': { attack, defense: 'adiantar', markTarget: null } },
    preferences: { style },
  });
  const home = homeOf(m, man(m, 'AZU-2'), attacking);
  expect(home.hx).toBeCloseTo(hx);
  expect(home.hy).toBeCloseTo(hy);
});

test('a reduced format has zones of its own, and its keeper none', () => {
  const zones = { 'AZU-1': 'A1', 'AZU-2': 'A1', 'AZU-3': '__proto__' };
  const m = planned({ preferences: { fasePos: { dice: { 3: { attack: zones } } } } });
  const home = (id: string) => homeOf(m, man(m, id), true).zoned;
  expect(home('AZU-2')).toBe(false);
  m.phase = 'dice';
  m.format.n = 3;
  expect([home('AZU-1'), home('AZU-2'), home('AZU-3')]).toEqual([false, true, false]);
  man(m, 'AZU-2').keeper = true;
  expect(homeOf(m, man(m, 'AZU-2'), true)).toEqual({ hx: 0.035, hy: 0.5, zoned: false });
});

describe('marking', () => {
  /** The rivals' backs 2 and 3, midfielders 4 and 5, forwards 6 and 7. */
  function rivals(): Match {
    const m = liveMatch();
    const places = { 2: [40, 12], 3: [40, 20], 4: [28, 16], 5: [30, 4], 6: [12, 15], 7: [14, 30] };
    for (const [n, [x, y]] of Object.entries(places)) Object.assign(man(m, `RUB-${n}`), { x, y });
    man(m, 'RUB-2').attrs = null;
    man(m, 'RUB-2').skill = 0.9;
    return m;
  }
  test.each([
    ['nove', 'RUB-6'],
    ['ponta', 'RUB-7'],
    ['meia', 'RUB-4'],
    ['criador', 'RUB-2'],
    ['RUB-5', 'RUB-5'],
    // Nobody to mark: the best of the outfielders on the pitch.
    ['RUB-1', 'RUB-2'],
    ['RUB-16', 'RUB-2'],
    ['AZU-3', 'RUB-2'],
    ['toString', 'RUB-2'],
    [null, 'RUB-2'],
  ])('told to mark %s he follows %s', (target, found) => {
    const m = rivals();
    const marker = man(m, 'AZU-2');
    marker.y = 20;
    expect(markTarget(m, marker)).toBeNull();
    marker.instr = { attack: null, defense: 'marcar', markTarget: target };
    expect(markTarget(m, marker)?.id).toBe(found);
  });
});
