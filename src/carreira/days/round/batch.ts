import {
  type Batch,
  type Fixture,
  isPlayed,
  loserOf,
  type MatchResult,
  RULES,
  simulateBatch,
  winnerOf,
} from '#competition';
import { type AmbienceEvent, afterResult } from '../../ambience/index.ts';
import { afterFixture, teamMorale } from '../../athletes/index.ts';
import { CONFIG } from '../../core/config.ts';
import { once } from '../../core/once.ts';
import { result as report } from '../../news/index.ts';
import type { CareerState } from '../../state/index.ts';
import { judgeCoach } from '../board/coaches.ts';
import type { MatchDay } from '../clubsToday.ts';
import { expireDecisions } from '../inbox/decisions.ts';
import { tellLosses } from '../medical.ts';
import { publish } from '../publish.ts';
import { closeRound } from './closeRound.ts';
import { payRound, payWin } from './economy.ts';

const { morale } = CONFIG;

/** The user's match of a round; what was played in the arena says more than the edition's record. */
export interface OwnMatch {
  fixture: Fixture;
  result: MatchResult;
}

/** What a played game means for both clubs, once; answers what people will talk about. */
function settleGame(
  c: CareerState,
  fixture: Fixture,
  label: string,
  { R }: MatchDay,
  result?: MatchResult,
): AmbienceEvent[] {
  const effects = afterFixture(c, fixture, result, { R });
  if (!effects) return [];
  tellLosses(c, effects, label);
  const [winner, loser] = [winnerOf(fixture)!, loserOf(fixture)!];
  const style = fixture.result!.shootout ? morale.shootoutWin : morale.matchballWin;
  teamMorale(c, winner, morale.win + style, 'vitoria');
  teamMorale(c, loser, morale.loss, 'derrota');
  payWin(c, fixture, label);
  if (!fixture.challenger) {
    judgeCoach(c, winner, RULES.board.win);
    judgeCoach(c, loser, RULES.board.loss);
  }
  const photos = result && 'photos' in result ? result.photos : [];
  const story = report(c, fixture, label, photos, result?.scorers);
  publish(c, { kind: 'resultado', ...story });
  return fixture.challenger ? [] : afterResult(c, fixture);
}

/**
 * Applies the played games of a round to all ten clubs, each once: a dismissal can leave the others
 * for later, and what the round as a whole brings waits for them.
 */
export function processBatch(c: CareerState, batch: Batch, day: MatchDay, own?: OwnMatch) {
  const { fixtures, label } = batch;
  expireDecisions(c);
  const round = fixtures[0]?.round;
  if (round !== undefined && once(c, `rod:${c.season}:${c.comp.kind}:${round}`)) payRound(c, label);
  const events = fixtures.filter(isPlayed).flatMap((fixture) => {
    const result = fixture === own?.fixture ? own.result : undefined;
    return settleGame(c, fixture, label, day, result);
  });
  if (!fixtures.every(isPlayed)) return;
  closeRound(c, batch, day, events);
}

export interface SimulationOptions {
  /** Formation ids by club. */
  formations?: Readonly<Record<string, string>>;
}

/** Plays what is open of a round off screen. */
export function playRest(c: CareerState, { register, R }: MatchDay, options: SimulationOptions) {
  simulateBatch(register, c.comp, { ratings: R, ...options });
}
