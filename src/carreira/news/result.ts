import {
  type Fixture,
  type FixtureResult,
  goalNote,
  involves,
  type MatchPhoto,
  type ScorerLine,
} from '#competition';
import { ratingsOf } from '../core/matchRatings.ts';
import { runOf, teamName } from '../core/readings.ts';
import type { CareerState, NewsItem } from '../state/index.ts';
import { faceOrCrest } from './photos.ts';
import { placeOf } from './places.ts';
import * as says from './sentences/game.ts';
import type { NewsStory } from './story.ts';

/** From this margin on a game between others is worth an article. */
const THRASHING = 4;
/** Wins or defeats in a row that are worth a word. */
const RUN = 3;

/** Who scored for a club, in the order of their first goals. */
function scorersOf({ scorers }: FixtureResult, abbr: string): says.Scorer[] {
  const all: says.Scorer[] = [];
  for (const { team, name, how, points } of scorers) {
    if (team !== abbr) continue;
    const note = goalNote(how);
    const known = all.find((one) => one.name === name && one.note === note);
    if (known) known.points += points;
    else all.push({ name, note, points });
  }
  return all;
}

/** The athlete with most goals. */
const bestOf = (scorers: readonly says.Scorer[]): says.Scorer | undefined =>
  scorers.filter(({ note }) => !note).sort((a, b) => b.points - a.points)[0];

/** A played game from the winner's side. */
interface Game {
  fixture: Fixture;
  winner: string;
  loser: string;
  scorers: says.Scorer[];
  told: says.Told;
}

function gameOf(c: CareerState, fixture: Fixture, label: string): Game {
  const result = fixture.result!;
  const winnerFirst = <T>(pair: readonly T[]) => (result.winner === 0 ? pair : pair.toReversed());
  const [winner = '', loser = ''] = winnerFirst([fixture.home, fixture.away]);
  return {
    fixture,
    winner,
    loser,
    scorers: scorersOf(result, winner),
    told: {
      winner: teamName(c, winner),
      loser: teamName(c, loser),
      score: winnerFirst(result.score),
      shootout: result.shootout && winnerFirst(result.shootout),
      label,
    },
  };
}

/** What a game means for both clubs. */
function consequences(c: CareerState, { fixture, winner, loser, told }: Game): string[] {
  const { stage, challenger } = fixture;
  const [up, down] = [placeOf(c, winner), placeOf(c, loser)];
  const { wins } = runOf(c, winner);
  const { losses } = runOf(c, loser);
  return [
    ...(stage ? [says.stage[stage](told)] : []),
    ...(challenger ? [says.CHALLENGER] : []),
    ...(!stage && !challenger && up && down ? [says.places(told, up, down)] : []),
    ...(wins >= RUN ? [says.winningRun(told.winner, wins)] : []),
    ...(losses >= RUN ? [says.losingRun(told.loser, losses)] : []),
  ];
}

function bestPlayer(c: CareerState, fixture: Fixture, scorers?: readonly ScorerLine[]): string[] {
  const [best] = ratingsOf(c, fixture, scorers);
  if (!best) return [];
  const [nome, , club, nota] = best;
  return nota === null ? [] : [says.best(nome, teamName(c, club), nota)];
}

/** A moment of the match, or else whoever scored, or at least the winner's crest. */
function picture(
  c: CareerState,
  { winner, scorers, told }: Game,
  photos: readonly MatchPhoto[],
): Pick<NewsItem, 'ph' | 'cap'> {
  const goals = photos.filter(({ kind }) => kind === 'gol');
  const photo = goals.find(({ team }) => team === winner) ?? goals[0] ?? photos[0];
  if (photo) {
    const cap =
      photo.kind === 'final'
        ? says.finalPhoto(told)
        : says.goalPhoto(photo, teamName(c, photo.team ?? winner));
    return { ph: { k: 'frame', id: photo.id }, cap };
  }
  const best = bestOf(scorers);
  if (best) {
    return { ph: faceOrCrest(c, best.name, winner), cap: says.scorerPhoto(best.name, told.winner) };
  }
  const president = scorers.find(({ note }) => note === goalNote('presidente'));
  if (president) {
    const { name: nome } = president;
    return { ph: { k: 'pres', abbr: winner, nome }, cap: says.presidentPhoto(nome, told.winner) };
  }
  return { ph: { k: 'crest', abbr: winner }, cap: told.winner };
}

/**
 * The user's games and remarkable ones get an article, others two lines. The news file it as a result.
 * `scorers` may know more than the game's record, which keeps no assists.
 */
export function result(
  c: CareerState,
  fixture: Fixture,
  label: string,
  photos: readonly MatchPhoto[] = [],
  scorers?: readonly ScorerLine[],
): Omit<NewsStory, 'kind'> {
  const game = gameOf(c, fixture, label);
  const { winner, loser, told } = game;
  const short = {
    title: says.title(told),
    lead: says.lead(told, bestOf(game.scorers)),
    clubs: [winner, loser],
  };
  const { score, shootout } = fixture.result!;
  const decisive = fixture.stage || shootout || Math.abs(score[0] - score[1]) >= THRASHING;
  if (!decisive && !involves(fixture, c.user)) return short;
  const goals = says.goals(told, game.scorers, scorersOf(fixture.result!, loser));
  return {
    ...short,
    body: [
      says.decided(told) + goals,
      ...consequences(c, game),
      ...bestPlayer(c, fixture, scorers),
    ],
    big: true,
    ...picture(c, game, photos),
  };
}
