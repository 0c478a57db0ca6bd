import {
  athlete,
  clearInteractions,
  controlled,
  dir,
  type FormatKind,
  type Match,
  other,
  type Pair,
  type PlayerRecord,
  type Role,
  SIDES,
  type Side,
} from '../state/index.ts';
import { placesOf, podeEntrar } from './eligibility.ts';
import { bestDefender, goalkeeperOf, registeredKeeper } from './goalkeepers.ts';
import { homeXY } from './homes.ts';
import {
  enterPitch,
  entrySpot,
  keeperSpot,
  resetKeeperMotion,
  runOff,
  stopWalking,
} from './pitch.ts';
import { phaseFormatPlan, preferencesOf } from './plan.ts';
import { select, trackControl } from './possession.ts';

/**
 * A line-up of `n`: with `gk` the keeper, then outfielders who may play, in the order of the lists,
 * which may come from outside. It stays short when they run out.
 */
function lineUp(
  m: Match,
  team: Side,
  n: number,
  gk: boolean,
  keeper: PlayerRecord | null,
  lists: readonly (readonly string[] | undefined)[],
): string[] {
  const ids = gk && keeper ? [keeper.id] : [];
  for (const list of lists) {
    if (!Array.isArray(list)) continue;
    for (const id of list) {
      if (ids.length >= n) return ids;
      const p = athlete(m, id);
      const fits = p?.team === team && !p.gk && p !== keeper && !p.president;
      if (fits && podeEntrar(m, p) && !ids.includes(p.id)) ids.push(p.id);
    }
  }
  return ids;
}

/** A club's own choice for a reduced format; without a role the one that possession asks for. */
export function phaseFormatIds(
  m: Match,
  team: Side,
  n: number,
  gk: boolean,
  kind: FormatKind,
  role: Role = trackControl(m).team === team ? 'attack' : 'defense',
): string[] | null {
  const pack = phaseFormatPlan(m, team, kind, n, gk);
  if (!pack) return null;
  const { escalationOrder, players } = m.teams[team];
  const others = pack[role === 'attack' ? 'defense' : 'attack'];
  const keeper = goalkeeperOf(m, team);
  return lineUp(m, team, n, gk, keeper, [pack[role], others, escalationOrder, players]);
}

/**
 * Who plays unless somebody chooses: by the plan for a selection of that kind, completed from the
 * bench; else by the order in which athletes come on.
 */
export function defaultIds(
  m: Match,
  team: Side,
  n: number,
  gk: boolean,
  kind?: FormatKind,
): string[] {
  const { escalationOrder, players } = m.teams[team];
  if (!kind) {
    const keeper = registeredKeeper(m, team) ?? goalkeeperOf(m, team);
    return lineUp(m, team, n, gk, keeper, [escalationOrder]);
  }
  const planned = phaseFormatIds(m, team, n, gk, kind);
  if (planned) return planned;
  const lists = [preferredIds(m, team, kind), escalationOrder, players];
  return lineUp(m, team, n, gk, goalkeeperOf(m, team), lists);
}

/** A side in the lead wants its defenders first. */
function preferredIds(m: Match, team: Side, kind: FormatKind): string[] | undefined {
  const preferred = preferencesOf(m, team)?.[kind];
  const leads = m.score[team] > m.score[other(team)];
  const lists = [preferred?.attack, preferred?.defense];
  if (leads) lists.reverse();
  return lists.find((list) => Array.isArray(list) && list.length > 0);
}

/** Puts a format on the pitch, with the chosen athletes or the default ones. */
export function setFormat(m: Match, n: number, gk: boolean, chosen?: Pair<string[]>): void {
  const reduced = !gk && n < 7;
  const moved = controlled(m);
  const idsOf = (team: Side): string[] =>
    chosen?.[team] ?? defaultIds(m, team, placesOf(m, team, n), gk);
  const lists: Pair<string[]> = [idsOf(0), idsOf(1)];
  m.format = { n, gk, label: n === 2 && gk ? '1×1 + goleiro' : `${n}×${n}` };
  m.reducedPool = reduced ? [outfieldOf(m, lists[0]), outfieldOf(m, lists[1])] : null;

  for (const team of SIDES) fieldLineUp(m, team, lists[team], gk, reduced);
  beginAnew(m, [n, n]);
  if (!moved?.active || moved.keeper) select(m, true);
}

/**
 * Play begins anew with so many men a side at `most`: nobody is being replaced any more, and where
 * keepers come and go with possession both are on.
 */
export function beginAnew(m: Match, most: Pair<number>): void {
  m.gkSub = null;
  m.coverId = null;
  if (m.reducedPool) m.generation.keeperPolicy(m, most);
  for (const p of m.players) if (p.transit !== 'out') stopWalking(p);
}

const outfieldOf = (m: Match, ids: string[]): string[] => ids.filter((id) => !athlete(m, id)?.gk);

/** In a reduced format the keeper rule looks after a keeper whom nobody chose. */
function fieldLineUp(m: Match, team: Side, ids: string[], gk: boolean, reduced: boolean): void {
  const usual = goalkeeperOf(m, team);
  const keeper = keeperAmong(m, ids, usual, gk);
  for (const p of m.players) {
    if (p.team !== team || (reduced && !keeper && p === usual)) continue;
    if (!ids.includes(p.id)) {
      if (p.active) runOff(m, p);
    } else if (p.active) {
      p.keeper = p === keeper;
    } else {
      enterPitch(m, p, p === keeper ? keeperSpot(m, team) : entrySpot(m, p));
    }
  }
}

/** One athlete at most keeps goal; a registered keeper goes first. */
function keeperAmong(
  m: Match,
  ids: string[],
  usual: PlayerRecord | null,
  gk: boolean,
): PlayerRecord | null {
  const line = ids.flatMap((id) => athlete(m, id) ?? []);
  const registered = line.filter((p) => p.gk);
  if (usual && (registered.length > 0 ? registered : line).includes(usual)) return usual;
  return registered[0] ?? (gk ? bestDefender(line) : null);
}

/** Gives everybody on the pitch his base spot as his place, for a restart from scratch. */
export function sendHome(m: Match): void {
  clearInteractions(m);
  for (const p of m.players) {
    if (!p.active) continue;
    p.place = homeXY(m, p, false);
    p.cool = 0.2;
    p.dash = 0;
  }
}

/** Puts everybody on his place at once, while the picture shows something else. */
export function takePlaces(m: Match): void {
  for (const p of m.players) {
    if (p.transit === 'out') stopWalking(p);
    if (!p.active || !p.place) continue;
    Object.assign(p, p.place, { place: null, vx: 0, vy: 0, fx: dir(m, p.team), fy: 0 });
    resetKeeperMotion(p);
  }
}
