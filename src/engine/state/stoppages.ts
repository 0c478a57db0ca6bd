import type { Match } from './match.ts';
import type { PlayerRecord } from './player.ts';
import type { RestartKind } from './restarts.ts';
import type { Side } from './sides.ts';

/**
 * Play rests for so many seconds at least, until everybody is on his place for a side's restart. One
 * that is `automatic` is a pass to the nearest mate; else whoever has the ball plays on.
 */
export function awaitRestart(
  m: Match,
  kind: RestartKind,
  team: Side,
  seconds: number,
  automatic: boolean,
): void {
  m.stage = 'restart';
  m.timer = seconds;
  m.restartAuto = automatic;
  m.restartKind = kind;
  m.restartTeam = team;
}

/** The clock waits until a restart's ball moves. */
export function markDeadBall(m: Match, kind: RestartKind): void {
  m.deadBall = { kind, x: m.ball.x, y: m.ball.y, at: m.elapsed };
}

/** The ball belongs to nobody and stops; it is no shot. Its height is left as it is. */
export function freeBall(m: Match): void {
  m.ball.owner = null;
  m.ball.shot = false;
  m.ball.vx = 0;
  m.ball.vy = 0;
}

/** The same, and it lies on the ground. */
export function layBall(m: Match): void {
  freeBall(m);
  m.ball.z = 0;
  m.ball.vz = 0;
}

/** Drops what an athlete was doing with the ball or an opponent. */
export function clearActs(p: PlayerRecord): void {
  p.action = null;
  p.dribble = null;
  p.shield = null;
  p.kickQueue = null;
}

export function clearInteractions(m: Match): void {
  for (const p of m.players) clearActs(p);
}
