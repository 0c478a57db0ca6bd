import type { Kick, Match, PlayerRecord } from '../state/index.ts';
import { type KickProfile, kickLine } from './kickLine.ts';
import { passProfile } from './passProfile.ts';
import { shotProfile } from './shotProfile.ts';

/** How the ball would leave an athlete's foot now. Its noise leaves the generator where it is. */
export function kickProfile(m: Match, p: PlayerRecord, wanted: Kick): KickProfile {
  const line = kickLine(m, p, wanted);
  return wanted.shot ? shotProfile(m, p, line) : passProfile(m, p, line);
}
