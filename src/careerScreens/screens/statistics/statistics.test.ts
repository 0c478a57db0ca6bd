import { expect, test } from 'vitest';
import type { CareerTotals } from '#carreira';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import type { CategoryId } from './categories.ts';
import { ranked } from './statistics.ts';

/** The user's first keeper and first forward, with these numbers of the season. */
function listed(id: CategoryId, totals: Partial<CareerTotals>, notas: number[] = []): string {
  const c = makeCareer();
  const own = Object.values(c.ath).filter(({ club }) => club === c.user);
  for (const pos of ['GOL', 'ATA']) {
    const one = own.find((athlete) => athlete.pos === pos)!;
    Object.assign(one.s, { j: 4 }, totals);
    one.notas = notas;
  }
  return ranked(c, id, true)
    .map(([, { pos }]) => pos)
    .join(' ');
}

test.each<[CategoryId, Partial<CareerTotals>, number[], string]>([
  ['gols', { g: 1 }, [], 'GOL ATA'],
  ['gols', { g: 1, j: 0 }, [], ''],
  ['goleiros', { def: 3 }, [], 'GOL'],
  ['goleiros', { gs: 3 }, [], ''],
  ['passes', { pt: 9, pc: 9 }, [], ''],
  ['passes', { pt: 10, pc: 1 }, [], 'GOL ATA'],
  ['forma', {}, [7, 8], ''],
  ['forma', {}, [7, 8, 9], 'GOL ATA'],
  ['media', { nn: 2, ns: 16 }, [], ''],
  ['media', { nn: 3, ns: 24 }, [], 'GOL ATA'],
  ['cartoes', { vm: 1 }, [], 'GOL ATA'],
])('%s with %o and the ratings %o lists "%s"', (id, totals, notas, list) => {
  expect(listed(id, totals, notas)).toBe(list);
});

test('a red card weighs as much as three yellow ones', () => {
  const c = makeCareer();
  const [one, other] = Object.entries(c.ath).filter(([, { club }]) => club !== null);
  Object.assign(one![1].s, { j: 1, am: 2 });
  Object.assign(other![1].s, { j: 1, vm: 1 });
  expect(ranked(c, 'cartoes', false).map(([nome]) => nome)).toEqual([other![0], one![0]]);
});
