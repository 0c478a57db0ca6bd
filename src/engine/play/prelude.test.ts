/*
 * Checks what an athlete's timers and control flags look like after one steered step: which timers
 * depend on fitness, and when the person at the controls has to wait for a mate's pass or loses
 * the athlete to the computer.
 */
import { expect, test } from 'vitest';
import type { AssistMode } from '../state/index.ts';
import { carried, looseBall, steered } from './branch.fixture.ts';

/**
 * Gives no orders, so the flags and timers read afterwards are not the work of a branch.
 */
const standing = () => {};

test('fitter athletes recover sooner, but lie on the ground as long', () => {
  const { m, carrier: keeper } = carried({ x: 1, y: 16, keeper: true });
  m.preparoLigado = true;
  const after = (cond0: number) => {
    Object.assign(keeper, { cool: 0.5, tackle: 0.001, down: 0.5, cond0 });
    steered(m, keeper, standing);
    return { cool: keeper.cool, tackle: keeper.tackle, down: keeper.down };
  };
  const fit = after(1);
  const tired = after(0.2);
  expect(fit.cool).toBeLessThan(tired.cool);
  // The tiny `tackle` time runs out and stops at 0 instead of going negative; `down` follows the
  // clock, so fitness leaves it equal.
  expect(fit).toMatchObject({ tackle: 0, down: tired.down });
});

// After a pass with "semi" both flags are false: the wait is over, but the computer brings the
// receiver to the ball.
test.each<[AssistMode, 'carries' | 'winds up' | 'has passed', waits: boolean, manual: boolean]>([
  ['semi', 'carries', false, true],
  ['semi', 'winds up', true, false],
  ['semi', 'has passed', false, false],
  ['manual', 'winds up', false, true],
  ['manual', 'has passed', false, true],
])(
  'with assist "%s", when a mate %s, the person waits: %s, moves: %s',
  (pass, mate, waits, moves) => {
    const { m, carrier, others } = carried({ x: 25, y: 16 }, { x: 30, y: 16 });
    const own = others[0]!;
    Object.assign(m, { userTeam: 0, control: own.id, assist: { pass, shot: 'semi' } });
    if (mate === 'winds up') {
      carrier.kickQueue = { x: 30, y: 16, speed: 14, shot: false, until: 9, receiver: own.id };
    } else if (mate === 'has passed') {
      // The plan counts for the receiver only while nobody owns the ball.
      looseBall(m, 27, 16, 0);
      m.passPlan = { to: own.id } as typeof m.passPlan;
    }
    expect(steered(m, own, standing)).toMatchObject({ pendingPass: waits, manual: moves });
  },
);
