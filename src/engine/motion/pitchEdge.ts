import { B, clamp, L, type PlayerRecord, R, T } from '../state/index.ts';

/** Athletes stay this far inside the lines, and a keeper this far from the goal lines. m. */
export const EDGE = 0.6;
export const KEEPER_EDGE = 0.1;
/** The taker of a throw-in or corner stands this near to the line, m. */
export const LINE_EDGE = 0.35;

/**
 * Moves an athlete, up to the edge. Who was put beyond it, for a restart or from the bench, walks in
 * and is not thrown; who just came on may still step back onto the benches' strip.
 */
export function moveInside(
  p: PlayerRecord,
  dx: number,
  dy: number,
  edgeX: number,
  edgeY = EDGE,
): void {
  const top = p.justIn > 0 ? T - EDGE : T + edgeY;
  p.x = clamp(p.x + dx, Math.min(p.x, L + edgeX), Math.max(p.x, R - edgeX));
  p.y = clamp(p.y + dy, Math.min(p.y, top), Math.max(p.y, B - edgeY));
}
