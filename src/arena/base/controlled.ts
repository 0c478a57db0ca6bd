import type { MatchView, ViewPlayer } from '#engine';

/** The athlete whom the person moves, or null. */
export function controlled(view: MatchView): ViewPlayer | null {
  if (view.mode !== 'play' || view.control === null) return null;
  for (const p of view.players) {
    if (p.id === view.control) return p.active && p.team === view.userTeam ? p : null;
  }
  return null;
}
