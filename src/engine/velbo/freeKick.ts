import { round } from '#common';
import { reduceMatchball } from '../flow/matchball.ts';
import { placeReceiver } from '../flow/restart.ts';
import { byDistance, INSIDE, placeAwayFrom } from '../flow/restartPlaces.ts';
import { faceTowards } from '../motion/facing.ts';
import { possessAtFeet } from '../squad/possession.ts';
import {
  active,
  announce,
  awaitRestart,
  CY,
  type FoulCall,
  goalX,
  inside,
  type Match,
  record,
  teamName,
} from '../state/index.ts';
import { stopEverybody } from './pause.ts';

/** Wherever the foul was, the fouled side goes on with a pass to the nearest mate. */
export function freeKick(
  m: Match,
  { attacker }: FoulCall,
  _restart: unknown,
  announced: boolean,
): void {
  if (m.pendingReduction) reduceMatchball(m);
  const { team } = attacker;
  const side = active(m, team);
  const fouled = attacker.active && !attacker.keeper ? attacker : null;
  const taker = fouled ?? byDistance(side, attacker)[0] ?? side[0];
  if (!taker) return;
  stopEverybody(m);
  const spot = inside(attacker.x, attacker.y, INSIDE);
  for (const p of active(m)) if (!p.keeper) p.place = placeAwayFrom(spot, p);
  Object.assign(taker, spot, { place: null, cool: 0, tackle: 0 });
  faceTowards(taker, { x: goalX(m, team), y: CY });
  possessAtFeet(m, taker, 0.2);
  placeReceiver(m, taker);

  awaitRestart(m, 'FALTA', team, 1.1, true);
  const at = { x: round(spot.x, 2), y: round(spot.y, 2) };
  record(m, 'restart', { restartKind: 'FALTA', team, ...at, taker: taker.id });
  if (announced) announce(m, `FALTA · ${teamName(m, team)} COBRA`, 1.3);
}
