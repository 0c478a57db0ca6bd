import { playerIn, where } from '../athletes/whereabouts.ts';
import { addDays, fmtMoney, rnd, thousandsDown, thousandsUp } from '../base/index.ts';
import { clubOf, teamName } from '../core/readings.ts';
import type { Bid, CareerState } from '../state/index.ts';
import { noteApproach } from './approaches.ts';
import { check } from './check.ts';
import type { MarketEvent } from './events.ts';
import { hire } from './hire.ts';
import { leagueMeans } from './needs.ts';
import { end, newTalk, openNegs, say } from './negotiations.ts';
import { vacancy, wcOf } from './places.ts';
import { cashOf } from './prices.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';
import { saleOrder } from './selling.ts';
import { pickTarget, type Target, weakest } from './targets.ts';

const { cpu, listed, answerDays } = RULES;

/** The computer clubs as they act today: those with a rumoured target first. */
function turns(c: CareerState): string[] {
  const draw = (abbr: string) => rnd(c, 'ordem', abbr, c.date, c.market.hour ?? 0);
  return c.world.teams
    .filter(({ abbr }) => abbr !== c.user)
    .map(({ abbr }) => ({ abbr, turn: draw(abbr) - (abbr in c.market.interest ? 1 : 0) }))
    .sort((a, b) => a.turn - b.turn)
    .map(({ abbr }) => abbr);
}

/** The user gets one bid a day, and only so many at once. */
const userHasEnough = (c: CareerState): boolean =>
  c.market.today === c.date ||
  openNegs(c).filter(({ dir }) => dir === 'sell').length >= cpu.toUserOpen;

/** A club offers the user money, an athlete or both; nothing that couldn't come about. */
function bid(c: CareerState, club: string, { out, w, fee: ask }: Target): MarketEvent | null {
  const { nome } = w.p;
  // Its last bid for him still stands.
  if (openNegs(c).some((talk) => talk.nome === nome && talk.to === club)) return null;
  const generous = !out && rnd(c, 'troca', club, nome, c.date) < cpu.swapChance;
  const offered = generous ? weakest(c, wcOf(clubOf(c, club))) : out;
  const swap = offered?.p.nome ?? null;

  const cash = cashOf(c, club);
  const price = ask * (nome in c.market.listed ? listed.price : 1);
  const share = out ? cpu.swapMoney : 1;
  const fee = Math.min(thousandsUp(Math.min(cash, price) * share), thousandsDown(cash));
  if (fee <= 0 || check(c, saleOrder(c, { nome, to: club, fee, swap }, w))) return null;

  const terms = `${fmtMoney(fee)}${swap ? ` + ${swap}` : ''}`;
  const neg: Bid = {
    ...newTalk(c),
    dir: 'sell',
    nome,
    pos: w.pos,
    from: c.user,
    to: club,
    stage: 'club',
    fee,
    ask,
    swap,
    expires: addDays(c.date, answerDays),
    last: `${teamName(c, club)} oferece ${terms}`,
  };
  say(c, neg, club, `Oferece ${terms}`);
  c.market.negs.unshift(neg);
  c.market.today = c.date;
  return { type: 'oferta', neg };
}

/** Ends a bid that its club can't keep after the deals that followed it; answers whether it stands. */
function stands(c: CareerState, event: MarketEvent): boolean {
  const w = event.type === 'oferta' && where(c, event.neg.nome);
  const error = w && check(c, saleOrder(c, event.neg, w));
  if (error) end(event.neg, error);
  return !error;
}

/** A club signs somebody who is free, if he likes, or pays another computer club's price. */
function sign(c: CareerState, club: string, { out, w, fee, salary }: Target): MarketEvent | null {
  const { nome } = w.p;
  if (w.abbr === null && rnd(c, 'livre', club, nome, c.date) >= cpu.freeAccept) return null;
  const deal = hire(c, { nome, to: club, fee, swap: out?.p.nome ?? null, salary });
  return deal.ok ? { type: 'transfer', deal } : null;
}

/**
 * Lets the computer clubs try one move each: at most `limit` of them, and with `onlyVacancy` those
 * that have a free place.
 */
export function cpuRound(
  c: CareerState,
  { limit = Number.POSITIVE_INFINITY, onlyVacancy = false } = {},
): MarketEvent[] {
  const { interest } = init(c).market;
  const avg = leagueMeans(c);
  const talks = openNegs(c);
  const events: MarketEvent[] = [];
  let acted = 0;
  for (const club of turns(c)) {
    if (acted >= limit) break;
    if (onlyVacancy && vacancy(clubOf(c, club)) === 0) continue;
    const prefer = interest[club];
    const noUser = userHasEnough(c);
    // It can wait for him.
    if (noUser && prefer !== undefined && playerIn(c, c.user, prefer)) continue;
    const target = pickTarget(c, club, avg, { prefer, noUser });
    delete interest[club];
    if (!target) continue;
    acted++;
    noteApproach(c, club, target.w.p.nome);
    const act = target.w.abbr === c.user ? bid : sign;
    const event = act(c, club, target);
    if (event) events.push(event);
  }
  // Whoever waits for an answer learns that somebody was faster.
  const lost = talks.filter(({ status }) => status === 'dead');
  return [
    ...events.filter((event) => stands(c, event)),
    ...lost.map((neg) => ({ type: 'encerrada' as const, neg })),
  ];
}
