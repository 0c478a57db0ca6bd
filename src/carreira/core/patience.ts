import { clamp } from '#common';
import type { CareerState } from '../state/index.ts';

/** Moves a board's patience with its coach. The user's stands in two places. */
export function movePatience(c: CareerState, abbr: string, by: number) {
  const club = c.clubs[abbr];
  if (!club) return;
  const now = abbr === c.user ? c.board.patience : club.patience;
  club.patience = clamp(now + by, 0, 100);
  if (abbr === c.user) c.board.patience = club.patience;
}
