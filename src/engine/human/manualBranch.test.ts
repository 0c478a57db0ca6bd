import { expect, test } from 'vitest';
import { rival, steered } from '../play/branch.fixture.ts';
import { PARAMS } from '../state/index.ts';
import { setInput } from './input.ts';
import { manualBranch } from './manualBranch.ts';
import { played } from './played.fixture.ts';
import { submit } from './submit.ts';

function play(x = 0, y = 0) {
  const { m, carrier } = played({ x: 25, y: 16 }, rival(28, 14));
  setInput(m, { x, y });
  return { m, carrier, steer: () => steered(m, carrier, manualBranch) };
}

test('he runs where the stick points and stands while it rests', () => {
  const { carrier, steer } = play(0, -0.5);
  expect(steer()).toMatchObject({ x: 25, y: 9.75 });
  expect(carrier).toMatchObject({ wantX: 0, wantY: -1 });
  expect(play().steer()).toMatchObject({ speed: 0 });
});

test('a burst carries him on without the stick', () => {
  const { m, carrier, steer } = play();
  submit(m, { kind: 'dribble' });
  expect(steer()).toMatchObject({ x: 31.25, y: 16, speed: PARAMS.DASH });
  expect(carrier.stats.dribles).toBe(1);
});

test('a feint goes one way, leaves the other in a burst, and ends', () => {
  const { m, carrier, steer } = play();
  // The rival stands at smaller y, so he leaves towards larger y.
  const feint = submit(m, { kind: 'skill', payload: { move: 'feint' } });
  expect(feint).toEqual({ accepted: true, move: 'feint', side: 1 });
  const again = submit(m, { kind: 'skill', payload: { move: 'cut' } });
  expect(again).toMatchObject({ reason: 'cooldown' });

  const fake = steer();
  expect(fake.y).toBeLessThan(16);
  expect(fake.speed).toBeCloseTo(PARAMS.RUN * 0.6);
  m.elapsed += PARAMS.SKILL_FEINT_FAKE;
  expect(steer()).toMatchObject({ speed: PARAMS.DASH });
  expect(carrier.wantY).toBeGreaterThan(0.6);
  m.elapsed += PARAMS.SKILL_FEINT_TIME;
  steer();
  expect(carrier.gesture).toBeNull();
});

test('he follows a ball that ran from his feet, whatever the stick says', () => {
  const { m, steer } = play(-1, 0);
  Object.assign(m.ball, { x: 26.5, vx: 5 });
  expect(steer()).toMatchObject({ x: 27.5, y: 16 });
});

test('while he charges a shot he runs slower, also in a burst', () => {
  for (const burst of [false, true]) {
    const { m, steer } = play(1, 0);
    if (burst) submit(m, { kind: 'dribble' });
    const { speed } = steer();
    setInput(m, { x: 1, y: 0, charge: true });
    expect(steer().speed).toBeCloseTo(speed * 0.85);
  }
});
