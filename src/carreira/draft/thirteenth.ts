import { athletesOf, type Position, type RosterPlayer } from '#clubs';
import { joinClub } from '../athletes/joinClub.ts';
import { release } from '../athletes/leaveClub.ts';
import { locateFree, locatePooled } from '../athletes/whereabouts.ts';
import type { Refusal } from '../base/index.ts';
import { RULES as MARKET } from '../market/index.ts';
import { scoreOf } from '../market/prices.ts';
import type { CareerState } from '../state/index.ts';
import { hasRoomFor, sendToPool } from './squads.ts';
import { init } from './stages.ts';

/** Somebody without a club who could be one's thirteenth man. */
export interface Candidate13 {
  nome: string;
  pos: Position;
  p: RosterPlayer;
  from: string | null;
  kind: 'free' | 'pool';
  /** A prospect; only known of those left in the draft. */
  gen?: boolean;
  score: number;
}

/** The best first. */
export function candidates13(c: CareerState, abbr: string): Candidate13[] {
  const clubless = [...c.free.map(locateFree), ...Object.values(c.draft.pool).map(locatePooled)];
  return clubless
    .filter(({ pos }) => hasRoomFor(c, abbr, pos))
    .map((w): Candidate13 => {
      const { p, pos, free, pool } = w;
      const about = { nome: p.nome, pos, p, from: free?.from ?? null, score: scoreOf(c, w) };
      return pool ? { ...about, kind: 'pool', gen: pool.gen ?? false } : { ...about, kind: 'free' };
    })
    .sort((a, b) => b.score - a.score);
}

/** A club's new thirteenth man. */
export interface Thirteenth {
  nome: string;
  club: string;
  pos: Position;
}

function sign(c: CareerState, club: string, { nome, p, pos }: Candidate13): Thirteenth {
  const salary = Math.min(p.salary || 0, MARKET.maxSalary);
  joinClub(c, nome, club, { isThirteenth: true, salary });
  return { nome, club, pos };
}

/** The user names his thirteenth man or nobody; then every other club takes the best it can get. */
export function thirteenth(
  c: CareerState,
  nome?: string | null,
): { ok: true; events: Thirteenth[] } | Refusal {
  const { draft, user, world } = init(c);
  if (draft.stage !== 'thirteenth') return { error: 'Fase do 13º encerrada' };
  const events: Thirteenth[] = [];
  if (nome) {
    const chosen = candidates13(c, user).find((candidate) => candidate.nome === nome);
    if (!chosen) return { error: 'Atleta indisponível' };
    events.push(sign(c, user, chosen));
  }
  for (const { abbr } of world.teams) {
    const best = abbr === user ? undefined : candidates13(c, abbr)[0];
    if (best) events.push(sign(c, abbr, best));
  }
  draft.stage = 'done';
  return { ok: true, events };
}

/** The season is over for all thirteenth men. */
export function releaseThirteenth(c: CareerState) {
  for (const club of c.world.teams) {
    for (const { athlete } of athletesOf(club)) {
      if (!athlete.isThirteenth) continue;
      if (athlete.category === 'WILDCARD') release(c, club.abbr, athlete.nome);
      else sendToPool(c, club.abbr, athlete.nome);
    }
  }
}
