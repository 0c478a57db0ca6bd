import { dist, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import { EDGE, moveInside } from './pitchEdge.ts';
import { inOneWall } from './spacing.ts';

/** Nearer centres count as one point: they have no direction apart. m. */
const COINCIDENT = 1e-6;

/** After everybody has moved, no two bodies overlap. */
export function resolveBodies(m: Match, active: PlayerRecord[], owner: PlayerRecord | null): void {
  const widest = PARAMS.BODY_SPACE * PARAMS.BODY_SPACE;
  for (let i = 0; i < active.length; i++) {
    const a = active[i]!;
    for (let j = i + 1; j < active.length; j++) {
      const c = active[j]!;
      const dx = c.x - a.x;
      const dy = c.y - a.y;
      const square = dx * dx + dy * dy;
      if (square < widest) part(a, c, Math.sqrt(square), bodySpace(m, a, c, owner));
    }
  }
}

/** Who no longer plays is in nobody's way: he steps aside for all of them. */
export function giveWay(p: PlayerRecord, active: readonly PlayerRecord[]): void {
  for (const q of active) {
    const distance = dist(p, q);
    if (distance >= PARAMS.BODY_SPACE || distance < COINCIDENT) continue;
    const share = PARAMS.BODY_SPACE / distance;
    p.x = q.x + (p.x - q.x) * share;
    p.y = q.y + (p.y - q.y) * share;
  }
}

/** Duels for the ball and the men of a wall come closer than others. */
function bodySpace(m: Match, a: PlayerRecord, c: PlayerRecord, owner: PlayerRecord | null): number {
  const close = a.team === c.team ? inOneWall(m, a, c) : inDuel(a, owner) || inDuel(c, owner);
  return close ? PARAMS.BODY_CONTACT : PARAMS.BODY_SPACE;
}

const inDuel = (p: PlayerRecord, owner: PlayerRecord | null): boolean =>
  p === owner || p.action?.kind === 'tackle';

/**
 * Each gives way by half the overlap, and loses half the speed at which they close in. Nobody holds
 * up a keeper who goes to pick the ball up: they make way for him.
 */
function part(a: PlayerRecord, c: PlayerRecord, distance: number, space: number): void {
  if (distance >= space || distance < COINCIDENT) return;
  const nx = (c.x - a.x) / distance;
  const ny = (c.y - a.y) / distance;
  const overlap = space - distance;
  const yields = a.gatherAt !== null ? 0 : c.gatherAt !== null ? 1 : 0.5;
  moveInside(a, -nx * overlap * yields, -ny * overlap * yields, EDGE);
  moveInside(c, nx * overlap * (1 - yields), ny * overlap * (1 - yields), EDGE);

  const closing = (c.vx - a.vx) * nx + (c.vy - a.vy) * ny;
  if (closing >= 0) return;
  a.vx += nx * closing * yields;
  a.vy += ny * closing * yields;
  c.vx -= nx * closing * (1 - yields);
  c.vy -= ny * closing * (1 - yields);
}
