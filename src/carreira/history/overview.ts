import type { CareerState } from '../state/index.ts';
import { ranking, records } from './index.ts';

/** What clubs and athletes have achieved in all the years. */
export const history = (c: CareerState) => {
  return { ranking: ranking(c, c.comp.teams), records: records(c) };
};
