import { round } from '#common';
import { releaseKick } from '../ball/kick.ts';
import {
  canAct,
  dist,
  isKick,
  type KickAction,
  type Match,
  PARAMS,
  type PlayerRecord,
  record,
} from '../state/index.ts';
import { tackleContact } from './contests.ts';

/**
 * Moves every gesture on and applies those whose contact frame has come. True when a tackle was a
 * foul: play has stopped, and the rest waits.
 */
export function actionStep(m: Match, dt: number): boolean {
  for (const p of m.players) {
    const { action } = p;
    if (!action) continue;
    action.elapsed += dt;
    if (!p.active || !canAct(m)) {
      p.action = null;
      continue;
    }
    if (!action.contacted && action.elapsed >= action.contact) {
      action.contacted = true;
      action.contactX = m.ball.x;
      action.contactY = m.ball.y;
      if (action.kind === 'tackle' && tackleContact(m, p, action)) return true;
      if (isKick(action)) kickContact(m, p, action);
    }
    if (action.elapsed >= action.duration) p.action = null;
  }
  return false;
}

/** The ball leaves the foot if it is there; it may come a moment late. */
function kickContact(m: Match, p: PlayerRecord, action: KickAction): void {
  if (m.ball.owner !== p.id) return;
  const reach = dist(p, m.ball);
  if (reach <= PARAMS.KICK_REACH) {
    const { targetX: x, targetY: y, speed, receiver } = action;
    releaseKick(m, p, { x, y, speed, shot: action.kind === 'shoot', receiver });
  } else if (action.elapsed < action.contact + PARAMS.KICK_STRETCH) {
    action.contacted = false;
  } else {
    record(m, 'kick-miss', { player: p.id, team: p.team, reach: round(reach, 2) });
    p.action = null;
  }
}
