/*
 * Runs one whole step of `physics` per scene and looks at what it leaves behind: positions, events
 * and intents. The scenes cover a tackle at its contact, a ball with no athlete near it and a pass
 * between two mates.
 */
import { expect, test } from 'vitest';
import { randomSource } from '#common';
import { PARAMS } from '../state/index.ts';
import { carried, rival } from './branch.fixture.ts';
import { physics } from './physics.ts';
import { happened, stage } from './stage.fixture.ts';

/** A tackle in its last moment before the contact. */
function tackled(seed: number) {
  // With 0.139 s elapsed and contact at 0.14, a single step takes the tackle across its contact.
  const { m, carrier, others } = carried({ x: 25, y: 16, vx: 3 }, rival(25.8, 16, { vx: -3 }));
  m.rng = randomSource(seed);
  m.ball.x = 25.4;
  others[0]!.action = {
    id: 'tackle',
    kind: 'tackle',
    style: 'standing',
    side: 1,
    opponent: carrier.id,
    approachSpeed: 0,
    targetX: 25.8,
    targetY: 16,
    elapsed: 0.139,
    duration: 0.5,
    contact: 0.14,
    contacted: false,
  };
  physics(m, PARAMS.STEP);
  return { m, carrier };
}

test('a foul stops everybody where he is; a fair tackle does not', () => {
  const outcomes = Array.from({ length: 40 }, (_, seed) => {
    const { m, carrier } = tackled(seed);
    return `${happened(m).includes('foul') ? 'foul' : 'fair'}, ${carrier.x === 25 ? 'stood' : 'ran'}`;
  });
  // The seed decides the outcome. Exactly these two pairs must turn up, so a run of fair tackles
  // alone would fail as well.
  expect(new Set(outcomes)).toEqual(new Set(['foul, stood', 'fair, ran']));
});

test('the ball rolls on with nobody on the pitch', () => {
  const { m } = stage({ x: 25, y: 16, vx: 6 });
  physics(m, PARAMS.STEP);
  expect(m.ball.x).toBeGreaterThan(25);
});

test('a pass in flight does not turn its side into defenders', () => {
  const { m, others } = carried({ x: 25, y: 16 }, { x: 10, y: 6 }, rival(45, 6), rival(30, 25));
  // Without an owner, the side in possession follows from who touched the ball last.
  m.ball.owner = null;
  Object.assign(m.ball, { x: 27, vx: 12 });
  physics(m, PARAMS.STEP);
  expect(others[0]!.intent).toBe('APOIO');
  expect(others.slice(1).map((p) => p.intent)).toContain('VAI NA BOLA');
});
