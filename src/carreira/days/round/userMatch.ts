import {
  advance,
  careerAfterMatch,
  currentBatch,
  type Fixture,
  findFixture,
  involves,
  isPlayed,
  type MatchResult,
  opponentIn,
  record,
  winnerOf,
} from '#competition';
import { markSeen } from '../../market/index.ts';
import type { CareerState } from '../../state/index.ts';
import { tellDismissal } from '../board/coaches.ts';
import { matchDayOf } from '../clubsToday.ts';
import { minutesCheck } from '../inbox/minutes.ts';
import { closeEdition } from '../season/closeEdition.ts';
import { askAfterMatch, type Played } from './afterMatch.ts';
import { playRest, processBatch, type SimulationOptions } from './batch.ts';
import { matchCentre } from './matchCentre.ts';

/** The user's match as he sees it. */
function seenBy({ user }: CareerState, fixture: Fixture, { scorers }: MatchResult): Played {
  const [home, away] = fixture.result!.score;
  const [own, theirs] = fixture.home === user ? [home, away] : [away, home];
  const won = winnerOf(fixture) === user;
  return { fixture, won, opp: opponentIn(fixture, user), own, theirs, scorers };
}

/**
 * Takes the result of the user's match, once, and plays the rest of its round. When it costs him his
 * job, the others wait until he has another.
 */
export function afterUserMatch(
  c: CareerState,
  fixtureId: string,
  result: MatchResult,
  options: SimulationOptions = {},
): { won: boolean; fixture: Fixture | null } {
  const batch = currentBatch(c.comp);
  const fixture = batch?.fixtures.find(({ id }) => id === fixtureId);
  if (!batch || !fixture || isPlayed(fixture) || !involves(fixture, c.user)) {
    const known = findFixture(c.comp, fixtureId) ?? null;
    return { won: known !== null && winnerOf(known) === c.user, fixture: known };
  }
  const day = matchDayOf(c);
  record(c.comp, fixtureId, result);
  const played = seenBy(c, fixture, result);
  const { won, opp, own, theirs } = played;
  const seen = fixture.result!.lineups?.[fixture.home === opp ? 0 : 1];
  if (seen) markSeen(c, seen);

  const dismissed = careerAfterMatch(c, won);
  c.clubs[c.user]!.patience = c.board.patience;
  if (!dismissed) playRest(c, day, options);
  else if (batch.fixtures.every(isPlayed)) advance(c.comp);
  processBatch(c, batch, day, { fixture, result });
  askAfterMatch(c, played);
  minutesCheck(c);
  c.lastMatch = {
    fixture: fixtureId,
    label: batch.label,
    opp,
    won,
    score: `${own} a ${theirs}`,
    date: c.date,
    mc: matchCentre(c, fixture, result, batch),
  };

  if (dismissed) {
    tellDismissal(c, 'A diretoria encerrou o trabalho depois da sequência de resultados.');
  }
  closeEdition(c);
  return { won, fixture };
}
