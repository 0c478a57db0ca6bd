import { expect, test } from 'vitest';
import { active } from '../state/index.ts';
import { leituraOfensiva, passeLivre } from './attackReading.ts';
import { carried, type Role, rival, rivalKeeper } from './branch.fixture.ts';

test.each<[string, Role, free: boolean]>([
  ['an opponent in the lane', rival(25, 16.9), false],
  ['one beside it', rival(25, 17), true],
  ['one at the passer', rival(20.6, 16), true],
  ['one behind the receiver', rival(30, 16), true],
  ['a keeper', rivalKeeper(25, 16), true],
  ['a mate', { x: 25, y: 16 }, true],
])('%s leaves the lane of a pass free: %s', (_, other, free) => {
  const { m, carrier, others } = carried({ x: 20, y: 16 }, { x: 30, y: 16 }, other);
  expect(passeLivre(carrier, others[0]!, active(m))).toBe(free);
  expect(passeLivre(carrier, carrier, active(m))).toBe(false);
});

test.each<[string, Role, oneVsOne: boolean, livre: boolean]>([
  ['nobody but the keeper', rivalKeeper(49, 16), true, true],
  ['a defender on the way to goal', rival(45, 16), false, true],
  ['one just ahead, beside the way', rival(40, 13.6), true, false],
  ['one already passed', rival(37, 16), true, true],
])('against %s', (_, other, oneVsOne, livre) => {
  const { m, carrier } = carried({ x: 38, y: 16 }, other);
  expect(leituraOfensiva(m, carrier, active(m))).toMatchObject({ zona: true, oneVsOne, livre });
});
