import { findClub, POSITIONS, type Position, type RosterPlayer, type TeamRow } from '#clubs';
import type { CareerState, FreeAgent, PoolEntry } from '../state/index.ts';

/** An athlete in a club. */
export interface RosteredAthlete {
  p: RosterPlayer;
  pos: Position;
  abbr: string;
}

function inRoster({ abbr, roster }: TeamRow, nome: string): RosteredAthlete | null {
  for (const pos of POSITIONS) {
    const p = roster[pos].find((athlete) => athlete.nome === nome);
    if (p) return { p, pos, abbr };
  }
  return null;
}

/** Finds an athlete in the clubs. */
export function playerOf(c: CareerState, nome: string): RosteredAthlete | null {
  for (const club of c.world.teams) {
    const found = inRoster(club, nome);
    if (found) return found;
  }
  return null;
}

/** Finds an athlete in one club. */
export function playerIn(c: CareerState, abbr: string, nome: string): RosteredAthlete | null {
  const club = findClub(c.world, abbr);
  return club && inRoster(club, nome);
}

/** Where an athlete is: in a club, on the free list or in the draft's pool. */
export interface AthleteLocator {
  p: RosterPlayer;
  pos: Position;
  abbr: string | null;
  /** Set when he has no club; `from` is his last one. */
  free?: FreeAgent | Pick<PoolEntry, 'from'>;
  pool?: PoolEntry;
}

export const locateFree = (free: FreeAgent): AthleteLocator => {
  return { p: free.player, pos: free.pos, abbr: null, free };
};
export const locatePooled = (pool: PoolEntry): AthleteLocator => {
  return { p: pool.player, pos: pool.pos, abbr: null, free: { from: pool.from }, pool };
};

export function where(c: CareerState, nome: string): AthleteLocator | null {
  const rostered = playerOf(c, nome);
  if (rostered) return rostered;
  const free = c.free.find((agent) => agent.nome === nome);
  if (free) return locateFree(free);
  const pool = c.draft.pool[nome];
  return pool ? locatePooled(pool) : null;
}
