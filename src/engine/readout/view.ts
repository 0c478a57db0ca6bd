import type { Match } from '../state/index.ts';
import type { MatchView } from './matchView.ts';

export function getView(m: Match): MatchView {
  throw new Error('not written yet: getView');
}
