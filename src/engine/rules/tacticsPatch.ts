import { zoneHome } from '../squad/homes.ts';
import { entryOf, formatKind } from '../squad/plan.ts';
import { ATK_OK, DEF_OK } from '../squad/tacticsWords.ts';
import {
  athlete,
  type CommandResult,
  type FormatKind,
  type HomeSpot,
  type Match,
  type Payload,
  type PlayerRecord,
  type Refused,
  type Role,
  record,
  refuse,
  type Side,
} from '../state/index.ts';
import { ensureTactics, isRecord, openRecord } from './livePlan.ts';
import { patchStyle } from './stylePatch.ts';

type Answer = CommandResult<Record<string, unknown>>;
type Patch = (m: Match, team: Side, value: unknown) => Answer;

/** Athletes whom a club may prefer for a reduced format. */
const PREFERRED_MAX = 5;

const PATCHES: Readonly<Record<string, Patch>> = {
  zone: patchZone,
  instr: patchInstructions,
  order: patchOrder,
  dice: (m, team, value) => patchPreferred(m, team, 'dice', value),
  matchball: (m, team, value) => patchPreferred(m, team, 'matchball', value),
  attackWithGk: patchKeeperAttack,
  fasePos: patchFormatZone,
  style: patchStyle,
};

/** Changes the person's plan while it is played: the first of the patches that the payload holds. */
export function applyTacticsPatch(m: Match, team: Side, payload: Payload): Answer {
  if (!isRecord(payload)) return refuse('invalid');
  if (team !== m.userTeam) return refuse('no-control');
  for (const [kind, patch] of Object.entries(PATCHES)) {
    const value = entryOf(payload, kind) ?? null;
    if (value !== null) return patch(m, team, value);
  }
  return refuse('unknown');
}

const fieldsOf = (value: unknown): Payload => (isRecord(value) ? value : {});
const roleOf = ({ role }: Payload): Role => (role === 'defense' ? 'defense' : 'attack');

/** An athlete of the club, whatever was given as his id. */
function memberOf(m: Match, team: Side, id: unknown): PlayerRecord | null {
  const p = typeof id === 'string' ? athlete(m, id) : null;
  return p?.team === team && !p.president ? p : null;
}

const outfieldersOf = (m: Match, team: Side, ids: readonly unknown[]): PlayerRecord[] => {
  const members = ids.flatMap((id) => memberOf(m, team, id) ?? []);
  return [...new Set(members)].filter((p) => !p.gk);
};

/** The outfielder and the zone that a patch brings together. */
function readZone(
  m: Match,
  team: Side,
  { playerId, zone }: Payload,
): Refused | { p: PlayerRecord; spot: HomeSpot; zone: string } {
  const p = memberOf(m, team, playerId);
  if (!p) return refuse('unknown-player');
  if (p.gk || p.keeper) return refuse('gk-no-zone');
  const spot = typeof zone === 'string' ? zoneHome(zone) : null;
  return spot ? { p, spot, zone: zone as string } : refuse('invalid-zone');
}

function patchZone(m: Match, team: Side, value: unknown): Answer {
  const patch = fieldsOf(value);
  const read = readZone(m, team, patch);
  if ('reason' in read) return read;
  const { p, spot, zone } = read;
  const plan = patch.plan === 'withoutBall' ? 'withoutBall' : 'withBall';
  p[plan === 'withBall' ? 'homeWith' : 'homeWithout'] = spot;
  ensureTactics(m, team)[plan][p.id] = spot;
  record(m, 'tactics-patch', { team, patch: 'zone', player: p.id, plan, zone });
  return { accepted: true };
}

/** An empty word takes an instruction back. */
const isWordOf = (words: readonly string[], value: unknown): boolean =>
  !value || words.includes(value as string);

function patchInstructions(m: Match, team: Side, value: unknown): Answer {
  const patch = fieldsOf(value);
  const p = memberOf(m, team, patch.playerId);
  if (!p) return refuse('unknown-player');
  if (!isWordOf(ATK_OK, patch.attack) || !isWordOf(DEF_OK, patch.defense)) {
    return refuse('invalid-instr');
  }
  const instr = { attack: null, defense: null, markTarget: null, ...p.instr };
  for (const field of ['attack', 'defense', 'markTarget'] as const) {
    const word = patch[field];
    if (word !== undefined) instr[field] = word && typeof word === 'string' ? word : null;
  }
  p.instr = instr;
  ensureTactics(m, team).instructions[p.id] = instr;
  record(m, 'tactics-patch', { team, patch: 'instr', player: p.id, ...instr });
  return { accepted: true };
}

/** The listed athletes go first in the order in which outfielders come on. */
function patchOrder(m: Match, team: Side, value: unknown): Answer {
  if (!Array.isArray(value)) return refuse('invalid');
  const club = m.teams[team];
  const first = outfieldersOf(m, team, value).filter((p) => !p.sentOff);
  const order = new Set([...first.map((p) => p.id), ...club.escalationOrder]);
  if (order.size === 0) return refuse('invalid');
  club.escalationOrder = [...order];
  record(m, 'tactics-patch', { team, patch: 'order' });
  return { accepted: true };
}

function patchPreferred(m: Match, team: Side, kind: FormatKind, value: unknown): Answer {
  const patch = fieldsOf(value);
  if (!Array.isArray(patch.ids)) return refuse('invalid');
  const role = roleOf(patch);
  const preferred = openRecord(ensureTactics(m, team).preferences, kind);
  preferred.attack ??= [];
  preferred.defense ??= [];
  preferred[role] = outfieldersOf(m, team, patch.ids)
    .slice(0, PREFERRED_MAX)
    .map((p) => p.id);
  record(m, 'tactics-patch', { team, patch: kind, role });
  return { accepted: true };
}

function patchKeeperAttack(m: Match, team: Side, value: unknown): Answer {
  if (formatKind(m)) return refuse('phase-locked');
  ensureTactics(m, team).preferences.attackWithGk = Boolean(value);
  record(m, 'tactics-patch', { team, patch: 'gk-attack' });
  return { accepted: true };
}

/** A zone of an athlete for one size of a reduced format. */
function patchFormatZone(m: Match, team: Side, value: unknown): Answer {
  const patch = fieldsOf(value);
  const read = readZone(m, team, patch);
  if ('reason' in read) return read;
  const n = String(patch.n);
  if (!/^[1-7]$/.test(n)) return refuse('invalid');
  const { p, zone } = read;
  const phase = patch.kind === 'matchball' ? 'matchball' : 'dice';
  const ofKind = openRecord(openRecord(ensureTactics(m, team).preferences, 'fasePos'), phase);
  openRecord(openRecord(ofKind, n), roleOf(patch))[p.id] = zone;
  record(m, 'tactics-patch', { team, patch: 'fasePos', phase, n, player: p.id, zone });
  return { accepted: true };
}
