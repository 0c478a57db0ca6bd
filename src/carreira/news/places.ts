import { type ClubStanding, standing } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';

export type Place = Required<Pick<ClubStanding, 'pos' | 'pts' | 'j' | 'v'>> &
  Pick<ClubStanding, 'group'>;

/** Where a club stands in the table of the running edition, when it is in one. */
export function placeOf(c: CareerState, abbr: string): Place | null {
  const row = standing(c, abbr);
  return row?.pos === undefined ? null : (row as Place);
}
