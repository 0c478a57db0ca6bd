import { describe, expect, test } from 'vitest';
import { liveMatch, testMatch, testTeam } from '../match.fixture.ts';
import {
  active,
  type EngineTacticsSpec,
  type Match,
  type Sanction,
  type Side,
} from '../state/index.ts';
import { defaultIds, setFormat } from './formats.ts';

const man = (m: Match, id: string) => m.byId.get(id)!;
/** The first side's numbers; a minus marks who keeps goal. */
const lineUp = (m: Match): number[] =>
  active(m, 0).map((p) => Number(p.id.slice(4)) * (p.keeper ? -1 : 1));
const azu = (...numbers: number[]) => numbers.map((n) => `AZU-${n}`);

test('the staggered start follows the order of coming on', () => {
  const m = testMatch();
  const course = [3, 5, 7].map((n) => {
    setFormat(m, n, true);
    return [m.format.label, lineUp(m)];
  });
  expect(course).toEqual([
    ['3×3', [-1, 2, 3]],
    ['5×5', [-1, 2, 3, 4, 5]],
    ['7×7', [-1, 2, 3, 4, 5, 6, 7]],
  ]);
  // Whoever came on did so opposite the benches, beside those who already stood there.
  expect(man(m, 'AZU-3')).toMatchObject({ x: 23, y: 31.25, cool: 0.25 });
  expect(man(m, 'AZU-4')).toMatchObject({ x: 23, y: 30.65 });
  expect(man(m, 'AZU-2')).toMatchObject({ x: 1.05, y: 17.5 });
});

test.each<[string, (m: Match) => void, number[]]>([
  ['a keeper is sent off', (m) => (man(m, 'AZU-1').sentOff = true), [2, 3, 4, 5, 6, 7, -8]],
  [
    'no keeper is left: the best defender',
    (m) => {
      man(m, 'AZU-1').lesionado = true;
      man(m, 'AZU-8').apto = false;
      man(m, 'AZU-5').attrs!.desarme = 1;
    },
    [2, 3, 4, -5, 6, 7],
  ],
  [
    'a suspension is served: one short, even in a small format',
    (m) => {
      man(m, 'AZU-2').suspendedUntil = 900;
      m.sanctions = [{ team: 0, applied: true, resolved: false } as Sanction];
    },
    [-1, 3, 4, 5, 6, 7],
  ],
])('the line-up when %s', (_, change, expected) => {
  const m = liveMatch();
  change(m);
  setFormat(m, 7, true);
  expect(lineUp(m)).toEqual(expected);
  if (expected.length === 6 && m.sanctions.length > 0) {
    setFormat(m, 4, true);
    expect(lineUp(m)).toEqual([-1, 3, 4]);
  }
});

test('a reduced format starts with both keepers, each for the last of the chosen', () => {
  const m = liveMatch();
  m.events = [];
  setFormat(m, 3, false, [azu(6, 7, 12), ['RUB-8', 'RUB-2', 'RUB-1']]);
  expect(lineUp(m)).toEqual([-1, 6, 7]);
  expect(m.reducedPool).toEqual([azu(6, 7, 12), ['RUB-2']]);
  // Of two chosen keepers the usual one keeps goal.
  expect(active(m, 1).map((p) => [p.id, p.keeper])).toEqual([
    ['RUB-1', true],
    ['RUB-2', false],
    ['RUB-8', false],
  ]);
  expect(m.events).toMatchObject([{ kind: 'gk-swap', team: 0, keeper: true, possession: null }]);
});

test('a keeper who has the ball keeps it through a change of format', () => {
  const m = liveMatch();
  setFormat(m, 2, true, [azu(1, 7), ['RUB-1', 'RUB-7']]);
  Object.assign(man(m, 'AZU-1'), { x: 6, y: 14 });
  m.ball.owner = 'AZU-1';
  setFormat(m, 2, false, [azu(7, 6), ['RUB-7', 'RUB-6']]);
  expect(lineUp(m)).toEqual([-1, 7]);
  expect(m.ball.owner).toBe('AZU-1');
  expect(man(m, 'AZU-1').x).toBe(6);
});

test('a keeper who replaced a booked one stays, until seven a side are back', () => {
  const m = liveMatch();
  setFormat(m, 5, false);
  man(m, 'AZU-1').active = false;
  Object.assign(man(m, 'AZU-8'), { active: true, keeper: true });
  setFormat(m, 4, false, [azu(2, 3, 4, 5), ['RUB-2', 'RUB-3', 'RUB-4', 'RUB-5']]);
  expect(lineUp(m)).toEqual([2, 3, 4, -8]);
  setFormat(m, 7, true);
  expect(lineUp(m)).toEqual([-1, 2, 3, 4, 5, 6, 7]);
});

test('a person whose athlete goes off gets the one nearest the ball', () => {
  const m = liveMatch({ mode: 'play' });
  m.control = 'AZU-7';
  Object.assign(m.ball, { x: 23, y: 31, owner: 'AZU-7' });
  setFormat(m, 3, true);
  expect(m.control).toBe('AZU-3');
  expect(m.ball.owner).toBeNull();
  m.control = 'AZU-3';
  setFormat(m, 5, true);
  expect(m.control).toBe('AZU-3');
});

describe('proposed athletes', () => {
  const tactics: EngineTacticsSpec = {
    version: 2,
    preferences: {
      matchball: { attack: azu(16, 1, 15, 15), defense: azu(9) },
      dice: { attack: azu(14), defense: [] },
      formats: { dice: { 1: { attack: azu(13), defense: azu(12) } } },
    },
  };
  const start = (score: [number, number]): Match => {
    const m = liveMatch({ teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] });
    m.score = score;
    man(m, 'AZU-2').lesionado = true;
    return m;
  };
  test.each<[string, [number, number], number, boolean, 'dice' | 'matchball', number[]]>([
    ['behind: attackers first', [0, 1], 5, false, 'matchball', [16, 15, 3, 4, 5]],
    ['ahead: defenders first', [1, 0], 5, false, 'matchball', [9, 3, 4, 5, 6]],
    ['an empty list empties nothing', [1, 0], 2, false, 'dice', [14, 3]],
    ['a pack decides alone, by possession', [1, 0], 2, true, 'dice', [1, 13]],
  ])('%s', (_, score, n, gk, kind, expected) => {
    expect(defaultIds(start(score), 0, n, gk, kind)).toEqual(azu(...expected));
  });

  test('a selection is completed from the bench, a change of phase is not', () => {
    const m = start([0, 0]);
    for (const id of azu(3, 4, 5)) man(m, id).sentOff = true;
    const side: Side = 0;
    expect(defaultIds(m, side, 7, true)).toEqual(azu(1, 6, 7));
    expect(defaultIds(m, side, 5, false, 'dice')).toEqual(azu(14, 6, 7, 9, 10));
  });
});
