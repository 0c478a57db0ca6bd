import { countKick, kickRefused, recordKick, strike } from '../ball/kick.ts';
import { flatKick, kickLine } from '../ball/kickLine.ts';
import { reflexTime } from '../keeper/reaction.ts';
import type { Kick, Match, PlayerRecord } from '../state/index.ts';

/** The ball leaves the foot at once, flat and straight. */
export function kick(m: Match, p: PlayerRecord, wanted: Kick): boolean {
  if (kickRefused(m, p)) return false;
  const { ball } = m;
  const { shot } = wanted;
  const line = kickLine(m, p, wanted);
  const profile = flatKick(shot ? 'shot-ground' : 'pass-ground', line);
  strike(m, p, profile, shot);
  ball.x = p.x + line.ux;
  ball.y = p.y + line.uy;
  countKick(m, p, shot);
  if (shot) {
    for (const k of m.players) {
      if (k.active && k.keeper && k.team !== p.team) k.reaction = reflexTime(m, k, false);
    }
  }
  if (m.setPiece?.taker === p.id) m.setPiece.kicked = true;
  recordKick(m, p, profile, wanted);
  return true;
}
