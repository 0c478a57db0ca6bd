import { expect, test } from 'vitest';
import { carried, type Role, rival, rivalKeeper } from '../play/branch.fixture.ts';
import { active } from '../state/index.ts';
import { passeLivre } from './lane.ts';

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
