import { expect, test } from 'vitest';
import { TolvarDirector } from '#broadcast';
import { publish } from '#common';
import type { MatchEvent } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { Direction } from './direction.ts';

const FRAME = 1 / 60;
const view = { players: [] } as unknown as SessionView;
const called = { id: 1, kind: 'set-piece-start', purpose: 'president', attackingTeam: 0 };

/** Real seconds of the president's scene when his music is at `heard(seconds)`. */
function sceneWith(heard: (seconds: number) => number | null): number {
  let seconds = 0;
  publish('TolvarDirector', TolvarDirector);
  publish('VelboAudio', { trackTime: () => heard(seconds) } as never);
  const direction = new Direction();
  direction.reset();
  direction.observe(view, [called as MatchEvent]);
  while (direction.holding && seconds < 60) {
    seconds += FRAME;
    direction.advance(FRAME);
  }
  return seconds;
}

test.each([
  ['none', () => null, 13.63],
  ['a second ahead', (seconds: number) => seconds + 1, 12.63],
  ['that never begins', () => 0, 13.63 + 0.25],
  ['stuck at 5 s', (seconds: number) => Math.min(seconds, 5), 13.63 + 0.25],
  [
    'that stumbles and then lags behind',
    (seconds: number) => (seconds < 6 ? 0 : seconds - 6),
    13.88,
  ],
])('with music %s the president’s scene still ends', (_, heard, seconds) => {
  expect(Math.abs(sceneWith(heard) - seconds)).toBeLessThan(3 * FRAME);
});
