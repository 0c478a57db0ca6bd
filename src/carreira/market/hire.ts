import type { RosterPlayer } from '#clubs';
import { clamp, round } from '#common';
import { teamMorale } from '../athletes/index.ts';
import { joinClub } from '../athletes/joinClub.ts';
import { type AthleteLocator, where } from '../athletes/whereabouts.ts';
import { addDays, type Refusal } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { check, PLAIN_TERMS, type TransferOrder } from './check.ts';
import { defaultSeasons } from './demands.ts';
import type { TransferDeal } from './events.ts';
import { payAthlete, payClub } from './payments.ts';
import { expected, scoreOf } from './prices.ts';
import { RULES } from './rules.ts';
import { windowNow } from './windows.ts';

type Terms = Required<TransferOrder>;

/** The athlete's new contract; his clause never falls. */
function contractOf(c: CareerState, w: AthleteLocator, terms: Terms): Partial<RosterPlayer> {
  const { salary, seasons } = terms;
  const worth = Math.max(salary, expected(c, w)) * seasons * RULES.clause;
  return {
    category: 'WILDCARD',
    salary,
    contractSeasons: seasons,
    releaseClause: Math.max(w.p.releaseClause || 0, worth),
  };
}

/** Pays a club: the first instalment now, the others week by week, and whoever has a share. */
function payFee(c: CareerState, seller: string, { nome, to, fee, parcelas, sellOn }: Terms) {
  const { pay, sellOn: shares } = c.market;
  const first = round(fee / parcelas);
  payClub(c, to, seller, first, nome);
  for (let k = 1; k < parcelas; k++) {
    const value = round((fee - first) / (parcelas - 1));
    pay.push({ from: to, to: seller, value, due: addDays(c.date, RULES.extras.every * k), nome });
  }
  const share = shares[nome];
  if (share && share.club !== to && share.club !== seller) {
    payClub(c, seller, share.club, round((fee * share.pct) / 100), `${nome} · venda futura`);
  }
  delete shares[nome];
  if (sellOn > 0) shares[nome] = { club: seller, pct: sellOn };
}

/** What the buyer will owe once the athlete has shown himself. */
function agreeBonuses(c: CareerState, payTo: string, { nome, to, bonusJogos, bonusGols }: Terms) {
  const { j = 0, g = 0 } = c.ath[nome]?.tot ?? {};
  const bonuses = [
    { kind: 'jogos', value: bonusJogos, base: j },
    { kind: 'gols', value: bonusGols, base: g },
  ] as const;
  for (const bonus of bonuses) {
    if (bonus.value > 0) c.market.bonus.push({ nome, club: to, payTo, ...bonus });
  }
}

/** Carries a transfer out, the only way in which clubs get wildcards from each other. */
export function hire(c: CareerState, order: TransferOrder): TransferDeal | Refusal {
  const error = check(c, order);
  if (error !== null) return { error };
  const w = where(c, order.nome)!;
  const terms: Terms = {
    ...PLAIN_TERMS,
    ...order,
    seasons: clamp(order.seasons ?? defaultSeasons(c, w), 1, 3),
  };
  const { nome, to, swap, luvas, role, seasons } = terms;
  const seller = w.abbr;

  const open = windowNow(c);
  const move = (athlete: string, club: string, contract?: Partial<RosterPlayer>) => {
    joinClub(c, athlete, club, contract);
    if (open) c.market.moved[athlete] = open.id;
  };
  move(nome, to, contractOf(c, w, terms));
  if (swap && seller !== null) move(swap, seller);

  if (seller !== null) {
    if (terms.fee > 0) payFee(c, seller, terms);
    agreeBonuses(c, seller, terms);
    teamMorale(c, seller, -1, 'venda');
  }
  payAthlete(c, to, luvas, 'luvas', nome);
  if (role && to === c.user) {
    c.market.promises[nome] = { role, club: to, since: c.date, games: 0, played: 0 };
  }
  teamMorale(c, to, 2, 'contratacao');

  const { salary, fee, parcelas, sellOn, bonusJogos, bonusGols } = terms;
  const score = scoreOf(c, where(c, nome)!);
  const agreed = { salary, seasons, fee, parcelas, sellOn, bonusJogos, bonusGols, luvas, role };
  return { ok: true, nome, from: seller, to, swap: swap || null, pos: w.pos, score, ...agreed };
}
