import { release as letGo } from '../athletes/index.ts';
import { ownMorale } from '../athletes/morale.ts';
import type { RosteredAthlete } from '../athletes/whereabouts.ts';
import type { Refusal } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { end, openNegs } from './negotiations.ts';
import { payAthlete } from './payments.ts';
import { canSpare, wcOf } from './places.ts';
import { cashOf, noCash } from './prices.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';
import { windowNow } from './windows.ts';

const NOT_HIS: Refusal = { error: 'Só wildcard do seu elenco' };

const ownWildcard = (c: CareerState, nome: string): RosteredAthlete | undefined =>
  wcOf(clubOf(c, c.user)).find(({ p }) => p.nome === nome);

/** Ends the contract of one of the user's wildcards, who becomes free. */
export function release(c: CareerState, nome: string): { ok: true; cost: number } | Refusal {
  const own = ownWildcard(c, nome);
  if (!own) return NOT_HIS;
  if (!windowNow(c)) return { error: 'Mercado fechado' };
  const cost = (own.p.salary || 0) * RULES.releaseMult;
  if (!canSpare(clubOf(c, c.user), own.pos)) {
    return { error: 'O elenco ficaria sem a posição' };
  }
  if (cost > cashOf(c, c.user)) return { error: noCash(c) };
  payAthlete(c, c.user, cost, 'rescisao', nome);
  letGo(c, c.user, nome);
  for (const talk of openNegs(c)) {
    if (talk.nome === nome || talk.swap === nome) end(talk, `${nome} já foi liberado`);
  }
  return { ok: true, cost };
}

/** Puts one of the user's wildcards on the transfer list, which he doesn't like, or takes him off. */
export function list(
  c: CareerState,
  nome: string,
  on: boolean,
): { ok: true; listed: boolean } | Refusal {
  if (!ownWildcard(c, nome)) return NOT_HIS;
  const { listed } = init(c).market;
  if (!on) delete listed[nome];
  else if (!listed[nome]) {
    listed[nome] = c.date;
    ownMorale(c, c.ath[nome]!, RULES.listed.morale, 'transferível');
  }
  return { ok: true, listed: on };
}
