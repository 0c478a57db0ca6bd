import { expect, test } from 'vitest';
import type { EventOf, MatchEvent } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { eventsBetween, frameAt, goalReplay, newRecording, record } from './recording.ts';

const STEP = 1 / 120;
const players = [{ id: 'KIV|bia', name: 'Bia' }];

/** Plays steps of the match with a frame every few of them; each frame brings an event. */
function playOn(steps: number, perFrame: number) {
  const recording = newRecording();
  let elapsed = 0;
  let view = {} as SessionView;
  for (let step = 1; step <= steps; step++) {
    elapsed += STEP;
    if (step % perFrame) continue;
    view = { elapsed, players } as SessionView;
    record(recording, view, [{ kind: 'pass', id: step / perFrame } as MatchEvent]);
  }
  return { recording, view };
}

const goal = {
  kind: 'goal',
  team: 1,
  points: 2,
  player: 'KIV|bia',
} as EventOf<'goal'>;

test.each([
  [60, 2],
  [120, 1],
  [20, 6],
])('at %d frames a second a goal shows its last five seconds', (_, perFrame) => {
  const { recording, view } = playOn(1200, perFrame);
  const replay = goalReplay(recording, view, [goal])!;
  expect(replay).toMatchObject({ goalTeam: 1, points: 2, scorer: 'Bia' });
  expect(replay.duration).toBeGreaterThan(4.9);
  expect(replay.duration).toBeLessThanOrEqual(5);
  expect(replay.frames.length).toBeCloseTo(Math.min(30, 120 / perFrame) * 5, -1);
  expect(replay.frames.at(-1)!.view.elapsed).toBe(view.elapsed);
  expect(replay.frames.every((frame) => frame.view.replay)).toBe(true);
});

test('a replay repeats every event of its time once, however fast it is drawn', () => {
  const { recording, view } = playOn(600, 1);
  const { frames, duration } = goalReplay(recording, view, [goal])!;
  for (const draws of [7, 100, 1000]) {
    let shown = -1;
    const events: MatchEvent[] = [];
    for (let draw = 0; draw <= draws; draw++) {
      const next = frameAt(frames, (duration * draw) / draws);
      events.push(...eventsBetween(frames, shown, next));
      shown = next;
    }
    expect(shown).toBe(frames.length - 1);
    const ids = events.map(({ id }) => id);
    expect(ids).toEqual(ids.map((_, i) => ids[0]! + i));
    expect(ids.at(-1)).toBe(600);
  }
});

test.each([
  ['taken at once', 4, 2],
  ['waited for', 3.5, 2.9],
])('a kick that is %s is shown without the play and the wait before it', (_, taken, from) => {
  const recording = newRecording();
  for (let frame = 0; frame < 120; frame++) {
    const elapsed = frame / 30;
    const stage = elapsed < 2 ? 'live' : elapsed < taken ? 'setpiece-ready' : 'setpiece-live';
    record(recording, { elapsed, stage, players } as SessionView, []);
  }
  const view = { elapsed: 4, stage: 'goal', players } as SessionView;
  const { frames } = goalReplay(recording, view, [goal])!;
  expect(frames[0]!.view.elapsed).toBeCloseTo(from, 1);
});

test('a goal soon after another is shown from its kick-off on', () => {
  const recording = newRecording();
  for (let frame = 0; frame < 120; frame++) {
    const elapsed = frame / 30;
    const stage = elapsed < 1 ? 'goal' : elapsed < 1.6 ? 'restart' : 'live';
    record(recording, { elapsed, stage, players } as SessionView, []);
  }
  const view = { elapsed: 4, stage: 'goal', players } as SessionView;
  const { frames } = goalReplay(recording, view, [goal])!;
  expect(frames[0]!.view.elapsed).toBeCloseTo(1);
});

test('a goal right after the whistle is not shown again', () => {
  const { recording, view } = playOn(40, 2);
  expect(goalReplay(recording, view, [goal])).toBeNull();
});
