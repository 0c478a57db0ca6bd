import { kick } from './ball/kick.ts';
import { DECISIONS, MOVES } from './human/submit.ts';
import { pauseStep } from './play/pause.ts';
import { physics } from './play/physics.ts';
import { requestFieldSub } from './rules/fieldSub.ts';
import { freeKick } from './rules/freeKickSetup.ts';
import { applyKeeperPolicy } from './squad/keeperPolicy.ts';
import { normalizeTeam } from './squad/normalizeTeam.ts';
import { ballInPlay, type Generation, PARAMS, VERSION } from './state/index.ts';

/** The engine of today's matches. */
export const NIMBRA: Generation = {
  version: VERSION,
  params: PARAMS,
  areaPenalties: true,
  coachesReact: true,
  chargingSlows: true,
  leaversTurn: true,
  moves: MOVES,
  decisions: DECISIONS,
  normalizeTeam,
  clockRuns: ballInPlay,
  physics,
  pause: pauseStep,
  kick,
  freeKick,
  keeperPolicy: applyKeeperPolicy,
  substitute: requestFieldSub,
};
