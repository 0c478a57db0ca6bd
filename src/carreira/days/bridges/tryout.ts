import type { MatchResult } from '#competition';
import { fmtDate, fmtShort } from '../../base/index.ts';
import { addStory, note } from '../../core/journals.ts';
import type { CareerDate, CareerState, TryoutGame, TryoutState } from '../../state/index.ts';
import { build, dayDate, fromArena, gameData, pending, simulate } from '../../tryout/index.ts';
import { gamesOf } from '../../tryout/record.ts';

/** Sets the season's try-out up and announces it, unless too few could play. */
export function openTryout(c: CareerState): TryoutState | null {
  const tryout = build(c);
  if (!tryout || tryout.skipped) return tryout;
  const { teams, games } = tryout;
  const days = [dayDate(c, 0), dayDate(c, 1)];
  const count = teams.reduce((sum, { names }) => sum + Object.values(names).flat().length, 0);
  const others =
    c.season > 1 ? ', os prospects novos e quem sobrou do último Draft' : ' e os prospects novos';
  const lead = `${count} atletas em ${teams.length} times: os draftados que os clubes não protegeram${others}.`;
  addStory(c, 'draft', `Try-out do Draft em ${days.map(fmtShort).join(' e ')}`, lead, []);
  const body = `${days.map(fmtDate).join(' e ')}: ${games.length} partidas, ${count} atletas. Quem você assistir jogar tem a nota revelada.`;
  note(c, 'scout', 'Try-out marcado', body);
  return tryout;
}

/** A rating as it is: "8", "7,5". */
const plain = (rating: number): string => String(rating).replace('.', ',');

function tellGames(c: CareerState, games: readonly TryoutGame[]) {
  const results = games.flatMap(({ home, away, result }) =>
    result ? { home, away, ...result } : [],
  );
  if (results.length === 0) return;
  const line = results
    .map(({ home, away, score }) => `Time ${home} ${score[0]} × ${score[1]} Time ${away}`)
    .join(' · ');
  const [best] = results.flatMap(({ mvp }) => mvp ?? []).sort((a, b) => b.nota - a.nota);
  if (!best) {
    addStory(c, 'draft', 'Try-out do Draft', `${line}.`, []);
    return;
  }
  const { nome } = best;
  const nota = plain(best.nota);
  addStory(c, 'draft', `Try-out: ${nome} é o destaque`, `${line}. ${nome}, nota ${nota}.`, []);
  note(c, 'scout', 'Try-out jogado', `${line}. Destaque: ${nome} (${nota}).`);
}

/** Tells of a day's games together, once all have been played. */
function tellDay(c: CareerState, date: CareerDate) {
  const games = gamesOf(c).filter((game) => game.date === date);
  if (games.every(({ result }) => result)) tellGames(c, games);
}

/** Plays every game that is due. */
export function catchUp(c: CareerState) {
  const played = pending(c).flatMap(({ id }) => simulate(c, id) ?? []);
  for (const date of new Set(played.map((game) => game.date))) tellDay(c, date);
}

export function tryoutPlay(c: CareerState, id: string): TryoutGame | null {
  const game = simulate(c, id);
  if (game) tellDay(c, game.date);
  return game;
}

/** Both teams of a game with their benches, for the arena. */
export const tryoutWatchData = (c: CareerState, id: string): ReturnType<typeof gameData> =>
  gameData(c, id, true);

/** Takes the result of a game that the user has watched. */
export function tryoutArena(c: CareerState, id: string, result: MatchResult): TryoutGame | null {
  const game = fromArena(c, id, result);
  if (game) tellDay(c, game.date);
  return game;
}
