/** The league's format: phases, stages, and the tables that fix their course. */

/** Seconds of the regulation clock at which the phases change. */
export const PHASE_BOUNDARIES = Object.freeze({
  DOUBLE: 1020,
  INTERVAL: 1200,
  RESTORE: 1380,
  END: 2160,
});

/** Until then one more athlete a side comes on every minute; seven a side begin here. */
export const RAMP_END = 300;

export type Phase =
  'ramp' | 'normal1' | 'double' | 'interval' | 'dice' | 'normal2' | 'matchball' | 'shootout';

export type Stage =
  | 'countdown'
  | 'drop'
  | 'live'
  | 'restart'
  | 'goal'
  | 'freekick'
  | 'interval'
  | 'dice-roll'
  | 'dice-select'
  | 'matchball-select'
  | 'shootout-select'
  | 'shootout-ready'
  | 'shootout-live'
  | 'shootout-result'
  | 'setpiece-ready'
  | 'setpiece-live'
  | 'setpiece-result'
  | 'finished';

/** Stages in which no secret card and no president's penalty may be called. */
export const SPECIALS_BLOCKED_STAGES: readonly Stage[] = Object.freeze([
  'interval',
  'dice-roll',
  'dice-select',
  'matchball-select',
  'shootout-select',
  'shootout-ready',
  'shootout-live',
  'shootout-result',
  'setpiece-ready',
  'setpiece-live',
  'setpiece-result',
  'countdown',
  'drop',
  'finished',
  'freekick',
]);

/** Stages that show what came out of a shot; a shootout has one of its own. */
export const OUTCOME_STAGES: readonly Stage[] = Object.freeze([
  'goal',
  'setpiece-result',
  'finished',
]);

/** Athletes a side for each face of the dice; 1 means one outfielder and the keeper. */
export const DICE_FACES: readonly DiceValue[] = Object.freeze([3, 2, 1, 3, 2, 1]);
export type DiceValue = 1 | 2 | 3;

export interface MatchballStage {
  /** Athletes a side. */
  n: number;
  /** The line-up includes the keeper from the start. */
  gk: boolean;
  /** Its keepers stay on; in the other formats they come and go with possession. */
  gkRequired: boolean;
  label: string;
}

/** The MatchBall's formats, in the order in which it goes through them. */
export const MATCHBALL_STAGES: readonly MatchballStage[] = Object.freeze([
  { n: 5, gk: false, gkRequired: false, label: '5×5' },
  { n: 4, gk: false, gkRequired: false, label: '4×4' },
  { n: 3, gk: false, gkRequired: false, label: '3×3' },
  { n: 2, gk: true, gkRequired: true, label: '1×1 + goleiro' },
  { n: 2, gk: false, gkRequired: false, label: '2×2 livre' },
]);
