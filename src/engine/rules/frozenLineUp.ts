import { emptyPitch, enterPitch, leavePitch } from '../squad/pitch.ts';
import { select } from '../squad/possession.ts';
import { active, controlled, type Match, type Side } from '../state/index.ts';

/** Takes everybody off for a one-off kick. */
export function freezeLineUps(m: Match, attackingTeam: Side): void {
  const line = active(m);
  m._setPieceRestore = {
    activeIds: line.map((p) => p.id),
    keeperIds: line.filter((p) => p.keeper).map((p) => p.id),
    attackingTeam,
  };
  emptyPitch(m);
}

/**
 * The same men as before the kick, where they were; a president and a keeper called for it go, though
 * the picture still shows them.
 */
export function restoreAfterSetPiece(m: Match): void {
  const before = m._setPieceRestore;
  if (!before) return;
  m._setPieceRestore = null;
  const moved = controlled(m);
  for (const p of m.players) {
    const keeper = before.keeperIds?.includes(p.id) ?? p.gk;
    if (!before.activeIds.includes(p.id)) {
      if (p.active) leavePitch(m, p);
    } else if (p.active) {
      p.keeper = keeper;
    } else {
      enterPitch(m, p, { x: p.x, y: p.y, keeper });
    }
  }
  if (!moved?.active || moved.keeper) select(m, true);
}
