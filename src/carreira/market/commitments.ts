import type { CareerState, MarketState } from '../state/index.ts';
import type { MarketEvent } from './events.ts';
import { payClub } from './payments.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

type Bonus = MarketState['bonus'][number];

/** Pays the instalments that are due, whatever the payer has. */
export function payDue(c: CareerState): MarketEvent[] {
  const { market } = init(c);
  const due = market.pay.filter((pay) => pay.due <= c.date);
  market.pay = market.pay.filter((pay) => pay.due > c.date);
  return due.map((pay) => {
    payClub(c, pay.from, pay.to, pay.value, `${pay.nome} · parcela`);
    return { type: 'parcela', pay };
  });
}

/** What a bonus counts since the transfer; none when the athlete has left the club that owes it. */
function progress({ ath }: CareerState, { nome, club, kind, base }: Bonus): number | null {
  const record = ath[nome];
  if (record?.club !== club) return null;
  return (kind === 'jogos' ? record.tot.j : record.tot.g) - base;
}

/** Pays the bonuses that athletes have reached, and forgets those that they can't reach any more. */
export function payBonuses(c: CareerState): MarketEvent[] {
  const events: MarketEvent[] = [];
  const { market } = init(c);
  market.bonus = market.bonus.filter((bonus) => {
    const count = progress(c, bonus);
    if (count === null || count < RULES.extras.need) return count !== null;
    const { nome, club, payTo, kind, value } = bonus;
    payClub(c, club, payTo, value, `${nome} · bônus por ${kind}`);
    events.push({ type: 'bonus', bonus });
    return false;
  });
  return events;
}

/** What a club still owes or may owe, and the shares that it has in athletes' next sales. */
export function commitments(
  c: CareerState,
  club: string,
): Pick<MarketState, 'pay' | 'bonus'> & { sellOn: { nome: string; pct: number }[] } {
  const { pay, bonus, sellOn } = init(c).market;
  return {
    pay: pay.filter(({ from }) => from === club),
    bonus: bonus.filter((one) => one.club === club),
    sellOn: Object.entries(sellOn)
      .filter(([, share]) => share.club === club)
      .map(([nome, { pct }]) => ({ nome, pct })),
  };
}
