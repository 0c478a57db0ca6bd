import { generator } from '#common';
import type { Difficulty, MatchView } from '#engine';
import { defaultPlan } from '../../src/match/plan/index.ts';
import { clubOf, clubs } from '../../src/match/roster.fixture.ts';
import { autoDecisions, create, stepReal } from '../../src/match/session/index.ts';
import type { MatchSession } from '../../src/match/session/matchSession.ts';
import { HABITS, type HabitName } from './habits.ts';
import { type Habit, Hands } from './hands.ts';
import { sightOf } from './sight.ts';

/** Seconds that a frame of the match screen takes, and frames from one look to the next. */
const FRAME = 1 / 60;
const LOOK = 3;
/** The shortest and the longest time from the screen to a thumb, s. */
const QUICK = 0.15;
const SLOW = 0.25;
/** Seconds after which a person gives up a match that nobody decides. */
const PATIENCE = 1200;

export interface Game {
  habit: HabitName;
  difficulty: Difficulty;
  /** Stands for the clubs, the match's chances and the person's reaction time. */
  number: number;
}

export interface Outcome {
  won: boolean;
  /** The person's goals and the computer's. */
  score: readonly [number, number];
  shootout: boolean;
}

/** The clubs take turns, and so do their opponents. */
export function pairOf(number: number): [string, string] {
  const home = number % clubs.length;
  const round = Math.floor(number / clubs.length) % (clubs.length - 1);
  return [clubs[home]!.abbr, clubs[(home + 1 + round) % clubs.length]!.abbr];
}

export function play({ habit, difficulty, number }: Game): Outcome {
  const seed = number + 1;
  const pair = pairOf(number);
  const session = create(clubs, {
    mode: 'play',
    seed,
    pair,
    // Nobody plays without a plan: the menus begin with this one.
    plans: [defaultPlan(clubOf(pair[0])), null],
    difficulty,
  });
  attend(session, HABITS[habit], seed);
  const { score, winner, conclusion } = session.engine;
  return { won: winner === 0, score: [...score], shootout: conclusion === 'shootout' };
}

export interface Trial extends Omit<Game, 'number'> {
  losses: number;
  matches: number;
}

/** Plays on until he has lost so often, or until he has played so many matches. */
export function playToLose({ losses, matches, ...person }: Trial): Outcome[] {
  const outcomes: Outcome[] = [];
  for (let left = losses; left > 0 && outcomes.length < matches; ) {
    const outcome = play({ ...person, number: outcomes.length });
    outcomes.push(outcome);
    if (!outcome.won) left--;
  }
  return outcomes;
}

/** A person with this habit plays to the end as the match screen lets him, and sees it late. */
export function attend(session: MatchSession, habit: Habit, seed: number): void {
  const hands = new Hands(session);
  const late = QUICK + (SLOW - QUICK) * generator(seed)();
  const looks = Math.round(late / (LOOK * FRAME));
  /** What is on its way from the screen to his thumbs; nothing while he moves nobody. */
  const seen: (MatchView | null)[] = [];
  for (let frame = 0; !session.finished && frame * FRAME < PATIENCE; frame++) {
    if (frame % LOOK === 0) {
      seen.push(session.engine.control ? session.engine.getView() : null);
      const sight = seen.length > looks ? sightOf(seen.shift() ?? null) : null;
      if (!sight || sight.rivalHasBall) hands.drop();
      if (sight) habit(sight, hands);
      else hands.letGo();
    }
    hands.move(FRAME);
    autoDecisions(session);
    stepReal(session, FRAME);
  }
}
