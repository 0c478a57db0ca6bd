/*
 * Times whole matches, single steps and the copy for the screen, in the current engine and an
 * earlier one. The step benchmarks keep a match between runs and begin another when it is over, so
 * their runs cover all phases of play.
 */
import { NimbraEngine, VelboEngine } from '#engine';
import { testTeam } from '../../src/engine/match.fixture.ts';
import type { Benchmark } from './main.ts';

const clubs = [testTeam('AZU'), testTeam('RUB')];
let seed = 0;
const newMatch = () => new NimbraEngine(clubs, { mode: 'watch', seed: ++seed });

let watched = newMatch();
let earlier: VelboEngine | null = null;
const shown = new NimbraEngine(clubs, { mode: 'play', seed: 1 });
// At 120 steps a second this is about 42 seconds of play, so the view is copied from a match under
// way.
for (let i = 0; i < 5000; i++) shown.step();

export const benchmarks: Benchmark[] = [
  {
    name: 'match',
    measures: 'a watched match from whistle to winner',
    run: () => {
      const match = newMatch();
      while (!match.finished) match.step();
    },
  },
  {
    name: 'step',
    measures: 'one of the 120 steps of a second, in watched matches',
    run: () => {
      if (watched.finished) watched = newMatch();
      watched.step();
    },
  },
  {
    name: 'earlier step',
    measures: 'the same in the earlier generation',
    run: () => {
      if (!earlier || earlier.finished) {
        earlier = new VelboEngine(clubs, { mode: 'watch', seed: ++seed });
      }
      earlier.step();
    },
  },
  { name: 'view', measures: "a frame's copy for the screen", run: () => shown.getView() },
];
