import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { testReferee } from '../referee.fixture.ts';
import { setFormat } from '../squad/formats.ts';
import { enterPitch, entrySpot, leavePitch } from '../squad/pitch.ts';
import { active, athlete, type Match } from '../state/index.ts';
import { step } from '../step.ts';
import { card, processSanctions } from './booking.ts';

const at = (m: Match, clock: number): void => {
  m.clock = clock;
  processSanctions(m);
};
const who = (m: Match, number: number) => athlete(m, `AZU-${number}`)!;
/** Shirt numbers on the pitch, whoever keeps goal first. */
const line = (m: Match): number[] => {
  const side = active(m, 0);
  const keepers = side.filter((p) => p.keeper);
  const others = side.filter((p) => !p.keeper);
  return [...keepers, ...others].map((p) => p.number);
};

/** The dice has shown a three, and a side fields three again whoever is suspended. */
function diceOfThree(m: Match): void {
  m.phase = 'dice';
  setFormat(m, 3, false, [
    ['AZU-2', 'AZU-3', 'AZU-4'],
    ['RUB-2', 'RUB-3', 'RUB-4'],
  ]);
}

type Booking = [clock: number, number: number, colour: 'yellow' | 'red'];

test.each<[string, Booking[], [clock: number, line: number[]][]]>([
  [
    'a yellow',
    [[600, 5, 'yellow']],
    [
      [719, [1, 2, 3, 4, 6, 7]],
      [720, [1, 2, 3, 4, 5, 6, 7]],
    ],
  ],
  [
    'a red',
    [[600, 5, 'red']],
    [
      [899, [1, 2, 3, 4, 6, 7]],
      [900, [1, 2, 3, 4, 6, 7, 9]],
    ],
  ],
  [
    'a keeper',
    [[600, 1, 'yellow']],
    [
      [719, [8, 3, 4, 5, 6, 7]],
      [720, [1, 2, 3, 4, 5, 6, 7]],
    ],
  ],
  [
    'a keeper for good',
    [[600, 1, 'red']],
    [
      [899, [8, 3, 4, 5, 6, 7]],
      [900, [8, 2, 3, 4, 5, 6, 7]],
    ],
  ],
  [
    'both keepers, a minute apart',
    [
      [600, 1, 'yellow'],
      [660, 8, 'yellow'],
    ],
    [
      [661, [3, 4, 5, 6, 7]],
      [720, [1, 3, 4, 5, 6, 7]],
      [780, [1, 2, 3, 4, 5, 6, 7]],
    ],
  ],
  [
    'both keepers for good: the outfielder in goal stays there',
    [
      [600, 1, 'red'],
      [600, 8, 'red'],
    ],
    [
      [601, [3, 4, 5, 6, 7]],
      [900, [3, 2, 4, 5, 6, 7, 9]],
    ],
  ],
  [
    'a whole side: somebody from the bench keeps goal until the others are back',
    [
      [600, 7, 'yellow'],
      [610, 6, 'yellow'],
      ...[5, 4, 3, 1, 8].map((number): Booking => [620, number, 'yellow']),
    ],
    [
      [719, [9]],
      [720, [9]],
      [730, [9, 6]],
      [740, [1, 2, 3, 4, 5, 6, 9]],
    ],
  ],
  [
    'a second man, with all places taken again since the first',
    [
      [1190, 5, 'yellow'],
      [1210, 3, 'yellow'],
    ],
    [
      [1211, [1, 2]],
      [1330, [1, 2, 3]],
    ],
  ],
])('the sanction of %s', (_, bookings, course) => {
  const m = liveMatch();
  for (const [clock, number, colour] of bookings) {
    at(m, clock);
    if (clock > 1200) diceOfThree(m);
    card(m, 0, `AZU-${number}`, colour);
  }
  for (const [clock, expected] of course) {
    at(m, clock);
    expect(line(m)).toEqual(expected);
  }
  expect(m.teams[0].escalationOrder.some((id) => athlete(m, id)!.gk)).toBe(false);
});

test('in a tiny format the last man booked is followed by somebody from the bench', () => {
  const m = liveMatch();
  m.clock = 1210;
  diceOfThree(m);
  // His side has the ball, and the keeper has made room for an outfielder.
  leavePitch(m, who(m, 1));
  enterPitch(m, who(m, 4), entrySpot(m, who(m, 4)));
  const left = [2, 3, 4, 1, 8].map((number) => {
    card(m, 0, `AZU-${number}`, 'yellow');
    return line(m);
  });
  expect(left).toEqual([[3, 4], [4], [1], [8], [9]]);
});

