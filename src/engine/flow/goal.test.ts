import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import type { Match } from '../state/index.ts';
import { goal } from './goal.ts';

/** The first side scores; its forward 6 touched the ball last. */
function scored(before: (m: Match) => void = () => {}): Match {
  const m = liveMatch();
  m.ball.last = 'AZU-6';
  before(m);
  goal(m, 0);
  return m;
}
const lastGoal = (m: Match) => m.events.findLast((e) => e.kind === 'goal');

test.each<[string, 1 | 2, (m: Match) => void]>([
  ['open play', 1, () => {}],
  ['the double minutes', 2, (m) => (m.phase = 'double')],
  ['the double-goal card', 2, (m) => (m.cardDoubleUntil[0] = m.clock + 1)],
  ['a card that has run out', 1, (m) => (m.cardDoubleUntil[0] = m.clock)],
  ["the rival's card", 1, (m) => (m.cardDoubleUntil[1] = 2160)],
  ['the star', 2, (m) => (m.starPlayer[0] = 'AZU-6')],
  ["another's star card", 1, (m) => (m.starPlayer[0] = 'AZU-7')],
  [
    'everything at once',
    2,
    (m) => {
      m.phase = 'double';
      m.cardDoubleUntil[0] = 2160;
      m.starPlayer[0] = 'AZU-6';
    },
  ],
])('a goal in %s is worth %i', (_, points, before) => {
  const m = scored(before);
  expect(m.score).toEqual([points, 0]);
  expect(lastGoal(m)).toMatchObject({ team: 0, points, player: 'AZU-6', ownGoal: false });
  expect(m.byId.get('AZU-6')!.stats).toMatchObject({ gols: 1, finalizacoesCertas: 1 });
  expect(m.byId.get('RUB-1')!.stats.golsSofridos).toBe(points);
  expect(m.starPlayer[0]).not.toBe('AZU-6');
  expect(m).toMatchObject({ stage: 'goal', nextKick: 1, ball: { owner: null, shot: false } });
});

test('a defender who turns the ball in gives nobody the goal, and no star bonus', () => {
  const m = scored((match) => {
    match.ball.last = 'RUB-3';
    match.starPlayer[0] = 'AZU-6';
  });
  expect(lastGoal(m)).toMatchObject({
    points: 1,
    player: null,
    assist: null,
    lastTouch: 'RUB-3',
    ownGoal: true,
  });
  expect(m.starPlayer[0]).toBe('AZU-6');
});

test.each([
  ['completed by the scorer', { from: 'AZU-4', completed: 'AZU-6' }, 7.9, 'AZU-4'],
  ['eight seconds old', { from: 'AZU-4', completed: 'AZU-6' }, 8, null],
  ['to somebody else', { from: 'AZU-4', completed: 'AZU-7' }, 1, null],
  ['that never arrived', { from: 'AZU-4', completed: null }, 1, null],
])('a pass %s', (_, pass, age, assist) => {
  const m = scored((match) => {
    match.elapsed = 100;
    match.lastPass = { ...pass, at: 100 - age };
  });
  expect(lastGoal(m)).toMatchObject({ assist });
  expect(m.byId.get('AZU-4')!.stats.assistencias).toBe(assist ? 1 : 0);
});

test('a ball that crosses the line again in the pause counts once', () => {
  const m = scored();
  goal(m, 0);
  expect(m.score).toEqual([1, 0]);
});

test('the MatchBall ends with the goal that reaches its target', () => {
  const closing = (score: [number, number]) =>
    scored((m) => {
      m.phase = 'matchball';
      m.clock = 2160;
      m.target = 4;
      m.score = score;
    });
  expect(closing([2, 3]).finished).toBe(false);
  const m = closing([3, 2]);
  expect(m).toMatchObject({ finished: true, winner: 0, conclusion: 'matchball', score: [4, 2] });
  expect(m.events.slice(-2).map((e) => e.kind)).toEqual(['goal', 'finished']);
  expect(m.event).toBe('AZU VENCE!');
});
