/*
 * Turns the line of a pass into the way the ball is struck. It starts from a flat ground pass,
 * lets a keeper's or an outfield player's branch change that, and at last raises the start to the
 * ball's height. A pass that fits no branch stays the flat kick.
 */
import { A } from '../squad/attributes.ts';
import { CY, goalX, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import { along, beside, flatKick, type KickLine, type KickProfile } from './kickLine.ts';

const { GRAVITY } = PARAMS;

export function passProfile(m: Match, p: PlayerRecord, line: KickLine): KickProfile {
  const profile = flatKick('pass-ground', line);
  if (p.keeper) distribute(profile, line);
  else strike(m, p, profile, line);
  // A ball played out of the hands or the air leaves from its height.
  profile.z0 = Math.max(profile.z0, m.ball.z);
  return profile;
}

/** A high ball: its peak, and how far away it comes down. */
function loft(profile: KickProfile, kind: string, peak: number, land: number, top: number): void {
  // Time to rise to the peak and fall again, 2 * sqrt(2 * peak / g), lengthened by 4 percent.
  const time = 2 * Math.sqrt((2 * peak) / GRAVITY) * 1.04;
  profile.kind = kind;
  profile.vz = Math.sqrt(2 * GRAVITY * peak);
  // The floor of 4 wins over `land`: a ball with 2 seconds in the air meant to land 6 away gets 4,
  // not 3, and carries farther.
  profile.vh = Math.max(4, land / time);
  profile.spin.top = top;
}

function distribute(profile: KickProfile, { d, speed, noise }: KickLine): void {
  if (d > 18) {
    loft(profile, 'gk-long', 5 + 2 * noise(1), 0.92 * d, -4);
  } else if (d > 9) {
    profile.kind = 'gk-throw';
    profile.z0 = 1.55;
    profile.vz = 1.2 + 0.8 * noise(1);
    profile.vh = Math.max(9, 0.8 * speed);
  }
}

function strike(m: Match, p: PlayerRecord, profile: KickProfile, line: KickLine): void {
  const { d, noise } = line;
  // The order decides: a cross is never tested for a blocked lane, and a blocked pass is lofted
  // even when it is long enough for a long ball.
  if (d > 8 && isCross(m, p, line)) {
    loft(profile, 'pass-cross', 2.4 + 1.2 * noise(1), 0.95 * d, 3);
    // With `uy` 0.8 and the goal 10 ahead in x the product is -8, so the side spin is negative; on
    // the other wing it turns positive.
    const bendsToGoal = -line.uy * (goalX(m, p.team) - m.ball.x) > 0;
    profile.spin.side = (bendsToGoal ? 1 : -1) * (5 + 3 * noise(2));
  } else if (d >= PARAMS.LOFT_MIN && laneBlocked(m, p, line)) {
    loft(profile, 'pass-lofted', 2.3 + 0.9 * noise(1), 0.98 * d, -5);
  } else if (d >= PARAMS.LONG_BALL) {
    loft(profile, 'pass-long', 2.6 + 2.2 * noise(1), 0.98 * d, -6);
  } else if (line.speed > 15 && noise(1) < 0.45) {
    profile.kind = 'pass-driven';
    profile.vz = 0.6 + 0.8 * noise(2);
  } else if (noise(1) < (1 - A(p, 'passe')) * 0.5) {
    // A weak passer's ball bounces a little.
    profile.vz = 0.35 + 0.35 * noise(2);
  }
}

/** From the wing into the box. */
function isCross(m: Match, p: PlayerRecord, line: KickLine): boolean {
  const goal = goalX(m, p.team);
  const fromWing = Math.abs(m.ball.y - CY) > 8 && Math.abs(m.ball.x - goal) < 15;
  return fromWing && Math.abs(line.y - CY) < 8 && Math.abs(line.x - goal) < 11;
}

/** An opponent stands in the way, near neither end of it. */
function laneBlocked(m: Match, p: PlayerRecord, line: KickLine): boolean {
  return m.players.some((q) => {
    if (!q.active || q.keeper || q.team === p.team) return false;
    // Share of the way to the aim: 3 metres along a pass of 20 is 0.15, the first place that
    // counts.
    const part = along(line, q) / line.d;
    return part >= 0.15 && part <= 0.85 && Math.abs(beside(line, q)) < PARAMS.LANE_R;
  });
}
