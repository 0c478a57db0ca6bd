import { expect, test } from 'vitest';
import { testMatch } from '../match.fixture.ts';
import type { Match, PlayerRecord } from '../state/index.ts';
import { shootoutDuel } from './shootoutDuel.ts';

/** A shootout attempt with the taker and the keeper where we want them. */
function duel(taker: [number, number], keeper: [number, number] | null): [Match, PlayerRecord] {
  const m = testMatch({ scenario: 'shootout' });
  m.stage = 'shootout-live';
  const p = m.byId.get(m.shootout!.taker!)!;
  const goalkeeper = m.players.find((q) => q.active && q !== p)!;
  [p.x, p.y] = taker;
  [m.ball.x, m.ball.y] = taker;
  if (keeper) [goalkeeper.x, goalkeeper.y] = keeper;
  else goalkeeper.active = false;
  return [m, p];
}

test.each([
  ['far out he carries the ball to the open post', [30, 16], [44, 14], 'carry', 50, 17.2],
  ['a keeper who comes is rounded', [38, 16], [41, 15.5], 'round', 48.8, 18.9],
  ['on the side with more room', [38, 17], [41, 16.5], 'round', 48.8, 13.1],
  ['a keeper on his line is not', [46, 16], [49, 15], 'carry', 50, 17.2],
  ['past the keeper he shoots', [45, 16], [42, 16], 'shoot'],
  ['an empty goal he shoots at from his range', [37.1, 16], null, 'shoot'],
] as const)('%s', (_, taker, keeper, action, tx?: number, ty?: number) => {
  const [m, p] = duel([...taker], keeper && [...keeper]);
  const draws = m.rng.calls;
  const move = shootoutDuel(m, p);
  expect(move?.action).toBe(action);
  if (move && 'tx' in move) {
    expect(move.tx).toBeCloseTo(tx!);
    expect(move.ty).toBeCloseTo(ty!);
  }
  expect(m.rng.calls).toBe(draws);
});

test('at an open corner the better taker shoots more often', () => {
  const shots = (ability: number) => {
    const [m, p] = duel([40, 16], [48, 14]);
    p.attrs!.shootout = ability;
    let count = 0;
    for (let i = 0; i < 2000; i++) if (shootoutDuel(m, p)?.action === 'shoot') count++;
    return count / 2000;
  };
  expect(shots(0)).toBeCloseTo(0.33, 1);
  expect(shots(1)).toBeCloseTo(0.77, 1);
});

test('it is no business of anybody without the ball or outside a live attempt', () => {
  const [m, p] = duel([45, 16], [42, 16]);
  const other = m.players.find((q) => q.active && q !== p)!;
  expect(shootoutDuel(m, other)).toBeNull();
  m.stage = 'shootout-result';
  expect(shootoutDuel(m, p)).toBeNull();
});
