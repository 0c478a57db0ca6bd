import { dict, isMap } from '../base/index.ts';
import type { AmbienceState, CareerState } from '../state/index.ts';
import { pickCaptain } from './captain.ts';
import { RULES } from './rules.ts';

/** Gives a career the ambience that it lacks, and its clubs fans and a captain. */
export function init(c: CareerState): CareerState {
  c.amb ??= dict<unknown>({ scout: null, press: null }) as unknown as AmbienceState;
  for (const map of ['rival', 'minutes', 'protest'] as const) {
    if (!isMap(c.amb[map])) c.amb[map] = dict();
  }
  for (const { abbr } of c.world.teams) {
    const club = c.clubs[abbr];
    if (!club) continue;
    club.fans ??= RULES.fans.start;
    club.captain ??= pickCaptain(c, abbr);
  }
  return c;
}
