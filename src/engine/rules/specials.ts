import { type Match, PHASE_BOUNDARIES, SPECIALS_BLOCKED_STAGES } from '../state/index.ts';

const { DOUBLE, RESTORE, END } = PHASE_BOUNDARIES;
/** First card of a match, regulation seconds. */
const CARDS_FROM = 300;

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
  m.clock >= CARDS_FROM &&
  m.clock < END &&
  (m.clock < DOUBLE || m.clock >= RESTORE) &&
  specialsPhaseOpen(m);
