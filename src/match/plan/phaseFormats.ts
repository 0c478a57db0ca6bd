import type { TeamRow } from '#clubs';
import type { FormatKind, Role } from '#engine';
import { exchange, renameKeys } from './exchange.ts';
import { formatPack } from './formatPack.ts';
import type { GamePlan, PhaseFormatPack, ZoneMap } from './gamePlan.ts';
import { normalize } from './normalize.ts';
import { byRole } from './roles.ts';
import { byName, outfielders, pickOutfielders } from './squad.ts';
import { FORMAT_SIZES } from './tables.ts';
import { moveTo } from './zones.ts';

/** The places for outfielders of a format of `n`: the keeper takes one whenever he plays. */
export function phaseCount({ preferences }: GamePlan, n: number, role: Role): number {
  if (n === 1) return 1;
  return role === 'defense' || preferences.attackWithGk ? n - 1 : n;
}

/** Always `n` names where the club has them, so that one waits while the keeper takes a place. */
export const phaseFormat = (
  plan: GamePlan,
  team: TeamRow,
  kind: FormatKind,
  n: number,
): PhaseFormatPack => packOf(normalize(plan, team), team, kind, n);

function packOf(plan: GamePlan, team: TeamRow, kind: FormatKind, n: number): PhaseFormatPack {
  const { preferences, escalation } = plan;
  const saved = preferences.formats?.[kind][n];
  const names = byRole((role) => [
    ...(saved?.[role] ?? []),
    ...preferences[kind][role],
    ...escalation,
    ...outfielders(team),
  ]);
  return formatPack(team, n, names, saved?.zones);
}

function withPack(plan: GamePlan, kind: FormatKind, n: number, pack: PhaseFormatPack): GamePlan {
  const formats = plan.preferences.formats ?? { dice: {}, matchball: {} };
  const changed = { ...formats, [kind]: { ...formats[kind], [n]: pack } };
  return { ...plan, preferences: { ...plan.preferences, formats: changed } };
}

/** Writes every format into the plan, as the screens show it and the match will play it. */
export function activatePhaseFormats(plan: GamePlan, team: TeamRow): GamePlan {
  let active = normalize(plan, team);
  for (const kind of ['dice', 'matchball'] as const) {
    for (const n of FORMAT_SIZES[kind]) {
      active = withPack(active, kind, n, packOf(active, team, kind, n));
    }
  }
  return active;
}

interface Line {
  names: string[];
  zones: ZoneMap;
}

/** Changes one line of a format; `shown` are the names that have a place in it. */
function editLine(
  plan: GamePlan,
  team: TeamRow,
  kind: FormatKind,
  n: number,
  role: Role,
  edit: (line: Line, shown: readonly string[]) => Line | null,
): GamePlan {
  const fitted = normalize(plan, team);
  if (!FORMAT_SIZES[kind].includes(n)) return fitted;
  const pack = packOf(fitted, team, kind, n);
  const shown = pack[role].slice(0, phaseCount(fitted, n, role));
  const line = edit({ names: pack[role], zones: pack.zones[role] }, shown);
  if (!line) return fitted;
  const zones = { ...pack.zones, [role]: line.zones };
  return withPack(fitted, kind, n, { ...pack, [role]: line.names, zones });
}

/** Gives an athlete the place and the zone of the one who has them; he gets those left behind. */
export const setPhasePlayer = (
  plan: GamePlan,
  team: TeamRow,
  kind: FormatKind,
  n: number,
  role: Role,
  index: number,
  name: string,
): GamePlan =>
  editLine(plan, team, kind, n, role, ({ names, zones }, shown) => {
    const athlete = byName(team, name);
    const previous = shown[index];
    if (!athlete || athlete.pos === 'GOL' || athlete.apto === false) return null;
    if (previous === undefined) return null;
    const swap = exchange(previous, name);
    return { names: names.map(swap), zones: renameKeys(zones, swap) };
  });

export const setPhaseZone = (
  plan: GamePlan,
  team: TeamRow,
  kind: FormatKind,
  n: number,
  role: Role,
  name: string,
  zone: string,
): GamePlan =>
  editLine(plan, team, kind, n, role, ({ names, zones }, shown) => {
    const { moved, zones: changed } = moveTo(zones, name, zone);
    return shown.includes(name) && moved.length > 0 ? { names, zones: changed } : null;
  });

/** Lets the keeper join the attack in the reduced formats, or keeps him back. */
export function setPhaseKeeper(plan: GamePlan, team: TeamRow, enabled: boolean): GamePlan {
  const fitted = normalize(plan, team);
  return { ...fitted, preferences: { ...fitted.preferences, attackWithGk: enabled } };
}

/**
 * Writes a name into a phase's preferred athletes, or with an empty name takes one out. Places
 * before it that are still empty are filled with whoever would have come next.
 */
export function setPhaseSlot(
  plan: GamePlan,
  team: TeamRow,
  kind: FormatKind,
  role: Role,
  index: number,
  name: string,
): GamePlan {
  const fitted = normalize(plan, team);
  const { preferences, escalation } = fitted;
  const able = outfielders(team);
  if (!(index in FORMAT_SIZES[kind]) || (name && !able.includes(name))) return fitted;

  const preferred = preferences[kind];
  let names = preferred[role];
  if (name) {
    const others = names.length > 0 ? [] : preferred[role === 'attack' ? 'defense' : 'attack'];
    const next = [...names, ...others, ...escalation, ...able];
    names = pickOutfielders(team, next, Math.max(names.length, index + 1));
    names = names.map(exchange(names[index] ?? name, name));
  } else {
    names = names.filter((_, place) => place !== index);
  }
  const changed = { ...preferred, [role]: names };
  return { ...fitted, preferences: { ...preferences, [kind]: changed } };
}
