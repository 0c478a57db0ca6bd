import { announce, type Match, record } from '../state/index.ts';
import { requestSelection } from './selection.ts';

/** With a leader at 36:00, the first side to pass his score by one goal wins. */
export function startMatchball(m: Match): void {
  const target = Math.max(...m.score) + 1;
  m.phase = 'matchball';
  m.target = target;
  m.mbIndex = 0;
  m.mbClock = 0;
  m.pendingReduction = false;
  requestSelection(m, 'matchball');
  announce(m, `MATCHBALL · META ${target}`, 2);
  record(m, 'matchball-start', { target });
}
