import { teamName } from '../../core/readings.ts';
import type { CareerState } from '../../state/index.ts';
import { decide } from './decisions.ts';

/** A season begins with squad, board and press. */
export function welcome(c: CareerState) {
  const { season, user, board, presidents } = c;
  const club = teamName(c, user);
  const president = presidents[user] ?? 'A presidência';
  const goal = board.goal?.text ?? 'Terminar entre os seis primeiros';
  const key = `s${season}`;
  decide(c, 'kickoff', { club }, { from: 'vestiario', key });
  decide(c, 'ivDiretoria', { club, president, goal }, { key });
  decide(c, 'ivImprensa', { club }, { from: 'imprensa', key, blocking: false, important: false });
}
