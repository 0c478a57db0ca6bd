import { length, type PlayerRecord, type Point } from '../state/index.ts';

/** Turns an athlete to a direction of any length; without one he keeps his facing. */
export function face(p: PlayerRecord, dx: number, dy: number): void {
  const n = length(dx, dy);
  if (n === 0) return;
  p.fx = dx / n;
  p.fy = dy / n;
}

export const faceTowards = (p: PlayerRecord, at: Point): void => face(p, at.x - p.x, at.y - p.y);
