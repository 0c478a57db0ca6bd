import { athleteKey } from '#clubs';
import { fresh } from '../../athletes/index.ts';
import { where } from '../../athletes/whereabouts.ts';
import { seasonOf } from '../../base/index.ts';
import type { AthleteCareer, CareerState } from '../../state/index.ts';

/** Seasons without a club after which an athlete is forgotten. */
const MEMORY = 2;

function isForgotten({ season }: CareerState, { last, perfil }: AthleteCareer): boolean {
  const active = last === null ? (perfil?.desde ?? 1) - 1 : seasonOf(last);
  return season - 1 - active >= MEMORY;
}

/** Only what he has achieved is kept. */
function forget(c: CareerState, nome: string) {
  const { pos, tot } = c.ath[nome]!;
  const last = where(c, nome)!.free!.from;
  delete c.dev[athleteKey(last ?? '', nome)];
  delete c.draft.pool[nome];
  c.free = c.free.filter((agent) => agent.nome !== nome);
  for (const known of [c.trn.att, c.trn.nota, c.trn.led, c.market.scout, c.market.seen]) {
    delete known[nome];
  }
  if (tot.j === 0) delete c.ath[nome];
  else c.ath[nome] = { ...fresh(null, pos), tot, fim: c.season - 1 };
}

/** At the end of a season, those whom nobody wants any more make room for others. */
export function forgetClubless(c: CareerState) {
  const clubless = [...Object.keys(c.draft.pool), ...c.free.map(({ nome }) => nome)];
  for (const nome of clubless) if (isForgotten(c, c.ath[nome]!)) forget(c, nome);
}
