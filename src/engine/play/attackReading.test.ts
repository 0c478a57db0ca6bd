/*
 * Checks how the reading of the way to goal changes with one opponent, for a carrier 12 m from the
 * goal line at x = 50.
 */
import { expect, test } from 'vitest';
import { active } from '../state/index.ts';
import { leituraOfensiva } from './attackReading.ts';
import { carried, type Role, rival, rivalKeeper } from './branch.fixture.ts';

test.each<[string, Role, oneVsOne: boolean, livre: boolean]>([
  ['nobody but the keeper', rivalKeeper(49, 16), true, true],
  ['a defender on the way to goal', rival(45, 16), false, true],
  ['one just ahead, beside the way', rival(40, 13.6), true, false],
  ['one already passed', rival(37, 16), true, true],
])('against %s', (_, other, oneVsOne, livre) => {
  // The passed rival gives ahead = 37 - 38 = -1, below -0.5, so he leaves livre true.
  const { m, carrier } = carried({ x: 38, y: 16 }, other);
  expect(leituraOfensiva(m, carrier, active(m))).toMatchObject({ zona: true, oneVsOne, livre });
});
