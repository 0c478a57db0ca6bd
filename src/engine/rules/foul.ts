import { round } from '#common';
import { A } from '../squad/attributes.ts';
import {
  clamp,
  type FoulCall,
  freeBall,
  isDuel,
  isInsidePenaltyArea,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  random,
  record,
} from '../state/index.ts';
import { card } from './booking.ts';

/** A tackler is behind the carrier this far against his facing, m. */
const BEHIND = -0.2;
const MOST_LIKELY = 0.9;

/**
 * Judges a tackle that reached ball and carrier. One draw says whether it was a foul, and at most
 * one more which card it deserves.
 */
export function judgeContact(
  m: Match,
  attacker: PlayerRecord,
  defender: PlayerRecord,
  committed: boolean,
  won: boolean,
): FoulCall | null {
  if (isDuel(m) || m.stage !== 'live' || defender.president) return null;
  const ahead = (defender.x - attacker.x) * attacker.fx + (defender.y - attacker.y) * attacker.fy;
  const behind = ahead < BEHIND;
  const speed = length(defender.vx, defender.vy);
  const chance =
    (won ? PARAMS.FOUL_WON : PARAMS.FOUL_LOST) +
    (committed ? PARAMS.FOUL_COMMITTED : 0) +
    (behind ? PARAMS.FOUL_BEHIND : 0) +
    (0.5 - A(defender, 'desarme')) * PARAMS.FOUL_SKILL;
  if (random(m) >= clamp(chance, 0, MOST_LIKELY)) return null;
  const reckless = speed > PARAMS.FOUL_RECKLESS_SPEED;
  const deserved = deservedCard(m, committed, behind, reckless);
  return { attacker, defender, committed, behind, speed: round(speed, 1), card: deserved };
}

function deservedCard(
  m: Match,
  committed: boolean,
  behind: boolean,
  reckless: boolean,
): FoulCall['card'] {
  if (behind && reckless) return random(m) < PARAMS.FOUL_RED_SHARE ? 'red' : 'yellow';
  if (committed && (behind || reckless)) return 'yellow';
  return random(m) < PARAMS.FOUL_YELLOW_SHARE ? 'yellow' : 'none';
}

interface FoulRestart {
  kind: 'PENALTI' | 'FALTA';
  insideOwnArea: boolean;
  pos: Point;
}

/** A penalty when the fouled athlete stood in the offender's own area, wherever the ball was. */
export function classifyFoulRestart(
  m: Match,
  { attacker, defender }: Pick<FoulCall, 'attacker' | 'defender'>,
): FoulRestart {
  const insideOwnArea = isInsidePenaltyArea(m, attacker, defender.team);
  const pos = { x: attacker.x, y: attacker.y };
  const kind = insideOwnArea && m.generation.areaPenalties ? 'PENALTI' : 'FALTA';
  return { kind, insideOwnArea, pos };
}

/** Stops play for a foul, as its answer says: the card is shown, and the fouled side gets its kick. */
export function applyFoul(m: Match, foul: FoulCall): true {
  const { attacker, defender, committed, behind, speed } = foul;
  defender.stats.faltasCometidas++;
  attacker.stats.faltasSofridas++;
  const { kind, insideOwnArea, pos } = classifyFoulRestart(m, foul);
  record(m, 'foul', {
    team: defender.team,
    player: defender.id,
    on: attacker.id,
    committed,
    behind,
    speed,
    card: foul.card,
    x: round(pos.x, 2),
    y: round(pos.y, 2),
    restart: kind,
    insideOwnArea,
  });
  freeBall(m);
  const shown = foul.card === 'none' ? null : card(m, defender.team, defender.id, foul.card);
  // In the MatchBall the card's one-off kick is the restart.
  if (!shown?.accepted) m.generation.freeKick(m, foul, kind, true);
  else if (!shown.pending) m.generation.freeKick(m, foul, kind, false);
  return true;
}
