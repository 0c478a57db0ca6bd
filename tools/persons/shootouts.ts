import { NimbraEngine } from '#engine';
import { clubs } from '../../src/match/roster.fixture.ts';
import { buildConfig } from '../../src/match/session/index.ts';
import { MatchSession } from '../../src/match/session/matchSession.ts';
import { attend, pairOf } from './match.ts';
import { RUNS, type RunName } from './runs.ts';

const SHOOTOUTS = 12;

/** How many of a person's kicks go in who always does this, 0 to 1. */
export function converted(run: RunName): number {
  let taken = 0;
  let made = 0;
  for (let number = 0; number < SHOOTOUTS; number++) {
    const seed = number + 1;
    const pair = pairOf(number);
    const { teams, options } = buildConfig(clubs, { mode: 'play', seed, pair });
    const engine = new NimbraEngine(teams, { ...options, scenario: 'shootout' });
    attend(new MatchSession({ engine }), RUNS[run], seed);
    taken += engine.shootout!.taken[0];
    made += engine.shootout!.score[0];
  }
  return made / taken;
}
