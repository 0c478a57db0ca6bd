import type { Match } from './match.ts';
import type { PlayerRecord } from './player.ts';
import type { Side } from './sides.ts';

/**
 * The side whose athletes the person moves. His own one-off kicks he may leave to the computer, and
 * a coach may take them.
 */
export function manualTeam(m: Match): Side | null {
  const { mode, setPiece, userTeam } = m;
  if (mode !== 'play' && mode !== 'coach') return null;
  const moves = setPiece?.attackingTeam === userTeam ? setPiece.manual : mode === 'play';
  return moves ? userTeam : null;
}

/** The athlete whom the person moves, even while an assisted pass is on its way to him. */
export const isPersons = (m: Match, p: PlayerRecord): boolean =>
  m.control === p.id && manualTeam(m) === p.team;
