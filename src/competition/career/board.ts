import { clamp } from '#common';
import { leagueTable } from '../league.ts';
import { RULES } from '../rules.ts';
import type { BoardGoal, Campaign } from './campaign.ts';

/** From here on a board asks for more, and down to here for less. */
const AMBITIOUS = 75;
const MODEST = 35;
/** Index into the goals, for a club without a League behind it. */
const FIRST_GOAL = 2;

/** What the board asks of the season: as good a place as in the last League, give or take a step. */
export function boardGoal({ season, history, board }: Campaign): BoardGoal {
  const { boardGoals } = RULES;
  const last = history.findLast(({ comp }) => comp === 'Liga');
  const met = last ? boardGoals.findIndex(({ max }) => last.place <= max) : FIRST_GOAL;
  const level = met < 0 ? boardGoals.length - 1 : met;
  const step = board.patience >= AMBITIOUS ? -1 : board.patience <= MODEST ? 1 : 0;
  return { season, ...boardGoals[clamp(level + step, 0, boardGoals.length - 1)]! };
}

/** Clubs from the lower end of the table that would take the user's coach. */
export function dismissalOffers({ comp, lastLeague, user }: Campaign): string[] {
  const order =
    comp.kind === 'league'
      ? leagueTable(comp).map(({ abbr }) => abbr)
      : (lastLeague?.order ?? comp.teams);
  return order
    .slice(-RULES.offers.pool)
    .filter((abbr) => abbr !== user)
    .slice(0, RULES.offers.count);
}

/** Moves the board's patience; at its end the coach is dismissed. */
export function judge(career: Campaign, change: number) {
  const { board } = career;
  board.patience = clamp(board.patience + change, 0, 100);
  if (board.patience <= RULES.board.dismissAt) career.fired = true;
}

/** What a League's final place does to a board's patience. */
export function placeVerdict(place: number): number {
  if (place >= 9) return RULES.board.seasonBottom;
  return place <= 3 ? RULES.board.seasonTop : 0;
}

export function dismiss(career: Campaign) {
  career.phase = 'fired';
  career.offers = dismissalOffers(career);
}

/** Counts a game of the user's club; answers whether its coach is now dismissed. */
export function careerAfterMatch(career: Campaign, won: boolean): boolean {
  career.record.games++;
  if (won) career.record.wins++;
  judge(career, won ? RULES.board.win : RULES.board.loss);
  if (career.fired) dismiss(career);
  return career.fired;
}
