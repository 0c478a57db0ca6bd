import { type Refusal, thousands } from '../base/index.ts';
import { cashOf, noCash } from '../market/prices.ts';
import type { CareerState, PickOffer } from '../state/index.ts';
import { storedOrder } from './order.ts';
import { RULES } from './rules.ts';
import { init } from './stages.ts';

const { top, bottom, premium, cpuOffer: overpaid } = RULES.pick;
const LAST_PICK = 30;
/** Picks of the first round, and how far behind the user's the bidder's may be. */
const FIRST_ROUND = 10;
const REACH = 5;

/** What a pick is worth, by its number. */
export const pickValue = (n: number): number =>
  thousands(bottom + ((top - bottom) * (LAST_PICK - n)) / (LAST_PICK - 1));

/** The user gives a pick and gets another for `price`; answers whose that was. */
function exchange(c: CareerState, give: number, get: number, price: number): string {
  const { order, trades } = c.draft;
  const other = order[get - 1]!;
  order[get - 1] = c.user;
  order[give - 1] = other;
  const [from, to] = get < give ? [other, c.user] : [c.user, other];
  trades.push({ date: c.date, from, to, give, get, price });
  return other;
}

export interface PickQuote {
  price: number;
  /** The user's pick that goes the other way. */
  give: number;
  club: string;
}

/** What moving up to a pick costs the user. */
function quote(c: CareerState, n: number): PickQuote | Refusal {
  const { cur, stage } = init(c).draft;
  const order = storedOrder(c);
  const club = order[n - 1];
  // A season without a draft has no picks to sell.
  if (!club || n <= cur || club === c.user || stage === 'done') {
    return { error: 'Escolha indisponível' };
  }
  const give = order.indexOf(c.user, n) + 1;
  if (give === 0) return { error: 'Você não tem escolha depois desta' };
  return { price: thousands((pickValue(n) - pickValue(give)) * premium), give, club };
}

export function tradeQuote(c: CareerState, n: number): PickQuote | null {
  const quoted = quote(c, n);
  return 'error' in quoted ? null : quoted;
}

/** The user buys an earlier pick with money and his next one. */
export function tradeUp(
  c: CareerState,
  n: number,
): { ok: true; price: number; other: string; give: number; get: number } | Refusal {
  const quoted = quote(c, n);
  if ('error' in quoted) return quoted;
  const { price, give } = quoted;
  if (price > cashOf(c, c.user)) return { error: noCash(c) };
  return { ok: true, price, other: exchange(c, give, n, price), give, get: n };
}

/** Once in a draft, a club behind the user wants his first-round pick when it is near. */
export function cpuOffer(c: CareerState): PickOffer | null {
  const { draft, user } = c;
  const { order, cur, offered } = draft;
  const own = order.indexOf(user, cur);
  if (offered || own < 0 || own > cur + 1 || own >= FIRST_ROUND) return null;
  const behind = order.slice(own + 1, own + 1 + REACH);
  const club = behind.find((abbr) => abbr !== user);
  if (!club) return null;
  const mine = own + 1;
  const theirs = mine + 1 + behind.indexOf(club);
  const money = thousands((pickValue(mine) - pickValue(theirs)) * overpaid);
  draft.offered = true;
  draft.offer = { club, mine, theirs, money };
  return draft.offer;
}

export function answerOffer(
  c: CareerState,
  accept: boolean,
): { ok: true; accepted: false } | { ok: true; accepted: true; offer: PickOffer } | Refusal | null {
  const { offer, order, cur } = c.draft;
  if (!offer) return null;
  c.draft.offer = null;
  if (!accept) return { ok: true, accepted: false };
  const { club, mine, theirs, money } = offer;
  if (mine <= cur || order[mine - 1] !== c.user || order[theirs - 1] !== club) {
    return { error: 'A oferta caducou' };
  }
  exchange(c, mine, theirs, -money);
  return { ok: true, accepted: true, offer };
}
