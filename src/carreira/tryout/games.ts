import { hashText } from '#common';
import {
  goalNote,
  isFromArena,
  type MatchResult,
  quickMatch,
  type RatingTable,
  ratings,
} from '#competition';
import { arenaLines, simLines } from '../athletes/index.ts';
import { markSeen } from '../market/index.ts';
import type { CareerState, TryoutGame } from '../state/index.ts';
import { findGame, playedOf, teamOf } from './record.ts';
import { gameData } from './register.ts';
import { enterLines, type TryoutLine } from './stats.ts';

/** What everybody did in a game, the home team first. */
function linesOf(
  c: CareerState,
  { id, home, away }: TryoutGame,
  result: MatchResult,
  R: RatingTable | null,
): TryoutLine[] {
  const ofTeam = (side: 0 | 1) => {
    if (isFromArena(result)) return arenaLines(result, side === 0 ? home : away);
    // An athlete's draws hang on the game's id, which must be none of the League's.
    const game = { id: `TO${c.season}-${id}`, home, away, result };
    return simLines(c, game, side, R ?? ratings(gameData(c, id)!));
  };
  return [
    ...ofTeam(0).map((line) => ({ ...line, team: home })),
    ...ofTeam(1).map((line) => ({ ...line, team: away })),
  ];
}

/** Enters the result of a game, once; `R` rates the athletes of a simulated one. */
export function apply(
  c: CareerState,
  id: string,
  result: MatchResult,
  R: RatingTable | null = null,
): TryoutGame | null {
  const game = findGame(c, id);
  if (!game || game.result) return null;
  const lines = linesOf(c, game, result, R);
  const { score, winner, shootout } = result;
  const scorers = result.scorers
    .filter(({ how }) => !goalNote(how))
    .map(({ name, team }) => ({ name, team }));
  game.result = { score, winner, shootout, scorers, mvp: enterLines(playedOf(c)!, lines) };

  game.watched = isFromArena(result);
  const names = lines.map(({ nome }) => nome);
  if (game.watched) markSeen(c, names);
  for (const letter of [game.home, game.away]) {
    const team = teamOf(c, letter)!;
    if (team.first.length > 0) continue;
    team.first = names.filter((_, i) => lines[i]!.team === letter);
  }
  return game;
}

/** Plays a game off screen. */
export function simulate(c: CareerState, id: string): TryoutGame | null {
  const game = findGame(c, id);
  if (!game || game.result) return null;
  const register = gameData(c, id)!;
  const R = ratings(register);
  const seed = hashText(`${c.seed}:TO:${c.season}:${id}`);
  return apply(c, id, quickMatch(register, game.home, game.away, { ratings: R, seed }), R);
}

/** Enters a game that the user has watched. */
export const fromArena = (c: CareerState, id: string, result: MatchResult): TryoutGame | null =>
  apply(c, id, result);
