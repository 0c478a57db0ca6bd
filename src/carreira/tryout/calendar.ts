import type { CareerDate, CareerState, TryoutGame } from '../state/index.ts';
import { gamesOf, playedOf } from './record.ts';

const open = (c: CareerState): TryoutGame[] => gamesOf(c).filter(({ result }) => !result);

/** The games that should have been played by now. */
export const pending = (c: CareerState): TryoutGame[] =>
  open(c).filter(({ date }) => date <= c.date);
export const today = (c: CareerState): TryoutGame[] =>
  open(c).filter(({ date }) => date === c.date);

/** The next day with a game to play, today included. */
export const next = (c: CareerState): CareerDate | null =>
  open(c).find(({ date }) => date >= c.date)?.date ?? null;

/** The days have already stopped for today's games. */
export const stopped = (c: CareerState): boolean => playedOf(c)?.stop === c.date;
export function markStop(c: CareerState) {
  const tryout = playedOf(c);
  if (tryout) tryout.stop = c.date;
}

/** All games have been played. */
export const done = (c: CareerState): boolean => open(c).length === 0;
