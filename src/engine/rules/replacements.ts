import { eligible, placesOf, podeEntrar } from '../squad/eligibility.ts';
import { activeKeeper, guardaImprovisado, registeredKeeper } from '../squad/goalkeepers.ts';
import {
  enterPitch,
  entrySpot,
  keeperSpot,
  leavePitch,
  resetKeeperMotion,
  runOff,
} from '../squad/pitch.ts';
import { possessAtFeet } from '../squad/possession.ts';
import { bestReserve, takePlace } from '../squad/reserve.ts';
import {
  active,
  ballOwner,
  highest,
  type Match,
  type PlayerRecord,
  record,
  type Sanction,
  type Side,
  type StandIn,
} from '../state/index.ts';

/**
 * Somebody goes in goal for a keeper who has left: a keeper from the bench, for whom the weakest
 * outfielder makes room unless the side keeps its number, or else that outfielder. A side without
 * anybody gets the best of its bench.
 */
export function standInKeeper(
  m: Match,
  team: Side,
  leaving: PlayerRecord,
  keepNumbers: boolean,
): StandIn | null {
  const keeper = m.players.find(
    (p) => p.team === team && p.gk && !p.active && p !== leaving && podeEntrar(m, p),
  );
  const weakest = weakestOutfielder(m, team);
  const reserve = keeper ?? (weakest ? null : bestReserve(m, team));
  if (!reserve) return weakest && improvise(m, weakest);

  enterPitch(m, reserve, keeperSpot(m, team));
  record(m, 'substitution', { team, out: leaving.id, in: reserve.id, reason: 'gk-card' });
  const benched = keepNumbers ? null : weakest;
  if (benched) goShort(m, benched);
  return { id: reserve.id, type: 'bench-gk', benched: benched?.id ?? null };
}

const weakestOutfielder = (m: Match, team: Side): PlayerRecord | null =>
  highest(
    active(m, team).filter((p) => !p.keeper && !p.president),
    (p) => -p.skill,
  );

function goShort(m: Match, leaver: PlayerRecord): void {
  runOff(m, leaver);
  const exchange = { team: leaver.team, out: leaver.id, in: null };
  record(m, 'substitution', { ...exchange, reason: 'gk-card-inferiority' });
}

/**
 * Every sanction costs a man, also that of somebody who was off already: he may have made room for
 * a keeper's stand-in.
 */
export function keepNumberDown(m: Match, team: Side): void {
  const weakest = weakestOutfielder(m, team);
  if (weakest && active(m, team).length > placesOf(m, team)) goShort(m, weakest);
}

function improvise(m: Match, p: PlayerRecord): StandIn {
  leavePitch(m, p);
  enterPitch(m, p, keeperSpot(m, p.team));
  record(m, 'keeper-change', { team: p.team, player: p.id, reason: 'gk-card' });
  return { id: p.id, type: 'outfield' };
}

/** A keeper who is replaced hands the ball over. */
export function handBallTo(m: Match, keeper: PlayerRecord | null): void {
  if (keeper) possessAtFeet(m, keeper, 0.25);
}

/** A sanction of `back` is over: first the goal goes where it belongs, then the side fills up. */
export function putInOrder(m: Match, back: PlayerRecord, over: Sanction): void {
  if (back.gk || over.standIn || !activeKeeper(m, back.team)) returnGoal(m, back, over);
  while (hasRoom(m, over.team)) {
    const entrant = nextOn(m, over);
    if (!entrant) return;
    bringOn(m, entrant, back);
    if (over.kind !== 'red') continue;
    const exchange = { team: over.team, out: back.id, in: entrant.id };
    record(m, 'substitution', { ...exchange, reason: 'red-card' });
  }
}

/** The format's number, less the athletes who still serve a sanction. */
const hasRoom = (m: Match, team: Side): boolean => active(m, team).length < placesOf(m, team);

/** Whoever kept goal before anybody stood in for him does so again, unless he was sent off. */
function returnGoal(m: Match, back: PlayerRecord, over: Sanction): void {
  const { team } = back;
  const standIn = activeKeeper(m, team);
  const anybody = podeEntrar(m, back) ? back : (standIn ?? guardaImprovisado(m, team));
  const keeper = registeredKeeper(m, team) ?? anybody;
  // Where keepers come and go with possession, an empty goal is no vacancy.
  if (!keeper || keeper === standIn || (!standIn && m.reducedPool)) return;
  const hasBall = standIn !== null && ballOwner(m) === standIn;
  if (standIn) leaveGoal(m, standIn, over);
  enterPitch(m, keeper, keeperSpot(m, team));
  if (hasBall) handBallTo(m, keeper);
  record(m, 'keeper-change', { team, player: keeper.id, reason: 'sanction-over' });
}

/** A stand-in keeper goes back to the bench, an outfielder to his own work if there is room. */
function leaveGoal(m: Match, standIn: PlayerRecord, over: Sanction): void {
  const { team } = standIn;
  if (!standIn.gk && hasRoom(m, team)) {
    standIn.keeper = false;
    resetKeeperMotion(standIn);
    return;
  }
  runOff(m, standIn);
  if (standIn.gk && over.standIn?.id !== standIn.id) {
    record(m, 'substitution', { team, out: standIn.id, in: null, reason: 'keeper-back' });
  }
}

/**
 * The man himself, whoever made room for his stand-in, a regular, or the best reserve. One who is
 * still on his way off turns round.
 */
function nextOn(m: Match, { team, player, standIn }: Sanction): PlayerRecord | null {
  const bench = eligible(m, team).filter((p) => !p.active && !p.gk && p.transit !== 'wait');
  for (const id of [player, standIn?.benched, ...m.teams[team].escalationOrder]) {
    const p = bench.find((q) => q.id === id);
    if (p) return p;
  }
  return bestReserve(m, team);
}

/** An outfielder comes on for another. */
export function bringOn(m: Match, entrant: PlayerRecord, leaver: PlayerRecord): void {
  enterPitch(m, entrant, entrySpot(m, entrant));
  countOn(m, entrant, leaver);
}

/** Somebody is found for a sent-off athlete; he comes on as soon as there is room. */
export function nameSuccessor(m: Match, sentOff: PlayerRecord): void {
  const successor = bestReserve(m, sentOff.team);
  if (successor) countOn(m, successor, sentOff);
}

/** Later line-ups count on him in the other's place, or at last when that one had none. */
function countOn(m: Match, entrant: PlayerRecord, leaver: PlayerRecord): void {
  takePlace(m, entrant, leaver);
  const order = m.teams[entrant.team].escalationOrder;
  if (!order.includes(entrant.id)) order.push(entrant.id);
}
