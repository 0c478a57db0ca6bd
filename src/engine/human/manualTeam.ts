import type { Match, Side } from '../state/index.ts';

/** The side whose athletes the person moves; a coach only takes kicks that he asked for. */
export function manualTeam(m: Match): Side | null {
  if (m.mode === 'play') return m.userTeam;
  const kicks = m.mode === 'coach' && m.setPiece?.manual && m.setPiece.attackingTeam === m.userTeam;
  return kicks ? m.userTeam : null;
}
