import { athleteKey, findClub, type Position, type RosterPlayer } from '#clubs';
import { freeNumber } from '../base/index.ts';
import { outdateAthlete } from '../core/journals.ts';
import type { CareerState } from '../state/index.ts';
import { isUsers } from './bond.ts';
import { leaveClub } from './leaveClub.ts';
import { recordOf } from './records.ts';
import { RULES } from './rules.ts';
import { where } from './whereabouts.ts';

/** He is good for the new club by what he became in the old one. */
function carryDevelopment({ dev }: CareerState, nome: string, from: string | null, to: string) {
  const old = athleteKey(from ?? '', nome);
  const gained = dev[old];
  if (gained === undefined || from === to) return;
  delete dev[old];
  dev[athleteKey(to, nome)] = gained;
}

/** Ends talks that he is a part of, and what his last club had agreed with him or others. */
function endDealings({ market }: CareerState, nome: string) {
  for (const talk of market.negs) {
    if (talk.nome !== nome && talk.swap !== nome) continue;
    if (talk.status === 'done' || talk.status === 'dead') continue;
    talk.status = 'dead';
    talk.last = talk.nome === nome ? 'Atleta já negociado' : `${nome} já foi negociado`;
  }
  delete market.listed[nome];
  delete market.promises[nome];
  market.bonus = market.bonus.filter((bonus) => bonus.nome !== nome);
}

/**
 * The one way into a club: takes an athlete from wherever he is and enters him on the terms of
 * `contract`, as thirteenth man when it says so. Answers where he came from, or nothing when there is
 * no such athlete or club.
 */
export function joinClub(
  c: CareerState,
  nome: string,
  abbr: string,
  contract: Partial<RosterPlayer> = {},
): { pos: Position; from: string | null } | null {
  const club = findClub(c.world, abbr);
  const found = where(c, nome);
  if (!club || !found) return null;
  const { pos, free, pool } = found;
  const from = found.abbr ?? free?.from ?? null;
  let player = found.p;
  if (found.abbr) player = leaveClub(c, found.abbr, nome)!.player;
  else if (pool) delete c.draft.pool[nome];
  else c.free = c.free.filter((agent) => agent !== free);

  const portraits = player.fotoClube ?? from;
  club.roster[pos].push({
    ...player,
    isThirteenth: false,
    ...contract,
    numero: freeNumber(club, player.numero),
    ...(portraits && { fotoClube: portraits }),
  });
  carryDevelopment(c, nome, from, abbr);
  endDealings(c, nome);
  outdateAthlete(c, nome);

  const record = recordOf(c, nome, abbr, pos);
  record.club = abbr;
  record.pos = pos;
  record.mor = [];
  record.sem = 0;
  delete record.th13;
  if (contract.isThirteenth) record.th13 = { season: c.season, reg: 0, po: 0 };
  if (isUsers(c, record)) record.bond = RULES.bond.start;
  return { pos, from };
}
