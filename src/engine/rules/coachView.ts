import type { CoachView } from '../readout/matchView.ts';
import type { Match, Side } from '../state/index.ts';

export function coachView(m: Match, team: Side): CoachView {
  throw new Error('not written yet: coachView');
}
