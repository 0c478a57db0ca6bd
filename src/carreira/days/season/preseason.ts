import { dict, seasonOf } from '../../base/index.ts';
import { outdate } from '../../core/journals.ts';
import type { CareerState } from '../../state/index.ts';
import { expireDecisions } from '../inbox/decisions.ts';
import { renewalStage } from '../inbox/renewals.ts';
import { welcome } from '../inbox/welcome.ts';

/** Opens a season's work: what is expected, and whose contracts have run out. */
export function startPreseason(c: CareerState) {
  c.preDone ??= dict();
  c.preDone[c.season] = true;
  // What the last season left behind is half a year old.
  expireDecisions(c);
  outdate(c, ({ date }) => seasonOf(date) < c.season);
  welcome(c);
  renewalStage(c);
}
