import type { PlayerRecord, Point } from '../state/index.ts';

/**
 * Whether `q` stands less than `radius` from the line that runs from `a` to (`bx`, `by`), beside
 * its stretch between two fractions of the way.
 */
export function inLane(
  q: Point,
  a: Point,
  bx: number,
  by: number,
  radius: number,
  from: number,
  to: number,
): boolean {
  const dx = bx - a.x;
  const dy = by - a.y;
  const squared = dx * dx + dy * dy;
  const along = (q.x - a.x) * dx + (q.y - a.y) * dy;
  if (along <= from * squared || along >= to * squared) return false;
  const across = (q.x - a.x) * dy - (q.y - a.y) * dx;
  return across * across < radius * radius * squared;
}

/** Whether no outfield opponent stands less than `radius` from the lane from `p` to `q`. */
export function passeLivre(
  p: PlayerRecord,
  q: PlayerRecord,
  active: PlayerRecord[],
  radius = 0.95,
): boolean {
  if (p.x === q.x && p.y === q.y) return false;
  for (const o of active) {
    if (o.team !== p.team && !o.keeper && inLane(o, p, q.x, q.y, radius, 0.07, 0.96)) return false;
  }
  return true;
}
