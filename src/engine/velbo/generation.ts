import { type Generation, isDuel, type Match, type Stage } from '../state/index.ts';
import { freeKick } from './freeKick.ts';
import { decisions, moves } from './humanMoves.ts';
import { kick } from './kick.ts';
import { keeperPolicy, substitute } from './lineup.ts';
import { physics } from './movement.ts';
import { REPLACED } from './params.ts';
import { pause } from './pause.ts';
import { plainerTeam } from './team.ts';

/** The clock also runs while everybody waits for a restart. */
const CLOCK_STAGES: ReadonlySet<Stage> = new Set(['live', 'restart', 'goal']);

const clockRuns = (m: Match): boolean => m.clockStarted && !isDuel(m) && CLOCK_STAGES.has(m.stage);

/** The engine of earlier matches: the same league, plainer play. */
export const VELBO: Generation = {
  version: 'velbo-v2.11',
  params: REPLACED,
  areaPenalties: false,
  coachesReact: false,
  chargingSlows: false,
  leaversTurn: false,
  moves,
  decisions,
  normalizeTeam: plainerTeam,
  clockRuns,
  physics,
  pause,
  kick,
  freeKick,
  keeperPolicy,
  substitute,
};
