import { type Match, PHASE_BOUNDARIES, RAMP_END, SPECIALS_BLOCKED_STAGES } from '../state/index.ts';

const { DOUBLE, RESTORE, END } = PHASE_BOUNDARIES;

/** Cards and presidents belong to the stretches of seven a side, whoever is missing there. */
export const specialsPhaseOpen = (m: Match): boolean =>
  !m.finished &&
  !m.setPiece &&
  !m.selection &&
  (m.phase === 'normal1' || m.phase === 'normal2') &&
  !SPECIALS_BLOCKED_STAGES.includes(m.stage) &&
  (m.fk === null || m.fk.kicked);

/** Cards also go by the clock, which may be ahead of the phase while a shot is in flight. */
export const secretCardWindowOpen = (m: Match): boolean =>
  m.clock >= RAMP_END &&
  m.clock < END &&
  (m.clock < DOUBLE || m.clock >= RESTORE) &&
  specialsPhaseOpen(m);
