/*
 * Checks where athletes without the ball are sent, and how fast. A fixture sets up a carrier and
 * the others, `steered` runs one branch for one man, and the tests read the returned target or the
 * flags left on him. Passing a `primary` or `support` claim decides whether he counts as first or
 * second man to the ball; without one, only his order or his side's style can make him press.
 */
import { expect, test } from 'vitest';
import type { TeamStyle } from '../state/index.ts';
import { carried, looseBall, rival, steered } from './branch.fixture.ts';
import { defendBranch, supportBranch } from './offBall.ts';

const ordered = (defense: string | null) => ({
  instr: { attack: null, defense, markTarget: null },
});

/** A carrier in the middle, and an opponent so far from him. */
function defended(away: number, defense: string | null = null) {
  const { m, others } = carried({ x: 25, y: 16 }, rival(25 + away, 16, ordered(defense)));
  return { m, defender: others[0]! };
}

// The limit is 20 m, or 24 m in a side whose style is to press. A man's own order outweighs the
// style, so `manter` keeps him back even at 3 m; without an order the style decides.
test.each<[order: string | null, marca: TeamStyle['marca'], away: number, presses: boolean]>([
  ['pressionar', 'padrao', 19, true],
  ['pressionar', 'padrao', 21, false],
  ['pressionar', 'pressao', 23, true],
  [null, 'pressao', 23, true],
  [null, 'padrao', 3, false],
  ['manter', 'pressao', 3, false],
])('ordered "%s" in a side with "%s" he presses from %d m: %s', (order, marca, away, presses) => {
  const { m, defender } = defended(away, order);
  m.teamSpecs[1].tactics = { version: 1, preferences: { style: { marca } } };
  steered(m, defender, defendBranch);
  expect(defender.chasing).toBe(presses);
});

test('nobody goes for a ball in a keeper’s hands', () => {
  const keeper = { x: 2, y: 16, keeper: true, holding: true };
  const { m, others } = carried(keeper, rival(4, 16, ordered('pressionar')));
  const forward = others[0]!;
  // He has both the order to press and the first claim, yet keeps his place: a ball in the hands
  // comes before either.
  expect(steered(m, forward, defendBranch, { primary: forward.id }).x).toBeGreaterThan(10);
  expect(forward.chasing).toBe(false);
});

test('a second man presses from the side, the first man straight', () => {
  const { m, defender } = defended(10, 'pressionar');
  const second = steered(m, defender, defendBranch);
  // He comes along the x axis, so the shift of 1.1 m at right angles to his run shows in y alone.
  // Its side depends on his index, hence the absolute value.
  expect([second.x, Math.abs(second.y - 16)]).toEqual([25, expect.closeTo(1.1)]);
  const first = steered(m, defender, defendBranch, { primary: defender.id });
  expect([first.x, first.y]).toEqual([25, 16]);
});

test('who protects an empty goal leaves it only as the first man to the ball', () => {
  const { m, defender } = defended(20);
  m.coverId = [null, defender.id];
  // As support he would normally cover near the ball, but guarding the goal comes first: 1.1 m in
  // front of the line at x 50. The first claim in the next line outranks even that.
  expect(steered(m, defender, defendBranch, { support: defender.id }).x).toBeCloseTo(48.9);
  expect(steered(m, defender, defendBranch, { primary: defender.id }).x).toBe(25);
});

test('a thief bursts into the carrier, then has to recover', () => {
  const { m, defender } = defended(4, 'roubar');
  steered(m, defender, defendBranch);
  expect([defender.dash, defender.tackle]).toEqual([0.15, 1]);
  // `tackle` is still above 0, so `lunge` does not start a new burst and `dash` can run down.
  steered(m, defender, defendBranch);
  expect(defender.dash).toBeLessThan(0.15);
});

test('a side of three opens up wide, ahead of the carrier', () => {
  const { m, others } = carried(
    { x: 25, y: 12 },
    { x: 20, y: 16 },
    { x: 5, y: 16 },
    { x: 5, y: 9 },
  );
  const [mate, , fourth] = others;
  // The carrier and three mates make four, so the wide position for a short-handed side must not
  // be used yet.
  expect(steered(m, mate!, supportBranch).y).not.toBe(21.9);
  fourth!.active = false;
  // Now three are left: 6.25 m ahead of the carrier at x 25, and 5.9 m beyond the middle at y 16,
  // on the side away from him.
  expect(steered(m, mate!, supportBranch)).toMatchObject({ x: 31.25, y: 21.9 });
});

test('a receiver arrives with the ball, and walks the last steps', () => {
  const { m, carrier, others } = carried({ x: 10, y: 10 }, { x: 25, y: 16 });
  const receiver = others[0]!;
  // The ball is kept far from the receiver, so that the last steps onto a nearby ball don't change
  // his target or speed.
  looseBall(m, 12, 10, 0);
  m.passPlan = {
    id: 'pass',
    from: carrier.id,
    to: receiver.id,
    team: 0,
    at: m.elapsed,
    tx: 30,
    ty: 16,
    rp: { x: 30, y: 16, z: 0, t: 2 },
    rpAt: m.elapsed,
    landing: null,
    onTime: true,
    eta: null,
  };
  // He has 5 m to go in 2 s, which is 2.5 m/s, and runs 15% faster to be there in time: 2.875 m/s,
  // above the floor of 2.4.
  expect(steered(m, receiver, supportBranch)).toMatchObject({ x: 30, speed: 1.15 * 2.5 });
  // With 0.3 m left he is inside the 0.4 m where his speed is capped at 1.2.
  receiver.x = 29.7;
  expect(steered(m, receiver, supportBranch).speed).toBe(1.2);
});
