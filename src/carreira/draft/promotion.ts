import type { RosterPlayer } from '#clubs';
import { clamp } from '#common';
import { score } from '../athletes/index.ts';
import { joinClub } from '../athletes/joinClub.ts';
import { locatePooled } from '../athletes/whereabouts.ts';
import { careerMean } from '../athletes/worth.ts';
import { type Refusal, rnd } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import { promotedClause, vacancy, windowNow } from '../market/index.ts';
import type { CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';
import { hasRoomFor } from './squads.ts';

const { refuse, wantScore, wantMatches, wantAvg } = RULES.wildcard;

/** Whether he is good enough to want a wildcard's contract whenever he can get one. */
export function wantsWildcard(c: CareerState, nome: string, player: RosterPlayer): boolean {
  if (score(c, null, player) >= wantScore) return true;
  const matches = c.ath[nome]?.tot.nn ?? 0;
  return matches >= wantMatches && careerMean(c, nome)! >= wantAvg;
}

/** Makes somebody whom nobody drafted a wildcard of the user's club. */
export function promote(
  c: CareerState,
  nome: string,
  seasons?: number,
): { ok: true; nome: string; seasons: number } | Refusal {
  const { user, draft, date } = c;
  const entry = draft.pool[nome];
  if (!entry) return { error: 'Atleta fora do pool' };
  const { player, pos } = entry;
  if (!windowNow(c)) return { error: 'Mercado fechado' };
  if (vacancy(clubOf(c, user)) === 0) return { error: 'Sem vaga de wildcard' };
  if (!hasRoomFor(c, user, pos)) return { error: 'Já tem dois goleiros' };
  if (!wantsWildcard(c, nome, player) && rnd(c, 'promo', nome, date) < refuse) {
    return { error: `${nome} recusou ser wildcard agora` };
  }
  const contractSeasons = clamp(seasons || 2, 1, 3);
  joinClub(c, nome, user, {
    category: 'WILDCARD',
    permanentWildcard: true,
    salary: 0,
    contractSeasons,
    releaseClause: promotedClause(c, locatePooled(entry)),
  });
  return { ok: true, nome, seasons: contractSeasons };
}
