import type { Position, RosterPlayer } from '#clubs';
import { outdateAthlete } from '../core/journals.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { playerIn } from './whereabouts.ts';

/** Takes an athlete off a club's roster; the caller decides where he goes. */
export function leaveClub(
  c: CareerState,
  abbr: string,
  nome: string,
): { player: RosterPlayer; pos: Position } | null {
  const found = playerIn(c, abbr, nome);
  if (!found) return null;
  const { p, pos } = found;
  const { roster } = clubOf(c, abbr);
  roster[pos] = roster[pos].filter((athlete) => athlete !== p);
  const record = c.ath[nome];
  if (record) {
    record.club = null;
    delete record.th13;
  }
  outdateAthlete(c, nome);
  return { player: { ...p, isThirteenth: false }, pos };
}

/** Ends an athlete's contract: he becomes free. */
export function release(c: CareerState, abbr: string, nome: string): boolean {
  const left = leaveClub(c, abbr, nome);
  if (!left) return false;
  const player = { ...left.player, contractSeasons: 0, releaseClause: 0 };
  c.free.push({ nome, pos: left.pos, from: abbr, season: c.season, player });
  return true;
}
