import { athleteKey } from '#clubs';
import { round } from '#common';
import type { AthleteCareer, CareerState } from '../state/index.ts';

/** Points that every season takes, and the square of those behind an athlete besides. */
const SEASON = 0.45;
const WEAR = 0.006;
/** Games that are a season to a body, and the age that leaves no mark on it. */
const GAMES = 16;
const FRESH = 20;

/** The seasons that show: nobody knows the ages of those who were there first, but their games. */
const seasonsIn = ({ tot, perfil }: AthleteCareer): number =>
  Math.max(tot.j / GAMES, perfil ? perfil.idade - FRESH : 0);

/**
 * Another season in everybody's legs. Whoever trains, plays and scores gains more than that for some
 * years; without it, all would be as good as one can be in the end.
 */
export function growOlder({ ath, dev }: CareerState) {
  for (const [nome, record] of Object.entries(ath)) {
    if (record.club === null) continue;
    const key = athleteKey(record.club, nome);
    dev[key] = round((dev[key] ?? 0) - SEASON - WEAR * seasonsIn(record) ** 2, 2);
  }
}
