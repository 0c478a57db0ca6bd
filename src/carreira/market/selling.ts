import { type AthleteLocator, where } from '../athletes/whereabouts.ts';
import { fmtMoney, type Refusal, thousands } from '../base/index.ts';
import type { Bid, CareerState } from '../state/index.ts';
import type { TransferOrder } from './check.ts';
import type { TransferDeal } from './events.ts';
import { swapFault } from './exchanges.ts';
import { hire } from './hire.ts';
import { athleteOf, end, GONE, negOf, say, turnDown } from './negotiations.ts';
import { askPrice, salaryFor } from './prices.ts';
import { awaitReply } from './replyTimes.ts';
import { RULES } from './rules.ts';
import { windowNow } from './windows.ts';

/** The transfer that a bid amounts to. */
export const saleOrder = (
  c: CareerState,
  { nome, to, fee, swap }: Pick<Bid, 'nome' | 'to' | 'fee' | 'swap'>,
  w: AthleteLocator,
): TransferOrder => ({ nome, to, fee, swap, salary: salaryFor(c, w) });

/** Carries out what a bid has come to, which ends it either way. */
export function sell(c: CareerState, n: Bid, w: AthleteLocator | null): TransferDeal | Refusal {
  const deal = w ? hire(c, saleOrder(c, n, w)) : { error: GONE };
  if (deal.ok) {
    n.status = 'done';
    n.last = 'Venda fechada';
  } else {
    end(n, deal.error);
  }
  return deal;
}

/**
 * What a bid is worth to the user's club: the fee, and the price of whoever comes in exchange, if he is
 * one whom any club would take.
 */
export function bidValue(c: CareerState, { nome, fee, swap }: Bid): number {
  const w = where(c, nome);
  const comes = swap ? where(c, swap) : null;
  return w?.abbr && comes && !swapFault(c, w, comes) ? fee + askPrice(c, comes) : fee;
}

/** Close enough to the price: clubs pay no more for somebody on the transfer list. */
export const isFair = (c: CareerState, bid: Bid): boolean =>
  bidValue(c, bid) >= bid.ask * RULES.listed.price;

/** The user answers a computer club's bid: "accept", "decline", or else asks for another fee. */
export function answerSale(
  c: CareerState,
  id: string,
  act: string,
  fee = 0,
): TransferDeal | { ok: true; neg?: Bid } | Refusal {
  const n = negOf(c, id);
  if (n?.dir !== 'sell' || n.status !== 'answer') return { error: 'Proposta encerrada' };
  if (!windowNow(c)) return { error: 'Mercado fechado' };
  if (act === 'accept') return sell(c, n, athleteOf(c, n));
  if (act === 'decline') {
    turnDown(c, n, 'Você recusou');
    return { ok: true };
  }
  n.counter = Math.max(n.fee, thousands(fee));
  n.round++;
  say(c, n, 'voce', `Contraproposta de ${fmtMoney(n.counter)}`);
  awaitReply(c, n);
  return { ok: true, neg: n };
}
