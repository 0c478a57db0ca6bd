import { round } from '#common';
import { type AthleteLocator, where } from '../athletes/whereabouts.ts';
import type { CareerState, Purchase } from '../state/index.ts';
import { playerValue, wantOf } from './demands.ts';
import { negOf } from './negotiations.ts';
import { cashOf } from './prices.ts';
import { RULES } from './rules.ts';
import { roleLabel } from './standing.ts';

type ClubTerms = Pick<Purchase, 'fee' | 'parcelas' | 'sellOn' | 'bonusJogos' | 'bonusGols'>;

/**
 * What the user's proposal is worth to the club that sells. Bonuses go with a fee and don't replace
 * it: beyond that, or beyond what the user has left for them, no club expects to see them.
 */
export function clubValue(c: CareerState, w: AthleteLocator, n: ClubTerms): number {
  const { parcelas, sellOnValue, pJogos, pGols } = RULES.extras;
  const fee = n.fee * (parcelas[n.parcelas] ?? 1);
  const nextSale = (n.sellOn / 100) * n.fee * sellOnValue;
  const credible = Math.max(0, Math.min(n.fee, cashOf(c, c.user) - n.fee));
  const games = Math.min(n.bonusJogos, credible);
  const goals = Math.min(n.bonusGols, credible - games);
  return round(fee + nextSale + games * pJogos[roleLabel(c, w, c.user)] + goals * pGols[w.pos]);
}

/** What a purchase would be worth to both others with some of its terms changed. */
export function preview(
  c: CareerState,
  id: string,
  draft: Partial<Purchase>,
): { clubValue: number; want: number; playerValue: number; ask: number } | null {
  const n = negOf(c, id);
  const w = n && where(c, n.nome);
  if (n?.dir !== 'buy' || !w) return null;
  const terms = { ...n, ...draft };
  const want = wantOf(c, w, terms);
  return {
    clubValue: clubValue(c, w, terms),
    want,
    playerValue: playerValue(terms, want),
    ask: terms.ask,
  };
}
