/*
 * Draws, for each active athlete whose feet are in sight, the way to his target, his velocity, a
 * ring if he claims a loose ball, and a panel of text. Places come from the engine's records and
 * pass through spot to the surface, while doings turns the same record into the panel's lines.
 */
import type { PlayerRecord } from '#engine';
import type { DebugFrame } from './frame.ts';
import { spot } from './places.ts';
import type { Surface } from './surface.ts';

/** By side. */
const TEAM = ['#ffe14d', '#7fd4ff'] as const;
/** Over an athlete's head, m. */
const OVERHEAD = 2.15;

/** Where everybody is bound for, and what he is doing. */
export function drawAthletes(surface: Surface, { engine }: DebugFrame): void {
  for (const p of engine.active()) {
    const feet = spot(p);
    if (!surface.see(feet)) continue;
    const colour = TEAM[p.team];
    const target = { x: p.tgtX, y: p.tgtY };
    if (Math.hypot(target.x - p.x, target.y - p.y) > 0.3) {
      surface.line([feet, spot(target)], { colour, dash: [5, 4], opacity: 0.7 });
      surface.block(spot(target), 6, colour);
    }
    // The arrow ends where he would be in 0.3 s, so 5 m/s gives 1.5 m on the pitch. At 0.4 m/s or
    // less there is none.
    if (Math.hypot(p.vx, p.vy) > 0.4) {
      surface.arrow(feet, spot({ x: p.x + 0.3 * p.vx, y: p.y + 0.3 * p.vy }), { colour });
    }
    if (!engine.ball.owner && engine.claim[p.team]?.id === p.id) {
      surface.ellipse(feet, 16, 7, { colour, width: 3 });
    }
    const head = surface.see(spot(p, OVERHEAD));
    if (head) surface.panel(doings(p, engine.ball.owner === p.id), colour, () => head);
  }
}

function doings({ intent, eta, scores, action, cool }: PlayerRecord, hasBall: boolean): string[] {
  // A missing or infinite estimate fails isFinite, so the intent stands alone and toFixed is not
  // reached.
  const lines = [Number.isFinite(eta) ? `${intent} · ETA ${eta!.toFixed(2)} s` : intent];
  if (hasBall && scores) {
    const values = Object.entries(scores).map(([name, value]) => `${name} ${value.toFixed(2)}`);
    lines.push(values.join(' '));
  }
  // An action that has run its full duration is no longer told, even if the record still holds it.
  if (action && action.elapsed < action.duration) {
    const style = 'style' in action ? action.style : '';
    lines.push(`AÇÃO ${action.kind} ${style}`.trim());
  }
  if (cool > 0) lines.push(`recupera ${cool.toFixed(2)} s`);
  return lines;
}
