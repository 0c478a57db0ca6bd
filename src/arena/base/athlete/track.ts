import type { Vector3 } from 'three';

/** Seconds over which the speed is measured. */
const WINDOW = 0.2;
/** Rates per second at which speed, acceleration and heading follow. */
const SETTLE = 12;
const SURGE = 8;
const TURN = 14;
/** A longer way in one frame is a new place, not a step, metres. */
export const JUMP = 1.5;
const PLACES = 64;

/**
 * How a figure moves on screen. It goes by what is drawn, not by the engine's speeds: after a goal
 * the figure stands, and in a replay it may be slow.
 */
export interface Track {
  /** The last places, x, z and time in turn, as a ring. */
  places: Float32Array;
  first: number;
  count: number;
  clock: number;
  /** m/s. */
  vTela: number;
  vx: number;
  vz: number;
  /** m/s². */
  ax: number;
  az: number;
  /** Radians about Y; null before the figure is first turned. */
  yaw: number | null;
  /** What the last turn was short of its aim. */
  giro: number;
  /** Radians through two steps. */
  phase: number;
  saltou: boolean;
}

export const newTrack = (): Track => ({
  places: new Float32Array(3 * PLACES),
  first: 0,
  count: 0,
  clock: 0,
  vTela: 0,
  vx: 0,
  vz: 0,
  ax: 0,
  az: 0,
  yaw: null,
  giro: 0,
  phase: 0,
  saltou: false,
});

/** Forgets the way so far: the next place is a fresh start. */
export function forget(track: Track): void {
  track.count = 0;
  track.yaw = null;
}

const at = (track: Track, place: number): number => 3 * ((track.first + place) % PLACES);

function remember(track: Track, x: number, z: number): void {
  if (track.count === PLACES) {
    track.first++;
    track.count--;
  }
  const i = at(track, track.count++);
  track.places[i] = x;
  track.places[i + 1] = z;
  track.places[i + 2] = track.clock;
}

/** Measures the figure's speed from its new place; returns the metres it moved since the last. */
export function medirPasso(track: Track, { x, z }: Vector3, dt: number): number {
  const { places } = track;
  const last = at(track, track.count - 1);
  const moved = track.count > 0 ? Math.hypot(x - places[last]!, z - places[last + 1]!) : 0;
  track.saltou = track.count === 0 || moved > JUMP;
  if (track.saltou) {
    track.count = 0;
    track.clock = 0;
    track.vTela = track.vx = track.vz = track.ax = track.az = 0;
  } else if (dt <= 0) return 0;
  track.clock += dt;
  remember(track, x, z);
  while (track.count > 2 && track.clock - places[at(track, 1) + 2]! >= WINDOW) {
    track.first++;
    track.count--;
  }
  const oldest = at(track, 0);
  const age = track.clock - places[oldest + 2]!;
  if (age <= 1e-6) return 0;
  const share = 1 - Math.exp(-SETTLE * dt);
  const dx = (x - places[oldest]!) / age - track.vx;
  const dz = (z - places[oldest + 1]!) / age - track.vz;
  const felt = 1 - Math.exp(-SURGE * dt);
  track.ax += ((dx * share) / dt - track.ax) * felt;
  track.az += ((dz * share) / dt - track.az) * felt;
  track.vx += dx * share;
  track.vz += dz * share;
  track.vTela = Math.hypot(track.vx, track.vz);
  return moved;
}

/** Where somebody of the view faces, as a yaw. */
export const facing = ({ fx, fy }: { fx: number; fy: number }): number => Math.atan2(fx, fy);

/** The same direction within half a turn either way. */
export const wrap = (angle: number): number => Math.atan2(Math.sin(angle), Math.cos(angle));

/** Turns the figure towards a heading; returns the radians it turned. */
export function virar(track: Track, heading: number, dt: number): number {
  if (track.yaw === null || track.saltou) {
    track.yaw = heading;
    track.giro = 0;
    return 0;
  }
  if (dt <= 0) return 0;
  track.giro = wrap(heading - track.yaw);
  const turn = track.giro * (1 - Math.exp(-TURN * dt));
  track.yaw += turn;
  return turn;
}
