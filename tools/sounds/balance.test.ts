import { expect, test } from 'vitest';
import { caller, pageTest } from '#testing';
import { loudness } from './loudness.ts';
import type * as fixture from './mix.page.ts';
import { draw, silence } from './signal.ts';

const inPage = caller<typeof fixture>(new URL('./mix.page.ts', import.meta.url));

test('loudness is what the recommendation says of its test tone', () => {
  const tone = draw(1, (t) => Math.sin(2 * Math.PI * 997 * t));
  for (const measure of loudness([tone, silence(1)])) expect(measure).toBeCloseTo(-3, 0);
});

const GOAL: fixture.Turn = [['GAME_EVENT_GOAL']];
/** The most that meets: a match ends with a goal off the post. */
const END: fixture.Turn = [['GAME_EVENT_POST'], ...GOAL, ['GAME_EVENT_MATCH_END']];

/** How far under a goal everything else is heard, in dB: at least and at most. */
const UNDER: [name: string, context: object, least: number, most: number][] = [
  ['GAME_EVENT_TOLVAR_MOMENT', { kind: 'president' }, 4, 8],
  ['GAME_EVENT_POST', {}, 5, 9],
  ['GAME_EVENT_FOUL', {}, 5, 8],
  ['GAME_EVENT_KICKOFF', {}, 5, 8],
  ['GAME_EVENT_PHASE_END', {}, 5, 8],
  ['GAME_EVENT_SAVE', {}, 6, 12],
  ['BALL_SHOT', { ev: { speed: 25 } }, 8, 12],
  ['BALL_PASS', { ev: { speed: 12 } }, 11, 17],
  ['BALL_TOUCH', {}, 20, 30],
];

pageTest('a goal is the loudest of a match, and nothing is cut off', async ({ page, site }) => {
  const turns = UNDER.map(([name, context]): fixture.Turn => [[name, context]]);
  const [goal, end, ...others] = await inPage(page, site, 'play', [GOAL, END, ...turns]);
  expect(end!.peak).toBeLessThan(1);
  for (const [i, [name, , least, most]] of UNDER.entries()) {
    const under = goal!.loudest - others[i]!.loudest;
    expect.soft(under, name).toBeGreaterThan(least);
    expect.soft(under, name).toBeLessThan(most);
  }
});

pageTest('the crowd is even, and its applause begins with few', async ({ page, site }) => {
  const crowd = await inPage(page, site, 'read', 'crowdGoal', 0.3, 4.7);
  expect(Math.max(...crowd) - Math.min(...crowd)).toBeLessThan(1);
  const [first = 0, ...rest] = await inPage(page, site, 'read', 'applause', 0, 3);
  expect(Math.max(...rest) - first).toBeGreaterThan(4);
});
