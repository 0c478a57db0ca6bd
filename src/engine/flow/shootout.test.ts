/*
 * Plays whole shootouts from strings of results and checks the line-up, the winner, the order of
 * takers and late or repeated outcomes. The helper resolves an attempt and sets up the next one
 * until shootoutWinner names a side, so the tests run without simulating any movement.
 */
import { describe, expect, test } from 'vitest';
import { testMatch } from '../match.fixture.ts';
import { active, type Match, type Side } from '../state/index.ts';
import { nextShootoutAttempt, resolveShootout, shootoutWinner } from './shootout.ts';

const shootout = (): Match => testMatch({ scenario: 'shootout' });

/** Plays attempts by their results: "o" goes in, "x" doesn't. */
function play(m: Match, results: string): void {
  for (const result of results) {
    // Set by hand, because resolveShootout ignores any other stage.
    m.stage = 'shootout-live';
    resolveShootout(m, result === 'o');
    // After a win no new attempt is set up, so further results would count for the same side; a
    // winner belongs at the end of a string.
    if (shootoutWinner(m) === null) nextShootoutAttempt(m);
  }
}

test('one taker with the ball at the centre, one keeper at the edge of his area', () => {
  const m = shootout();
  for (const attempt of [1, 2, 3]) {
    const { team, taker } = m.shootout!;
    const keeper = team === 0 ? 'RUB-1' : 'AZU-1';
    expect(
      active(m)
        .map((p) => p.id)
        .sort(),
    ).toEqual([taker, keeper].sort());
    // Whichever side attacks, the taker starts at the centre facing right, with the ball 1 m ahead
    // of him.
    expect(m.byId.get(taker!)).toMatchObject({ x: 25, y: 16, fx: 1, keeper: false, cool: 0 });
    expect(m.byId.get(keeper)).toMatchObject({ x: 37.4, y: 16, fx: -1, keeper: true });
    expect(m.ball).toMatchObject({ x: 26, y: 16, z: 0, owner: taker, shot: false });
    expect(m.shootout!.history).toHaveLength(attempt - 1);
    play(m, 'x');
  }
});

describe('the winner', () => {
  // Results alternate between the sides, the starter first. After "oxoxo" it is 3 : 0 and the
  // second side has three attempts left, so it may still level; after one more miss only two are
  // left and 3 > 0 + 2 decides.
  test.each([
    ['oxoxo', null],
    ['oxoxox', 'first'],
    ['xoxoxo', 'second'],
    // 4 : 3 after the first side's fifth: the other side may still level.
    ['ooooooxxo', null],
    ['ooooooxxox', 'first'],
    ['ooooooxxoo', null],
    // Sudden death is decided only by an equal number of attempts.
    ['oooooooooo' + 'o', null],
    ['oooooooooo' + 'ox', 'first'],
    ['oooooooooo' + 'oo' + 'xo', 'second'],
  ])('of %s is %s', (results, winner) => {
    const m = shootout();
    // The starting side is drawn at random, so the winner is named by order and not by number.
    const { first } = m.shootout!;
    play(m, results);
    const sides: Record<string, Side> = { first, second: first === 0 ? 1 : 0 };
    expect(shootoutWinner(m)).toBe(winner === null ? null : sides[winner]);
    expect(m.shootout!.history).toHaveLength(results.length);
  });
});

// Five regular attempts go through the order, repeating a short one; the keeper, number 1, takes
// the sixth, and then the order begins again. An empty order leaves every attempt to the keeper.
test.each([
  [['2', '3', '4', '5', '6'], '23456' + '1' + '234'],
  [['5', '3'], '53535' + '1' + '535'],
  [[], '11111' + '1' + '111'],
])('takers of the order %j', (order, expected) => {
  const m = shootout();
  const team = m.shootout!.nextTeam;
  const abbr = m.teams[team].abbr;
  m.shootout!.orders[team] = order.map((number) => `${abbr}-${number}`);
  // The first attempt was set up with the default order, so it is set up again with the new one.
  nextShootoutAttempt(m);
  // Pairs of goals keep the score level. Eight rounds finish eight attempts a side, and the last
  // call sets up this side's ninth.
  play(m, 'oo'.repeat(expected.length - 1));
  const takers = m.events.flatMap((e) =>
    e.kind === 'shootout-attempt' && e.team === team ? [e.player] : [],
  );
  // Counting from the end leaves out the attempt recorded under the default order.
  expect(takers.slice(-expected.length)).toEqual([...expected].map((n) => `${abbr}-${n}`));
});

test('whoever was booked last runs through no attempt', () => {
  const m = shootout();
  const booked = m.byId.get('AZU-6')!;
  Object.assign(booked, { active: false, transit: 'out', fieldSub: true });
  nextShootoutAttempt(m);
  expect(booked.transit).toBeNull();
});

test('a second outcome of one attempt is ignored', () => {
  const m = shootout();
  m.stage = 'shootout-live';
  resolveShootout(m, false);
  // The first outcome has already moved the stage to 'shootout-result', so this goal adds neither
  // score nor history.
  resolveShootout(m, true);
  expect(m.shootout!.history).toHaveLength(1);
  expect(m.shootout!.score).toEqual([0, 0]);
});
