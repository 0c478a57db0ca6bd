import { A } from '../squad/attributes.ts';
import { MARK_ROLES } from '../squad/tacticsWords.ts';
import { athlete, CY, type Match, ownLine, type PlayerRecord } from '../state/index.ts';

const markable = (p: PlayerRecord, rival: PlayerRecord | null): rival is PlayerRecord =>
  rival !== null && rival.team !== p.team && rival.active && !rival.keeper;

/** The rival whom an athlete was told to mark: by name, by role, or the best one. */
export function markTarget(m: Match, p: PlayerRecord): PlayerRecord | null {
  if (p.instr?.defense !== 'marcar') return null;
  const wanted = p.instr.markTarget;
  const named = athlete(m, wanted);
  if (markable(p, named)) return named;
  return (wanted && markByRole(m, p, wanted)) || foremost(m, p, null);
}

/** The rival who fills a role; none for a text that is no role. */
const markByRole = (m: Match, p: PlayerRecord, role: string): PlayerRecord | null =>
  MARK_ROLES.includes(role) ? foremost(m, p, role) : null;

/** Without a role the most skilful; of equals the first in the list. */
function foremost(m: Match, p: PlayerRecord, role: string | null): PlayerRecord | null {
  const ownGoal = ownLine(m, p.team);
  let best: PlayerRecord | null = null;
  let bestScore = Number.NEGATIVE_INFINITY;
  for (const rival of m.players) {
    if (rival.president || !markable(p, rival)) continue;
    const score = role ? merit(rival, role, p, ownGoal) : rival.skill;
    if (score > bestScore) {
      best = rival;
      bestScore = score;
    }
  }
  return best;
}

/** How well a rival fits a role in the eyes of his marker. */
function merit(rival: PlayerRecord, role: string, marker: PlayerRecord, ownGoal: number): number {
  const offCentre = Math.abs(rival.y - CY);
  switch (role) {
    case 'nove':
      return (rival.pos === 'ATA' ? 4 : 0) - Math.abs(rival.x - ownGoal);
    case 'ponta': {
      const side = Math.sign(marker.y - CY) || (marker.index % 2 === 1 ? 1 : -1);
      const wide = rival.pos === 'ATA' || rival.pos === 'MEI' ? 1 : 0;
      return offCentre * ((rival.y - CY) * side > 0 ? 1 : 0.35) + wide;
    }
    case 'meia':
      return (rival.pos === 'MEI' ? 6 : 0) - offCentre;
    default:
      return A(rival, 'passe');
  }
}
