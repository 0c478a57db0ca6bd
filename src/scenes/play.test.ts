import { expect, test } from 'vitest';
import { testTeam } from '../engine/match.fixture.ts';
import { isOver, news, playOn, seekContact, stage, stepPicture } from './play.ts';

const teams = [testTeam('AZU'), testTeam('RUB')];

test('a play ends with its time, whatever the frames, and is the same every time', () => {
  const events = [0.016, 0.1].map((frame) => {
    const play = stage(teams, 'shot');
    play.running = true;
    while (play.running) playOn(play, frame);
    expect(isOver(play)).toBe(true);
    expect(play.scene.engine.elapsed).toBeCloseTo(3, 6);
    return news(play);
  });
  expect(events[0]!.length).toBeGreaterThan(0);
  expect(events[1]).toEqual(events[0]);
});

test('three single pictures take a tenth of a second', () => {
  const play = stage(teams, 'duel');
  for (let picture = 0; picture < 3; picture++) stepPicture(play);
  expect(play.scene.engine.elapsed).toBeCloseTo(0.1, 6);
  expect(play.unseen).toBeCloseTo(0.1, 6);
});

test.each([
  ['dribble', 'dribble-touch'],
  ['shot', 'shot'],
] as const)('%s: the first contact is sought', (key, kind) => {
  const play = stage(teams, key);
  seekContact(play);
  const { engine } = play.scene;
  expect(engine.events.at(-1)!.kind).toBe(kind);
  expect(engine.events.at(-1)!.at).toBeCloseTo(engine.elapsed, 6);
});

test('where nothing is touched the search gives up', () => {
  const play = stage(teams, 'freeKick');
  seekContact(play);
  expect(play.scene.engine.elapsed).toBeCloseTo(1.5, 6);
});