test('whoever made room for a stand-in may have been sent on meanwhile', () => {
  const m = liveMatch();
  card(m, 0, 'AZU-1', 'yellow');
  leavePitch(m, who(m, 7));
  enterPitch(m, who(m, 2), entrySpot(m, who(m, 2)));
  at(m, 720);
  expect(line(m)).toEqual([1, 2, 3, 4, 5, 6, 7]);
});

test('two yellows in the smallest dice format cost one man his place, from 23:00 on', () => {
  const m = liveMatch();
  m.clock = 1300;
  m.phase = 'dice';
  setFormat(m, 2, false, [
    ['AZU-5', 'AZU-6'],
    ['RUB-5', 'RUB-6'],
  ]);
  card(m, 0, 'AZU-6', 'yellow');
  expect(card(m, 0, 'AZU-6', 'yellow')).toEqual({ accepted: true, kind: 'red' });
  expect(m.event).toBe('2º AMARELO · VERMELHO · AZU 6 · CUMPRE AOS 23′');
  expect(who(m, 6)).toMatchObject({ active: true, sentOff: false });

  at(m, 1380);
  m.phase = 'normal2';
  setFormat(m, 7, true);
  expect(line(m)).toEqual([1, 2, 3, 4, 5, 7]);
  at(m, 1500);
  expect(line(m)).toHaveLength(6);
  at(m, 1680);
  expect(line(m)).toEqual([1, 2, 3, 4, 5, 7, 9]);
});

test("whoever makes room for a keeper's replacement at 23:00 doesn't come on again", () => {
  const m = liveMatch();
  Object.assign(m, { clock: 1379.99, phase: 'dice' });
  setFormat(m, 2, true, [
    ['AZU-1', 'AZU-6'],
    ['RUB-1', 'RUB-6'],
  ]);
  card(m, 0, 'AZU-1', 'yellow');
  const referee = testReferee(m);
  referee();
  for (let i = 0; i < 4; i++) {
    step(m);
    referee();
  }
  expect(m.phase).toBe('normal2');
  expect(line(m)).toHaveLength(6);
  expect(line(m)[0]).toBe(8);
});

test.each([
  ['the keeper first', [1, 6]],
  ['the keeper last', [6, 1]],
])('a keeper and a mate booked before 23:00 cost their side two men: %s', (_, booked) => {
  const m = liveMatch();
  Object.assign(m, { clock: 1300, phase: 'dice' });
  setFormat(m, 2, true, [
    ['AZU-1', 'AZU-6'],
    ['RUB-1', 'RUB-6'],
  ]);
  // The weakest makes room for the second keeper.
  who(m, 6).skill = 0.1;
  for (const number of booked) card(m, 0, `AZU-${number}`, 'yellow');
  m.clock = 1379.99;
  const referee = testReferee(m);
  for (let i = 0; i < 4; i++) {
    step(m);
    referee();
  }
  expect(line(m)).toEqual([8, 3, 4, 5, 7]);
  at(m, 1499);
  expect(line(m)).toEqual([8, 3, 4, 5, 7]);
  at(m, 1500);
  expect(line(m)).toEqual([1, 2, 3, 4, 5, 6, 7]);
});

test('a full side of a reduced format takes nobody back before the next format', () => {
  const m = liveMatch();
  m.clock = 1190;
  card(m, 0, 'AZU-5', 'yellow');
  card(m, 0, 'AZU-6', 'red');
  diceOfThree(m);
  at(m, 1370);
  m.sanctions[1]!.until = 1371;
  at(m, 1371);
  expect(line(m)).toEqual([1, 2, 3]);
  setFormat(m, 7, true);
  expect(line(m)).toEqual([1, 2, 3, 4, 5, 7, 9]);
});

test('a sanction that ends after 36:00 lasts to the end', () => {
  const m = liveMatch();
  m.clock = 2100;
  card(m, 0, 'AZU-5', 'yellow');
  at(m, 2160);
  expect(line(m)).toEqual([1, 2, 3, 4, 6, 7]);
});
