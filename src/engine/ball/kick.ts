import { round } from '#common';
import { keepersReact } from '../keeper/reaction.ts';
import { faceTowards } from '../motion/facing.ts';
import { fkRunUp } from '../rules/runUp.ts';
import {
  canAct,
  dist,
  type FreeKickState,
  fkTakerLocked,
  isDuel,
  type Kick,
  type Match,
  PARAMS,
  type PlayerRecord,
  record,
} from '../state/index.ts';
import { blockRead } from './blockRead.ts';
import { aimLine, type KickProfile, kickLine } from './kickLine.ts';
import { planPass } from './passPlan.ts';
import { passProfile } from './passProfile.ts';
import { shotProfile } from './shotProfile.ts';

/** Kick gestures: length and contact frame. */
const SHOOT = { kind: 'shoot', duration: 0.55, contact: 0.14 } as const;
export const PASS = { kind: 'pass', duration: 0.42, contact: 0.1 } as const;

/** Nobody kicks a ball that isn't his. */
export const kickRefused = (m: Match, p: PlayerRecord): boolean =>
  !canAct(m) || m.ball.owner !== p.id;

/** The ball leaves without a gesture. */
const leavesAtOnce = (m: Match, p: PlayerRecord): boolean =>
  m.stage !== 'live' || isDuel(m) || (p.keeper && p.holding);

/** Whether a kick that he asks for would be taken up. */
export function mayKick(m: Match, p: PlayerRecord): boolean {
  if (kickRefused(m, p)) return false;
  if (fkTakerLocked(m, p)) return m.stage === 'live' && m.fk?.runUp === null;
  return leavesAtOnce(m, p) || (!p.action && !p.kickQueue);
}

/** An athlete wants to kick: he does when he can, goes to the ball first, or is refused. */
export function kick(m: Match, p: PlayerRecord, wanted: Kick): boolean {
  if (!mayKick(m, p)) return false;
  const { shot } = wanted;
  if (fkTakerLocked(m, p)) {
    // A shot goes round the wall, if there is one.
    const style = shot && m.fk!.wall.length > 0 ? 'curva' : null;
    return fkRunUp(m, p, wanted, style, shot ? 'chute' : 'passe');
  }
  if (leavesAtOnce(m, p)) return releaseKick(m, p, wanted);
  const gap = dist(p, m.ball);
  if (gap <= PARAMS.KICK_QUEUE_REACH) return startKick(m, p, wanted);
  p.kickQueue = { ...wanted, until: m.elapsed + PARAMS.KICK_QUEUE };
  record(m, 'kick-queued', { player: p.id, team: p.team, shot, gap: round(gap, 2) });
  return true;
}

/** The gesture begins; the ball leaves at its contact frame. */
export function startKick(m: Match, p: PlayerRecord, wanted: Kick): true {
  const { x, y, speed, shot, receiver = null } = wanted;
  faceTowards(p, wanted);
  p.action = {
    id: `${m.tick}:${p.id}`,
    ...(shot ? SHOOT : PASS),
    elapsed: 0,
    contacted: false,
    targetX: x,
    targetY: y,
    speed,
    receiver,
  };
  record(m, 'kick-intent', { player: p.id, team: p.team, shot });
  if (shot) blockRead(m, p, wanted, SHOOT.contact);
  return true;
}

/** Kicks that wait for their ball begin when it is at the foot, or lapse. */
export function kickQueueStep(m: Match): void {
  for (const p of m.players) {
    const waiting = p.kickQueue;
    if (!waiting) continue;
    if (!p.active || kickRefused(m, p)) {
      p.kickQueue = null;
      continue;
    }
    const gap = dist(p, m.ball);
    if (gap <= PARAMS.KICK_QUEUE_REACH && !p.action) {
      p.kickQueue = null;
      startKick(m, p, waiting);
    } else if (m.elapsed > waiting.until) {
      p.kickQueue = null;
      record(m, 'kick-miss', { player: p.id, team: p.team, reach: round(gap, 2), queued: true });
    }
  }
}

/** The ball leaves the athlete now. */
export function releaseKick(m: Match, p: PlayerRecord, wanted: Kick): boolean {
  if (kickRefused(m, p)) return false;
  const { x, y, shot, receiver = null } = wanted;
  const profile = kickProfile(m, p, wanted);
  strike(m, p, profile, shot);
  countKick(m, p, shot);
  m.passPlan = shot ? null : planPass(m, p, x, y, receiver);
  if (shot) keepersReact(m, p, wanted);
  if (m.setPiece?.taker === p.id) m.setPiece.kicked = true;
  if (m.fk && fkTakerLocked(m, p)) takeFreeKick(m, p, m.fk, profile.kind, shot);
  recordKick(m, p, profile, wanted);
  return true;
}

export function recordKick(
  m: Match,
  p: PlayerRecord,
  { kind, z0 }: KickProfile,
  { speed, shot }: Kick,
): void {
  const contact = {
    team: p.team,
    player: p.id,
    speed: round(speed, 1),
    kick: kind,
    x: round(m.ball.x, 3),
    y: round(m.ball.y, 3),
    z: round(z0, 3),
  };
  if (shot) record(m, 'shot', { ...contact, porta: p.portaChute ?? 'manual' });
  else record(m, 'pass', contact);
  p.portaChute = null;
}

/** The ball leaves him as the profile says. */
export function strike(m: Match, p: PlayerRecord, profile: KickProfile, shot: boolean): void {
  const { ball } = m;
  const { ux, uy } = aimLine(ball, profile.aimX, profile.aimY);
  ball.vx = ux * profile.vh;
  ball.vy = uy * profile.vh;
  ball.vz = profile.vz;
  ball.z = profile.z0;
  ball.spin = profile.spin;
  ball.owner = null;
  ball.last = p.id;
  ball.lock = 0.18;
  ball.shot = shot;
  ball.kick = profile.kind;
  p.holding = false;
  p.cool = 0.32;
  p.carry = 0;
  m.charge = 0;
}

export function countKick(m: Match, p: PlayerRecord, shot: boolean): void {
  if (shot) {
    m.teamStats[p.team].shots++;
    p.stats.finalizacoes++;
  } else {
    m.teamStats[p.team].passes++;
    p.stats.passes++;
    m.lastPass = { from: p.id, at: m.elapsed, completed: null };
  }
}

/** A free kick or normal penalty is taken: its ball is in play. */
function takeFreeKick(
  m: Match,
  p: PlayerRecord,
  fk: FreeKickState,
  kick: string,
  shot: boolean,
): void {
  fk.kicked = true;
  fk.kickedAt = m.elapsed;
  fk.jump = shot && fk.wall.length > 0;
  fk.phase = 'PLAY_RESUMED';
  fk.times.PLAY_RESUMED = round(fk.t, 3);
  record(m, 'free-kick-taken', {
    team: p.team,
    player: p.id,
    option: fk.option ?? (shot ? 'chute' : 'passe'),
    style: fk.style,
    kick,
    restartType: fk.type,
    wall: fk.wall.length,
  });
  record(m, 'restart-taken', { restartKind: 'FALTA', team: p.team });
}

/** How the ball would leave an athlete's foot now. Its noise leaves the generator where it is. */
export function kickProfile(m: Match, p: PlayerRecord, wanted: Kick): KickProfile {
  const line = kickLine(m, p, wanted);
  return wanted.shot ? shotProfile(m, p, line) : passProfile(m, p, line);
}
