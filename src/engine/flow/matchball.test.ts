import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { active, type Match, type Side } from '../state/index.ts';
import { confirmSelection } from './confirmSelection.ts';
import { reduceMatchball, startMatchball } from './matchball.ts';
import { restartBall } from './restart.ts';

/** A MatchBall that is being played; the first side's person chose 7, 6, 5, 4 and 3. */
function matchball(): Match {
  const m = liveMatch({ mode: 'play' });
  m.clock = 2160;
  m.score = [3, 1];
  startMatchball(m);
  confirmSelection(m, ['AZU-7', 'AZU-6', 'AZU-5', 'AZU-4', 'AZU-3']);
  m.stage = 'live';
  return m;
}
const numbers = (m: Match, team: Side) => active(m, team).map((p) => Number(p.id.slice(4)));

test('the formats shrink in the order that was chosen', () => {
  const m = matchball();
  expect(m.target).toBe(4);
  const course = [[m.format.label, numbers(m, 0), numbers(m, 1).length]];
  for (let i = 0; i < 5; i++) {
    reduceMatchball(m);
    course.push([m.format.label, numbers(m, 0), numbers(m, 1).length]);
  }
  expect(course).toEqual([
    ['5×5', [1, 4, 5, 6, 7], 5],
    ['4×4', [1, 5, 6, 7], 4],
    ['3×3', [1, 6, 7], 3],
    ['1×1 + goleiro', [1, 7], 2],
    ['2×2 livre', [1, 7], 2],
    ['2×2 livre', [1, 7], 2],
  ]);
  expect(m.events.filter((e) => e.kind === 'matchball-reduce')).toHaveLength(4);
});

test('a side whose plan brought on others plays in full without a plan for the next format', () => {
  const m = matchball();
  m.mbOrder![0] = ['AZU-12', 'AZU-7', 'AZU-13', 'AZU-14', 'AZU-15'];
  reduceMatchball(m);
  expect(numbers(m, 0)).toEqual([1, 4, 5, 7]);
});

test('a keeper who is away at the stoppage begins the next format in goal', () => {
  const m = matchball();
  const keeper = m.byId.get('AZU-1')!;
  const ready = { x: keeper.x, y: keeper.y };
  Object.assign(keeper, { x: 22, y: 1, subOut: true });
  m.pendingReduction = true;
  restartBall(m, 30, 0, null);
  expect(m.format.label).toBe('4×4');
  expect(keeper).toMatchObject({ active: true, keeper: true, subOut: false });
  expect(Math.abs(keeper.x - ready.x)).toBeLessThan(2);
});

test('the last format brings back who left earlier, unless he may not play', () => {
  const m = matchball();
  m.mbIndex = 3;
  m.byId.get('AZU-7')!.lesionado = true;
  m.byId.get('AZU-6')!.active = false;
  reduceMatchball(m);
  expect(m.reducedPool![0]).toEqual(['AZU-6', 'AZU-5']);
});

test('whoever has the ball and leaves loses it where it is', () => {
  const m = matchball();
  m.mbIndex = 2;
  m.ball.owner = 'AZU-6';
  reduceMatchball(m);
  expect(m.byId.get('AZU-6')!.active).toBe(false);
  expect(m.ball.owner).toBeNull();
});
