import { B, clamp, L, type PlayerRecord, R, T } from '../state/index.ts';

/** Athletes stay this far inside the lines, and a keeper this far from the goal lines. m. */
export const EDGE = 0.6;
export const KEEPER_EDGE = 0.1;

/** Holds an athlete inside the lines; one who just came on may still stand on the benches' strip. */
export function holdInside(p: PlayerRecord, edgeX: number): void {
  p.x = clamp(p.x, L + edgeX, R - edgeX);
  p.y = clamp(p.y, p.justIn > 0 ? T - EDGE : T + EDGE, B - EDGE);
}
