import { CarreiraAtletas } from '#carreira';
import { ratings, simulateBatch } from '#competition';
import { makeCareer } from '../../src/carreira/career.fixture.ts';
import type { Benchmark } from './main.ts';

const { afterFixture, arrive, matchData, passDay } = CarreiraAtletas;

/** A career with a round behind it, so that its athletes know each other. */
const career = makeCareer();
const R = ratings(career.world);
const [round] = career.comp.rounds;
const playRound = () => {
  for (const fixture of round!) afterFixture(career, fixture, null, { R });
};
simulateBatch(career.world, career.comp, { ratings: R });
playRound();
const register = structuredClone(career.world);

export const benchmarks: Benchmark[] = [
  {
    name: 'day of rest',
    measures: 'all athletes, and what the next day brings them',
    run: () => {
      passDay(career, '');
      arrive(career);
    },
  },
  {
    name: 'match day',
    measures: 'who may play in ten clubs and in what shape, without the copy of the register',
    run: () => matchData(career, register, 'sim'),
  },
  {
    name: 'after a round',
    measures: 'what five simulated games do to their athletes',
    run: () => {
      for (const key of Object.keys(career.processed)) delete career.processed[key];
      playRound();
    },
  },
];
