/*
 * Times long stretches of a career: 41 days, a full season, and saving and loading after ten
 * seasons. Fixed seeds make each run live through the same events, so that times can be compared.
 */
import { type CareerState, Carreira } from '#carreira';
import { makeCareer, people, register } from '../../src/carreira/career.fixture.ts';
import { makePlayer } from '../../src/carreira/player.fixture.ts';
import type { Benchmark } from './main.ts';

const SEED = 5;
const begin = () => Carreira.create(register, people, { user: 'KIV', seed: SEED });

/** Lives through seasons with a user who answers everything at random. */
function live(c: CareerState, seasons: number): CareerState {
  const act = makePlayer(SEED);
  // The limit is set once, from the season at the start; each turn advances to the next stop and
  // then lets the player answer it.
  for (const last = c.season + seasons; c.season < last; act(c)) Carreira.advance(c);
  return c;
}

const old = live(begin(), 10);
const spring = JSON.stringify(makeCareer());

export const benchmarks: Benchmark[] = [
  {
    name: 'advance',
    measures: '41 days of the League, six rounds in them and none of the user',
    run: () => {
      const c: CareerState = JSON.parse(spring);
      c.comp.user = null;
      for (let day = 0; day < 41; day++) Carreira.advanceDay(c);
      // A career that stopped early would have lived fewer days and looked faster than it is.
      if (c.date !== '2026-03-28') throw new Error(`It stopped on ${c.date}`);
    },
  },
  {
    name: 'season',
    measures: 'League, Cup, draft and both windows, stop by stop',
    run: () => live(begin(), 1),
  },
  {
    name: 'save and load',
    measures: `a career of ten seasons, ${(JSON.stringify(old).length / 1e6).toFixed(1)} million characters`,
    run: () => {
      Carreira.save(old);
      if (!Carreira.load(old.saveId)) throw new Error('It is lost');
    },
  },
];
