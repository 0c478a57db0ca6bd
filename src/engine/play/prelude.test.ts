import { expect, test } from 'vitest';
import type { AssistMode } from '../state/index.ts';
import { looseBall, scene, steered, who } from './testScene.ts';

test('fitter athletes recover sooner, but lie on the ground as long', () => {
  const m = scene({ 'AZU-1': [1, 16] });
  const keeper = Object.assign(who(m, 'AZU-1'), { cool: 0.5, tackle: 0.001, down: 0.5 });
  const after = (cond0: number) => {
    Object.assign(keeper, { cool: 0.5, down: 0.5, cond0 });
    steered(m, 'AZU-1', () => {});
    return { cool: keeper.cool, down: keeper.down };
  };
  m.preparoLigado = true;
  const fit = after(1);
  const tired = after(0.2);
  expect(fit.cool).toBeLessThan(tired.cool);
  expect(fit.down).toBe(tired.down);
  expect(keeper.tackle).toBe(0);
});

test.each<[AssistMode, 'carries' | 'winds up' | 'passed', waits: boolean, manual: boolean]>([
  ['semi', 'carries', false, true],
  ['semi', 'winds up', true, false],
  ['semi', 'passed', false, false],
  ['manual', 'winds up', false, true],
  ['manual', 'passed', false, true],
])(
  'with "%s" passes, when the mate %s the person’s athlete waits: %s',
  (pass, mate, waits, manual) => {
    const m = scene({ 'AZU-7': [25, 16], 'AZU-6': [30, 16] }, { mode: 'play', userTeam: 0 });
    m.control = 'AZU-6';
    m.assist = { pass, shot: 'semi' };
    if (mate === 'winds up') {
      who(m, 'AZU-7').kickQueue = {
        x: 30,
        y: 16,
        speed: 14,
        shot: false,
        until: 9,
        receiver: 'AZU-6',
      };
    }
    if (mate === 'passed') {
      looseBall(m, 27, 16, 1);
      m.passPlan = { to: 'AZU-6' } as typeof m.passPlan;
    }
    expect(steered(m, 'AZU-6', () => {})).toMatchObject({ pendingPass: waits, manual });
  },
);
