import { moveBond } from '../athletes/bond.ts';
import { ownMorale } from '../athletes/morale.ts';
import type { CareerState, RolePromise } from '../state/index.ts';
import { payBonuses } from './commitments.ts';
import type { MarketEvent } from './events.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

const { games: GAMES, rate } = RULES.contract;

/** Days that an athlete is angry about a broken promise. */
const ANGER = 56;

function judge(c: CareerState, nome: string, promise: RolePromise): MarketEvent {
  const record = c.ath[nome]!;
  const kept = promise.played / promise.games >= rate[promise.role];
  moveBond(record, kept ? 4 : -6);
  if (kept) ownMorale(c, record, 3, 'promessa cumprida');
  else ownMorale(c, record, -8, 'promessa quebrada', ANGER);
  return { type: kept ? 'promessa-ok' : 'promessa-quebrada', nome, pr: { ...promise } };
}

/** Counts a round for the promises made to athletes who could play in it. */
function keepCount(c: CareerState, played?: ReadonlySet<string>): MarketEvent[] {
  const { promises } = init(c).market;
  const events: MarketEvent[] = [];
  for (const [nome, promise] of Object.entries(promises)) {
    const { club } = promise;
    if (c.ath[nome]?.club !== club) delete promises[nome];
    else if (played?.has(`${club}:avail:${nome}`)) {
      promise.games++;
      if (played.has(`${club}:${nome}`)) promise.played++;
      if (promise.games < GAMES) continue;
      events.push(judge(c, nome, promise));
      delete promises[nome];
    }
  }
  return events;
}

/**
 * What a played round means for bonuses and promises. `played` has "club:athlete" for each who played
 * and "club:avail:athlete" for each who could have.
 */
export const afterRound = (c: CareerState, played?: ReadonlySet<string>): MarketEvent[] => [
  ...payBonuses(c),
  ...keepCount(c, played),
];
