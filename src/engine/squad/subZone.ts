import {
  CX,
  dist,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  type Side,
  T,
} from '../state/index.ts';
import { enterPitch } from './pitch.ts';

/** Each side's zone on the benches' touchline, and the point of the pitch where its athletes leave. */
const ZONES: readonly Readonly<Point>[] = [
  { x: CX - PARAMS.SUB_ZONE_X, y: T },
  { x: CX + PARAMS.SUB_ZONE_X, y: T },
];
const EXITS: readonly Readonly<Point>[] = ZONES.map(({ x }) => ({ x, y: T + 0.6 }));

export const subZone = (team: Side): Readonly<Point> => ZONES[team]!;
export const exitPoint = (team: Side): Readonly<Point> => EXITS[team]!;
export const atExit = (p: PlayerRecord): boolean => dist(p, exitPoint(p.team)) < 0.9;

/** A point beside the zone, `out` metres towards the side's bench. */
const beside = (team: Side, out: number, y: number): Point => ({
  x: subZone(team).x + (team === 0 ? -out : out),
  y: T + y,
});

function facePitch(p: PlayerRecord): void {
  p.fx = 0;
  p.fy = 1;
}

/**
 * Lets an athlete wait beside his zone, whatever brought him off before; if he is off the pitch
 * already, he walks there.
 */
export function placeAtZone(p: PlayerRecord): void {
  p.transit = 'wait';
  p.fieldSub = false;
  if (p.y >= T) Object.assign(p, beside(p.team, 1.4, -1.1));
  p.vx = 0;
  p.vy = 0;
  facePitch(p);
}

/** He steps onto the pitch from where he waited. */
export function enterAtZone(m: Match, p: PlayerRecord, keeper = false): void {
  enterPitch(m, p, { x: p.x, y: p.y, keeper });
  p.justIn = 1.5;
  p.vy = 0.8;
  facePitch(p);
}

/**
 * One step of a walk off the pitch, to the bench's end on this side of the boards or to the zone;
 * who was sent off runs as long as he is in the way.
 * Who waits there steps to the line when the athlete whom he replaces comes near.
 */
export function offPitchWalk(p: PlayerRecord, leaver: PlayerRecord | null, dt: number): void {
  const near = leaver !== null && dist(leaver, subZone(p.team)) < 5;
  const target =
    p.transit === 'out'
      ? beside(p.team, 9, -1.6)
      : near
        ? beside(p.team, 0.9, -0.4)
        : beside(p.team, 1.4, -1.1);
  const dx = target.x - p.x;
  const dy = target.y - p.y;
  const left = length(dx, dy);
  if (left > 0.05) {
    const pace = p.y > T ? PARAMS.RUN : PARAMS.SUB_WALK;
    const speed = Math.min(pace, left / Math.max(dt, 0.001));
    p.fx = dx / left;
    p.fy = dy / left;
    p.vx = p.fx * speed;
    p.vy = p.fy * speed;
    p.x += p.vx * dt;
    p.y += p.vy * dt;
    return;
  }
  p.vx = 0;
  p.vy = 0;
  if (p.transit === 'wait') {
    facePitch(p);
  } else {
    p.transit = null;
    p.fieldSub = false;
  }
}
