import {
  CX,
  dist,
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
 * Where he goes off the pitch: to the bench's end on this side of the boards, or beside the zone, and
 * nearer the line when the athlete whom he replaces comes near.
 */
export function offPitchSpot(p: PlayerRecord, leaver: PlayerRecord | null): Point {
  if (p.transit === 'out') return beside(p.team, 9, -1.6);
  const near = leaver !== null && dist(leaver, subZone(p.team)) < 5;
  return near ? beside(p.team, 0.9, -0.4) : beside(p.team, 1.4, -1.1);
}
