import {
  controlled,
  dir,
  length,
  type Match,
  type PlayerRecord,
  type Point,
} from '../state/index.ts';

/** A stick moved by no more than this rests. */
export const STICK_REST = 0.08;
/** A burst, and the pause before the next effort, s. */
export const BURST = 0.2;
const BURST_PAUSE = 1.05;

export const stickLength = (m: Match): number => length(m.input.x, m.input.y);

/** The stick's direction, or another one while it rests. */
export function stickOr(m: Match, otherwise: Point, rest = STICK_REST): Point {
  const n = stickLength(m);
  return n > rest ? { x: m.input.x / n, y: m.input.y / n } : otherwise;
}

/** Where an athlete looks; one who faces a touchline has the goal in view too. */
export const lookOf = (m: Match, p: PlayerRecord): Point => ({
  x: p.fx || dir(m, p.team),
  y: p.fy,
});

/** The athlete whom the person moves, if he is on the pitch. */
export function personsMan(m: Match): PlayerRecord | null {
  const p = controlled(m);
  return p?.active && p.team === m.userTeam ? p : null;
}

export function burst(p: PlayerRecord): void {
  p.dash = BURST;
  p.tackle = BURST_PAUSE;
}
