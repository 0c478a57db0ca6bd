import { type MatchEvent, PARAMS } from '#engine';
import { GATHER, type Gesture, SHOOT, THROW } from './gestures.ts';

/** A gesture that an event sets off in an athlete without an action. */
export interface Swing {
  keys: Gesture;
  /** Where it begins, and the seconds from one beat to the next. */
  beat: number;
  pace: number;
}

const SHOT: Swing = { keys: SHOOT, beat: 1, pace: 0.3 };
const PASS: Swing = { keys: SHOOT, beat: 1.3, pace: 0.3 };
const THROWN: Swing = { keys: THROW, beat: 1, pace: 0.3 };
/** His hands are at the ball when the engine puts it into them. */
const GATHERED: Swing = { keys: GATHER, beat: 0, pace: PARAMS.GK_GATHER };

export function swingOf(event: MatchEvent): { player: string; swing: Swing } | null {
  const { kind } = event;
  if (kind === 'shot') return { player: event.player, swing: SHOT };
  if (kind === 'keeper-gather') return { player: event.player, swing: GATHERED };
  if (kind !== 'pass') return null;
  const throws = event.z >= PARAMS.GK_HANDS_Z && event.kick !== 'gk-long';
  return { player: event.player, swing: throws ? THROWN : PASS };
}
