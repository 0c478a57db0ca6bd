import { dict, seasonOf } from '../../base/index.ts';
import { outdate } from '../../core/journals.ts';
import type { CareerState } from '../../state/index.ts';
import { expireDecisions } from '../inbox/decisions.ts';
import { renewalStage } from '../inbox/renewals.ts';
import { welcome } from '../inbox/welcome.ts';

/** Nobody has to read any more what the last season left behind, once this one's work has begun. */
export function outdateLastSeason(c: CareerState) {
  if (c.preDone?.[c.season]) outdate(c, ({ date }) => seasonOf(date) < c.season);
}

/** Opens a season's work: what is expected, and whose contracts have run out. */
export function startPreseason(c: CareerState) {
  c.preDone ??= dict();
  c.preDone[c.season] = true;
  expireDecisions(c);
  outdateLastSeason(c);
  welcome(c);
  renewalStage(c);
}
