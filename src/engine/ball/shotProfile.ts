import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  CY,
  dist,
  fkTakerLocked,
  goalX,
  isDuel,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  type ShotStyle,
} from '../state/index.ts';
import { heightError } from './astray.ts';
import { flatKick, type KickLine, type KickProfile } from './kickLine.ts';

const { GRAVITY, MAGNUS } = PARAMS;

type ShotKind = 'normal' | 'low' | 'power' | 'finesse' | 'chip' | 'header' | 'volley' | 'dip';

/** Height at the goal line, share of the speed and top spin; the noise adds up to the spreads. */
const SHOTS: Record<
  ShotKind,
  { z: number; zSpread: number; pace: number; top: number; topSpread: number }
> = {
  normal: { z: 0.3, zSpread: 1, pace: 1, top: 10, topSpread: 0 },
  low: { z: 0.12, zSpread: 0.3, pace: 1, top: 6, topSpread: 0 },
  power: { z: 0.45, zSpread: 1.05, pace: 1, top: 20, topSpread: 10 },
  finesse: { z: 0.55, zSpread: 0.85, pace: 0.86, top: 5, topSpread: 0 },
  chip: { z: 0.8, zSpread: 0.5, pace: 1, top: -8, topSpread: 0 },
  header: { z: 0.1, zSpread: 0.8, pace: 0.55, top: 0, topSpread: 0 },
  volley: { z: 0.2, zSpread: 0.9, pace: 0.95, top: 4, topSpread: 0 },
  dip: { z: 1.55, zSpread: 0.35, pace: 0.9, top: 26, topSpread: 6 },
};
const CHIP_SPEED = 11.5;

const FREE_KICK_SHOTS: Record<ShotStyle, ShotKind> = {
  curva: 'finesse',
  aoLado: 'normal',
  rasteira: 'low',
  forte: 'power',
  porCima: 'dip',
};

export function shotProfile(m: Match, p: PlayerRecord, line: KickLine): KickProfile {
  const depth = depthToGoal(m, p, line);
  const kind = shotKind(m, p, line, depth);
  const shot = SHOTS[kind];
  const profile = flatKick(`shot-${kind}`, line);
  const speed = line.speed * shot.pace;
  profile.vh = kind === 'chip' ? Math.min(speed, CHIP_SPEED) : speed;
  profile.spin.top = shot.top + shot.topSpread * line.noise(4);
  profile.z0 = m.ball.z;

  const time = depth / profile.vh;
  const height =
    shot.z +
    shot.zSpread * line.noise(1) +
    heightError(p, line.noise(2), kind === 'volley' || kind === 'header');
  // A ball that dips is pulled down by its spin too; the others drop short of their height.
  const pull = GRAVITY + (kind === 'dip' ? MAGNUS * profile.spin.top * profile.vh : 0);
  profile.vz = (Math.max(0, height) - profile.z0) / time + (pull * time) / 2;
  if (profile.z0 <= 0) profile.vz = Math.max(0, profile.vz);
  if (kind === 'finesse') curl(profile, line, time);
  return profile;
}

/** Distance to the attacked goal line along the kick. */
function depthToGoal(m: Match, p: PlayerRecord, line: KickLine): number {
  const toLine = Math.abs(goalX(m, p.team) - m.ball.x);
  const toAim = Math.abs(line.x - m.ball.x) || 1;
  return Math.max(1, line.d * Math.min(1, toLine / toAim));
}

function shotKind(m: Match, p: PlayerRecord, line: KickLine, depth: number): ShotKind {
  const { ball } = m;
  if (ball.z > 0.3) return ball.z > 0.85 ? 'header' : 'volley';
  const style = fkTakerLocked(m, p) ? m.fk?.runUp?.style : null;
  if (style) return FREE_KICK_SHOTS[style];
  const inPlay = !isDuel(m);
  if (inPlay && depth > 7 && depth < 22 && keeperIsOut(m, p)) return 'chip';
  if (depth < 9) return 'low';
  if (depth > 17) return 'power';
  const wide = Math.abs(ball.y - CY) > 4;
  return inPlay && wide && line.noise(3) < 0.5 ? 'finesse' : 'normal';
}

/** The keeper can be lobbed: off his line, and not yet at the ball. */
function keeperIsOut(m: Match, p: PlayerRecord): boolean {
  const keeper = activeKeeper(m, other(p.team));
  return keeper !== null && Math.abs(keeper.x - goalX(m, p.team)) > 3.5 && dist(keeper, m.ball) > 5;
}

/** The ball sets out past its aim and bends back to it, towards the middle of the goal. */
function curl(profile: KickProfile, line: KickLine, time: number): void {
  const side = line.ux * (CY - line.y) > 0 ? 1 : -1;
  const spin = 10 + 4 * line.noise(5);
  const bend = 0.5 * MAGNUS * spin * profile.vh * time * time * 0.8;
  profile.spin.side = side * spin;
  profile.aimX += line.uy * side * bend;
  profile.aimY -= line.ux * side * bend;
}
