import { manualTeam } from '../human/manualTeam.ts';
import type { Match, PlayerRecord } from '../state/index.ts';

/** The athlete whom the person moves, even while an assisted pass is on its way to him. */
export const isPersons = (m: Match, p: PlayerRecord): boolean =>
  m.control === p.id && manualTeam(m) === p.team;
