import { type AthleteLocator, where } from '../athletes/whereabouts.ts';
import { addDays, fmtMoney, thousands, thousandsDown, thousandsUp } from '../base/index.ts';
import { teamName } from '../core/readings.ts';
import type { Bid, CareerState, MarketNegotiation, Purchase } from '../state/index.ts';
import { demandOf, luvasValue, playerValue, wantOf } from './demands.ts';
import type { MarketEvent } from './events.ts';
import { swapFault } from './exchanges.ts';
import { hire } from './hire.ts';
import { athleteOf, end, GONE, openNegs, say } from './negotiations.ts';
import { askPrice, cashOf } from './prices.ts';
import { clubValue } from './proposals.ts';
import { isDue } from './replyTimes.ts';
import { RULES } from './rules.ts';
import { sell } from './selling.ts';
import { buried } from './standing.ts';

const { clubRounds, answerDays, maxSalary, cpu } = RULES;

/** The talk is over. */
function over(neg: MarketNegotiation, type: 'expirou' | 'encerrada' | 'recusa', last: string) {
  end(neg, last);
  return { type, neg } as const;
}

/** It is the user's turn again. */
function answer(neg: MarketNegotiation, last: string) {
  neg.status = 'answer';
  neg.last = last;
  return { type: 'resposta', neg } as const;
}

/** A bidder answers the fee that the user asked for. */
function bidderReplies(c: CareerState, n: Bid, w: AthleteLocator): MarketEvent {
  const bidder = teamName(c, n.to);
  const most = thousandsDown(Math.min(cashOf(c, n.to), cpu.counterMax * askPrice(c, w)));
  const counter = n.counter ?? n.fee;
  if (counter <= most) {
    n.fee = counter;
    const deal = sell(c, n, w);
    return deal.ok ? { type: 'transfer', deal, neg: n } : { type: 'encerrada', neg: n };
  }
  // It may have spent by now what it offered.
  if (n.round >= clubRounds || most < n.fee) return over(n, 'recusa', `${bidder} desistiu`);
  const fee = Math.min(thousandsUp((n.fee + counter) / 2), most);
  const said = fee > n.fee ? 'Sobe para' : 'Mantém';
  n.fee = fee;
  say(c, n, n.to, `${said} ${fmtMoney(fee)}`);
  return answer(n, `${bidder} ${said.toLowerCase()} ${fmtMoney(fee)}`);
}

/** A club answers the user's proposal. */
function clubReplies(c: CareerState, n: Purchase, w: AthleteLocator): MarketEvent {
  const who = w.abbr!;
  const seller = teamName(c, who);
  n.ask = askPrice(c, w);
  n.round++;
  const lastRound = n.round >= clubRounds;

  const swap = n.swap && where(c, n.swap);
  const fault = swap && swapFault(c, w, swap);
  if (fault) {
    say(c, n, who, `Recusa ${n.swap} na troca`);
    n.swap = null;
    const last = `${seller} recusa a troca: ${fault}`;
    return lastRound ? over(n, 'recusa', last) : answer(n, last);
  }

  n.value = clubValue(c, w, n);
  // Proposals come in whole thousands, which must not miss the price by their rounding.
  if (n.value >= Math.min(n.ask, thousands(n.ask))) {
    n.stage = 'player';
    n.salary = demandOf(c, w, c.user, n.seasons, 0);
    const fee = fmtMoney(n.fee);
    const worth = n.value === n.fee ? '' : ` (vale ${fmtMoney(n.value)} para o clube)`;
    say(c, n, who, `Aceita ${fee}${worth}`);
    return answer(n, `${seller} aceita ${fee}; falta o atleta`);
  }
  if (lastRound) {
    say(c, n, who, 'Encerra a conversa');
    return over(n, 'recusa', `${seller} encerrou a conversa`);
  }
  say(c, n, who, `Pede ${fmtMoney(n.ask)}`);
  return answer(n, `${seller} pede ${fmtMoney(n.ask)}`);
}

/** The athlete answers the contract that the user offers him. */
function athleteReplies(c: CareerState, n: Purchase, w: AthleteLocator): MarketEvent {
  if (buried(c, w, c.user)) {
    say(c, n, 'atleta', 'Recusa: posição disputada demais');
    return over(n, 'recusa', `${n.nome} não quer disputar posição no ${teamName(c, c.user)}`);
  }
  const wanted = wantOf(c, w, n);
  if (playerValue(n, wanted) >= wanted) {
    const deal = hire(c, n);
    if (!deal.ok) {
      say(c, n, 'diretoria', deal.error);
      return answer(n, deal.error);
    }
    n.status = 'done';
    n.last = 'Contratação fechada';
    say(c, n, 'atleta', `Aceita ${fmtMoney(n.salary)}`);
    return { type: 'transfer', deal, neg: n };
  }
  n.pround++;
  const want = wantOf(c, w, n);
  n.salary = Math.min(Math.max(n.salary, thousandsUp(want - luvasValue(n, want))), maxSalary);
  say(c, n, 'atleta', `Pede ${fmtMoney(want)}`);
  return answer(
    n,
    `${n.nome} pede ${fmtMoney(want)}${n.luvas > 0 ? ' contando as luvas, que cobrem até um quarto disso' : ''}`,
  );
}

function reply(c: CareerState, n: MarketNegotiation): MarketEvent {
  const w = athleteOf(c, n);
  if (!w) return over(n, 'encerrada', GONE);
  n.expires = addDays(c.date, answerDays);
  if (n.dir === 'sell') return bidderReplies(c, n, w);
  return n.stage === 'club' ? clubReplies(c, n, w) : athleteReplies(c, n, w);
}

/** Lets talks lapse that the user left unanswered, and the others answer what is due. */
export function resolve(c: CareerState): MarketEvent[] {
  const talks = openNegs(c);
  const events: MarketEvent[] = [];
  for (const n of talks) {
    const lapsed = n.status === 'answer' && n.expires !== null && n.expires < c.date;
    if (lapsed) events.push(over(n, 'expirou', 'Sem resposta: proposta vencida'));
    else if (isDue(c, n)) events.push(reply(c, n));
  }
  // Whoever has left the user may have been the exchange in another purchase.
  const told = events.map((event) => 'neg' in event && event.neg);
  const lost = talks.filter((n) => n.dir === 'buy' && n.status === 'dead' && !told.includes(n));
  return [...events, ...lost.map((neg) => ({ type: 'encerrada' as const, neg }))];
}
