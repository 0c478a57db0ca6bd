/*
 * Plays the fixtures of a League's regular stage twice, once step by step in a match session and
 * once through quickMatch, and brings both results into one form for comparison. playBothWays
 * takes a single career through its days; on the eve of a batch it hands the fixtures to inArena
 * and simulated, which draw on that shared career and end in gameOf. The days have to pass in
 * order, since both ways start from the athletes' state on the eve.
 */
import { hashText } from '#common';
import { currentBatch, type Fixture, type MatchResult, quickMatch, ratings } from '#competition';
import {
  addDays,
  arenaLines,
  injuryChance,
  type MatchLine,
  nota,
  simLines,
} from '../../src/carreira/athletes/index.ts';
import { advanceDay, arenaCareer, batchDate, matchData } from '../../src/carreira/career.ts';
import { playUntil } from '../../src/carreira/player.fixture.ts';
import type { CareerState } from '../../src/carreira/state/index.ts';
import { matchResult } from '../../src/match/screen/matchResult.ts';
import { autoDecisions, create, stepReal } from '../../src/match/session/index.ts';

const FRAME = 1 / 60;

/** What a game has brought both clubs. */
export interface Game {
  way: 'arena' | 'simulated';
  points: number;
  shootout: boolean;
  /** Of a simulated game, as many as are to be expected. */
  injuries: number;
  lines: (MatchLine & { rating: number })[];
}

const gameOf = (
  way: Game['way'],
  { score, shootout }: MatchResult,
  injuries: number,
  lines: MatchLine[],
): Game => ({
  way,
  points: score[0] + score[1],
  shootout: shootout !== null,
  injuries,
  lines: lines.map((line) => ({ ...line, rating: nota({ pos: line.pos, ...line.st }) })),
});

function inArena(c: CareerState, { home, away }: Fixture, seed: number): Game {
  const session = create(matchData(c, 'arena'), {
    ...{ mode: 'watch', seed, pair: [home, away], plans: [null, null] },
    career: arenaCareer(c, [home, away]),
  });
  // Decisions are dealt with before a step is taken, and the loop ends only when the session
  // itself says that it is finished.
  while (!session.finished) {
    autoDecisions(session);
    stepReal(session, FRAME);
  }
  const result = matchResult(session, { mode: 'watch', context: null });
  const lines = [home, away].flatMap((abbr) => arenaLines(result, abbr));
  return gameOf('arena', result, result.injuries.length, lines);
}

function simulated(c: CareerState, { id, home, away }: Fixture, seed: number): Game {
  const register = matchData(c);
  const R = ratings(register);
  const result = quickMatch(register, home, away, { seed, ratings: R });
  const sides = [0, 1] as const;
  const lines = sides.flatMap((side) => simLines(c, { id, home, away, result }, side, R));
  // No injury is drawn here: the chances are added up, so 0.02 and 0.03 make 0.05 injuries, to be
  // set against the arena's whole numbers.
  const chances = lines.map(({ nome }) => injuryChance(c, c.ath[nome]!, nome, 1));
  const injuries = chances.reduce((sum, chance) => sum + chance, 0);
  return gameOf('simulated', result, injuries, lines);
}

/** Plays the rounds of a League both ways, with the athletes as they are on its eves. */
export function playBothWays(seed: number): Game[] {
  const c = playUntil(({ draft }) => draft.stage === 'done', seed);
  const { comp } = c;
  comp.user = null;
  const games: Game[] = [];
  while (comp.stage === 'regular') {
    // Games are played only on the day before a batch, and before advanceDay moves the date on; on
    // other days the career just passes the time.
    if (batchDate(c) === addDays(c.date, 1)) {
      for (const fixture of currentBatch(comp)!.fixtures) {
        // Made of the League's seed and the fixture's id, and shared by both ways.
        const number = hashText(`${seed}:${fixture.id}`);
        games.push(inArena(c, fixture, number), simulated(c, fixture, number));
      }
    }
    advanceDay(c);
  }
  return games;
}
