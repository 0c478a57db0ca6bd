import { type CareerState, Carreira, type MarketNegotiation } from '#carreira';
import type { Terms, View } from '../../view.ts';

const { M } = Carreira;

/** What the user could propose next, if he changed nothing. */
function firstTerms(c: CareerState, talk: MarketNegotiation): Terms {
  const { id, nome, swap, fee, ask } = talk;
  const nothingElse = { parcelas: 1, sellOn: 0, bonusJogos: 0, bonusGols: 0, luvas: 0 };
  if (talk.dir === 'sell') {
    // What a low bid lacks is what he would ask for.
    const asked = talk.counter || fee + Math.max(0, ask - M.bidValue(c, talk));
    return { id, swap, fee: asked, salary: 0, seasons: 1, role: null, ...nothingElse };
  }
  const { parcelas, sellOn, bonusJogos, bonusGols, luvas, seasons, pround } = talk;
  const w = M.where(c, nome);
  return {
    ...{ id, swap, parcelas, sellOn, bonusJogos, bonusGols, luvas, seasons },
    fee: fee || ask,
    salary: talk.salary || (w ? M.demandOf(c, w, c.user, seasons, pround) : 0),
    role: talk.role ?? 'rotacao',
  };
}

/** The terms on the table, with what the user has changed. */
export const termsOf = ({ c, terms }: View, talk: MarketNegotiation): Terms =>
  terms?.id === talk.id ? terms : firstTerms(c, talk);

/** The bigger the fee, the bigger its steps. */
function feeStep(fee: number): number {
  if (fee >= 1_000_000) return 100_000;
  return fee >= 200_000 ? 50_000 : 10_000;
}

const STEPS = {
  fee: feeStep,
  salary: () => 1000,
  bonusJogos: () => 10_000,
  bonusGols: () => 10_000,
  luvas: () => 10_000,
};
/** An amount that the user raises and lowers. */
export type Amount = keyof typeof STEPS;

/** The amount after one step up or down. */
export function stepped(terms: Terms, field: Amount, direction: number): number {
  const value = terms[field];
  const next = Math.max(0, value + direction * STEPS[field](value));
  return field === 'salary' ? Math.min(next, M.RULES.maxSalary) : next;
}
