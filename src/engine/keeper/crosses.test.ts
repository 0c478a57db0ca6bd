import { expect, test } from 'vitest';
import { rivalKeeper } from '../play/branch.fixture.ts';
import { happened, stage } from '../play/stage.fixture.ts';
import type { KeeperState } from '../state/index.ts';
import { step } from '../step.ts';

/** A cross from the wing that drops so far from the goal line, in front of its middle. */
function cross(depth: number, attacker: [x: number, y: number]) {
  const { m, men } = stage(
    { x: 50 - depth, y: 30, z: 0.1, vy: -11, vz: 7.2 },
    rivalKeeper(49, 16),
    { x: attacker[0], y: attacker[1] },
    { x: 50 - depth, y: 30.4, cool: 1 },
  );
  m.ball.last = men[2]!.id;
  return { m, keeper: men[0]! };
}

test('he comes for a cross and catches it in the air', () => {
  const { m, keeper } = cross(4, [30, 16]);
  while (!m.ball.owner && m.elapsed < 10) step(m);
  expect(happened(m)).toContain('keeper-claim');
  expect(m.ball.owner).toBe(keeper.id);
  expect(keeper.holding).toBe(true);
});

test.each([
  ['with nobody near it', 6, 30, true],
  ['unless an attacker is clearly first', 6, 44, false],
  ['and always right before his goal', 4, 46, true],
])('he comes %s', (_, depth, attacker, comes) => {
  const { m, keeper } = cross(depth, [attacker, 22]);
  const states = new Set<KeeperState | null>();
  for (let i = 0; i < 60; i++) {
    step(m);
    states.add(keeper.gkState);
  }
  expect(states.has('CLAIM')).toBe(comes);
});
