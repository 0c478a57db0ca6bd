import { dist, inOutfield, type Match, type PlayerRecord, type Side } from '../state/index.ts';
import { subZone } from './subZone.ts';

/** The outfielder nearest his zone who is not in the play, and not among those who stay. */
export function leaverOf(
  m: Match,
  team: Side,
  staying: readonly string[] = [],
): PlayerRecord | null {
  const busy = [m.ball.owner, m.claim[team]?.id, m.passPlan?.to];
  const zone = subZone(team);
  let leaver: PlayerRecord | null = null;
  for (const p of m.players) {
    if (p.team !== team || !p.active || !inOutfield(p)) continue;
    if (busy.includes(p.id) || staying.includes(p.id)) continue;
    if (!leaver || dist(p, zone) < dist(leaver, zone)) leaver = p;
  }
  return leaver;
}
