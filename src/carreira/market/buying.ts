import { clamp } from '#common';
import { where } from '../athletes/whereabouts.ts';
import { isWildcard } from '../athletes/wildcards.ts';
import { counted, fmtMoney, type Refusal, thousands } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState, Purchase } from '../state/index.ts';
import { check, PLAIN_TERMS } from './check.ts';
import { defaultSeasons, demandOf } from './demands.ts';
import { newTalk, openNegs, say } from './negotiations.ts';
import { vacancy } from './places.ts';
import { askPrice, cashOf, noCash } from './prices.ts';
import { init } from './records.ts';
import { awaitReply } from './replyTimes.ts';
import { ROLE, RULES } from './rules.ts';
import { hasMoved, windowNow } from './windows.ts';

const hasVacancy = (c: CareerState): boolean => vacancy(clubOf(c, c.user)) > 0;

/** Why the user can't negotiate for an athlete now. */
export function canBuy(c: CareerState, nome: string): string | null {
  if (!windowNow(c)) return 'Mercado fechado';
  if (hasMoved(c, nome)) return 'Chegou ao clube nesta janela';
  const w = where(c, nome);
  if (!w) return 'Atleta não encontrado';
  if (w.abbr === c.user) return 'Atleta do seu elenco';
  if (w.abbr !== null && !isWildcard(w.p)) return 'Atleta do Draft não é negociável';
  if (w.pool) return 'Draftado livre: promova a wildcard';
  if (w.abbr !== null || hasVacancy(c)) return null;
  return 'Sem vaga de wildcard: libere um antes de contratar livre';
}

type Talk = { ok: true; neg: Purchase };

/** The user's talk about an athlete, which it opens when there is none. Nothing is sent. */
export function start(c: CareerState, nome: string): Talk | Refusal {
  const error = canBuy(init(c), nome);
  if (error !== null) return { error };
  const running = openNegs(c).find((n): n is Purchase => n.dir === 'buy' && n.nome === nome);
  if (running) return { ok: true, neg: running };

  const w = where(c, nome)!;
  const seasons = defaultSeasons(c, w);
  const neg: Purchase = {
    ...newTalk(c),
    ...PLAIN_TERMS,
    dir: 'buy',
    nome,
    pos: w.pos,
    from: w.abbr,
    to: c.user,
    stage: w.abbr === null ? 'player' : 'club',
    fee: 0,
    ask: askPrice(c, w),
    salary: w.abbr === null ? demandOf(c, w, c.user, seasons, 0) : 0,
    seasons,
    expires: null,
    last: '',
  };
  c.market.negs.unshift(neg);
  return { ok: true, neg };
}

type ClubTerms = 'fee' | 'swap' | 'parcelas' | 'sellOn' | 'bonusJogos' | 'bonusGols';
type PlayerTerms = 'salary' | 'seasons' | 'luvas' | 'role';
/** What the user proposes: the first terms to a club, the others to an athlete. */
export type Proposal = Partial<Pick<Purchase, ClubTerms | PlayerTerms>>;

/** Whole thousands, and nothing below zero. */
const amount = (value = 0): number => Math.max(0, thousands(value));

const withExtras = (first: string, extras: (string | false)[]): string =>
  [first, ...extras.filter(Boolean)].join(' · ');

/** What a proposal offers the athlete. */
const playerTerms = ({ seasons }: Purchase, o: Proposal): Pick<Purchase, PlayerTerms> => ({
  salary: Math.min(amount(o.salary), RULES.maxSalary),
  seasons: clamp(o.seasons ?? seasons, 1, 3),
  luvas: amount(o.luvas),
  role: o.role && Object.hasOwn(ROLE, o.role) ? o.role : null,
});

/** Why the user can't send a proposal to whomever the talk has reached. */
export function canOffer(c: CareerState, n: Purchase, o: Proposal): string | null {
  const barred = canBuy(c, n.nome);
  if (barred !== null) return barred;
  const cash = cashOf(c, c.user);
  if (n.stage === 'club') {
    if (amount(o.fee) > cash) return noCash(c);
    if (!o.swap && !hasVacancy(c)) return 'Sem vaga de wildcard: inclua um atleta na troca';
    // What forbids the transfer whatever the athlete will ask.
    return check(c, { ...n, swap: o.swap ?? null, fee: 0, salary: 0 });
  }
  const fee = n.from === null ? 0 : n.fee / n.parcelas;
  if (fee + amount(o.luvas) > cash) return noCash(c, ' para a taxa e as luvas');
  return check(c, { ...n, ...playerTerms(n, o) });
}

function offerToClub(c: CareerState, n: Purchase, o: Proposal): void {
  const fee = amount(o.fee);
  const swap = o.swap || null;
  const parcelas = clamp(o.parcelas ?? 1, 1, 3);
  const sellOn = RULES.extras.sellOn.find((share) => share === o.sellOn) ?? 0;
  const [bonusJogos, bonusGols] = [amount(o.bonusJogos), amount(o.bonusGols)];
  Object.assign(n, { fee, swap, parcelas, sellOn, bonusJogos, bonusGols });
  const text = withExtras(`Proposta de ${fmtMoney(fee)}${swap ? ` + ${swap}` : ''}`, [
    parcelas > 1 && `${parcelas} parcelas`,
    sellOn > 0 && `${sellOn}% de venda futura`,
    bonusJogos > 0 && `${fmtMoney(bonusJogos)} por ${RULES.extras.need} jogos`,
    bonusGols > 0 && `${fmtMoney(bonusGols)} por ${RULES.extras.need} gols`,
  ]);
  say(c, n, 'voce', text);
}

function offerToAthlete(c: CareerState, n: Purchase, o: Proposal): void {
  const { salary, seasons, luvas, role } = playerTerms(n, o);
  Object.assign(n, { salary, seasons, luvas, role });
  const length = counted(seasons, 'temporada', 'temporadas');
  const text = withExtras(`Salário de ${fmtMoney(salary)} por ${length}`, [
    luvas > 0 && `luvas de ${fmtMoney(luvas)}`,
    role !== null && `papel de ${ROLE[role].toLowerCase()}`,
  ]);
  say(c, n, 'voce', text);
}

/** Sends a proposal to whomever the talk has reached. */
export function offer(c: CareerState, nome: string, o: Proposal): Talk | Refusal {
  const talk = start(c, nome);
  if (!talk.ok) return talk;
  const { neg } = talk;
  const error = canOffer(c, neg, o);
  if (error !== null) return { error };
  if (neg.stage === 'club') offerToClub(c, neg, o);
  else offerToAthlete(c, neg, o);
  awaitReply(c, neg);
  return talk;
}
