import { dict } from '../../base/index.ts';
import { outdate } from '../../core/journals.ts';
import type { CareerState } from '../../state/index.ts';
import { expireDecisions } from '../inbox/decisions.ts';
import { renewalStage } from '../inbox/renewals.ts';
import { welcome } from '../inbox/welcome.ts';

/** Opens a season's work: what is expected, and whose contracts have run out. */
export function startPreseason(c: CareerState) {
  c.preDone ??= dict();
  c.preDone[c.season] = true;
  // The last season is half a year ago.
  expireDecisions(c);
  outdate(c);
  welcome(c);
  renewalStage(c);
}
