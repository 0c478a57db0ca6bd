/*
 * Runs the carrier's branch for a single step on a staged pitch and checks what comes of it: the
 * kick begun, the reason for a shot, the intent or the speed. Positions and timers are set so that
 * one condition at a time tips the choice.
 */
import { expect, test } from 'vitest';
import { carried, type Role, rival, rivalKeeper, steered } from './branch.fixture.ts';
import { carrierBranch } from './carrier.ts';

/** What a carrier decides, with his back to goal unless his role turns him. */
function decision(role: Role, ...others: Role[]) {
  // With think at 0 he decides in this very step, and tackle above 0 makes burstPast return before
  // it starts a dash. A role may override both.
  const { m, carrier } = carried({ fx: -1, think: 0, tackle: 1, ...role }, ...others);
  steered(m, carrier, carrierBranch);
  return carrier;
}

test('he shoots at a goal that lies open, however briefly he has had the ball', () => {
  const p = decision({ x: 39, y: 20 });
  expect(p.portaChute).toBe('obrigatoria');
  expect(p.action?.kind).toBe('shoot');
});

/**
 * A keeper more than 3 m off the goal's centre line counts as beaten: 16 - 11.5 = 4.5 does, while
 * 16 - 13.2 = 2.8 for IN_GOAL does not.
 */
const ROUNDED = rivalKeeper(48, 11.5);
const IN_GOAL = rivalKeeper(47, 13.2);
const IN_LANE = rival(43.7, 18.2);

test.each<[string, 'pass' | 'shoot', Role[]]>([
  ['through a closed lane when the goal is clearly open', 'pass', [ROUNDED, IN_LANE]],
  ['through a free lane when the chance is only good', 'pass', [IN_GOAL]],
  ['not through a closed one then', 'shoot', [IN_GOAL, IN_LANE]],
])('he serves a better placed mate %s', (_, kick, opponents) => {
  const carrier = { x: 41.5, y: 16, fx: 0.3, fy: -0.95, carry: 0.2 };
  const p = decision(carrier, { x: 46, y: 19.5 }, ...opponents);
  expect(p.action?.kind).toBe(kick);
});

test('a pivot serves a mate whose chance is only a little better', () => {
  const serves = (attack: string | null) => {
    const instr = { attack, defense: null, markTarget: null };
    const p = decision({ x: 41.5, y: 16, instr }, { x: 42.6, y: 16.3 }, ROUNDED);
    return p.action?.kind === 'pass';
  };
  expect([serves(null), serves('pivo')]).toEqual([false, true]);
});

test('under pressure he passes, but keeps a ball near goal that the mate could do less with', () => {
  // The rival is about 3.2 m away in each case. A carry of 0.5 s is too short for isHarried; at x
  // = 39 he is in the zone, where the mate's chance must also beat his own.
  const intent = (x: number, carry: number) =>
    decision({ x, y: 20, carry }, { x: x - 8, y: 20 }, rival(x + 3, 19), rivalKeeper(49, 16))
      .intent;
  expect(intent(25, 1)).toBe('PASSE: PRESSÃO');
  expect(intent(39, 1)).toBe('INSISTE');
  expect(intent(25, 0.5)).toBe('CONDUZ');
});

test('a ball in the air comes before speed', () => {
  const { m, carrier } = carried({ x: 25, y: 16, dash: 0.2 });
  // The dash sets a high speed first; settleBall then clears it and caps the speed at 3, so the
  // order of the two matters.
  m.ball.z = 0.6;
  expect(steered(m, carrier, carrierBranch).speed).toBe(3);
  expect(carrier.dash).toBe(0);
});

// Time runs out above 3.55 s. At y = 27 he is 11 m off the centre line, beyond the 10.6 m within
// which such a shot is taken.
test.each([
  [3.5, 16, false],
  [3.6, 16, true],
  [3.6, 27, false],
])(
  '%d s into a shootout attempt, at y = %d, he shoots for want of time: %s',
  (elapsed, y, shoots) => {
    const { m, carrier } = carried({ x: 30, y, think: 0 }, rivalKeeper(37, 16));
    m.phase = 'shootout';
    m.stage = 'shootout-live';
    m.shootout = {
      first: 0,
      nextTeam: 0,
      score: [0, 0],
      taken: [0, 0],
      history: [],
      orders: [[], []],
      team: 0,
      taker: carrier.id,
      elapsed,
      touchedKeeper: false,
    };
    steered(m, carrier, carrierBranch);
    expect(m.ball.owner === null).toBe(shoots);
  },
);
