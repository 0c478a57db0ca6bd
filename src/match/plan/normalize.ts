import type { Position, TeamRow } from '#clubs';
import type { FormatKind } from '#engine';
import { formation } from './formations.ts';
import { formatPack } from './formatPack.ts';
import type { GamePlan, PlanDraft, PlanInstruction } from './gamePlan.ts';
import { byRole } from './roles.ts';
import { buildLineup, byName, outfield, pickOutfielders } from './squad.ts';
import { FORMAT_SIZES } from './tables.ts';
import { giveZones } from './zones.ts';

const MIDFIELD = ['M8', 'M3', 'M7', 'M9', 'M2', 'M4', 'M6', 'M10', 'M1', 'M5'];
/** Zones that suit a registered position, best first. */
const ZONES: Readonly<Record<Position, readonly string[]>> = {
  GOL: MIDFIELD,
  ZAG: ['D3', 'D2', 'D4', 'D1', 'D5'],
  MEI: MIDFIELD,
  ATA: ['A3', 'A2', 'A4', 'A1', 'A5'],
};

/** "Do time" in everything. */
export const NO_INSTRUCTION: Readonly<PlanInstruction> = {
  attack: null,
  defense: null,
  markTarget: null,
};

/**
 * Completes a plan and fits it to its club. A line-up that is there stays as it is, also when the
 * club has changed since.
 */
export function normalize(draft: PlanDraft, team: TeamRow): GamePlan {
  const id = formation(draft.formation)?.id ?? 'equilibrado';
  const lineup = draft.lineup ?? buildLineup(team, id);
  const slots = new Map(outfield({ lineup }).map(({ name, slotPos }) => [name, slotPos]));
  const names = [...slots.keys()];
  const suiting = (name: string) => ZONES[byName(team, name)?.pos ?? slots.get(name)!];
  return {
    ...draft,
    formation: id,
    lineup,
    escalation: [...new Set([...draft.escalation.filter((name) => slots.has(name)), ...names])],
    zones: {
      withBall: giveZones(draft.zones.withBall, names, suiting),
      withoutBall: giveZones(draft.zones.withoutBall, names, suiting),
    },
    instructions: instructionsOf(draft, names, lineup.GOL[0]),
    preferences: preferencesOf(draft, team),
  };
}

/** The keeper needs none. */
function instructionsOf(
  { instructions }: PlanDraft,
  names: readonly string[],
  keeper: string | undefined,
): GamePlan['instructions'] {
  const given = new Map(Object.entries(instructions));
  const told = keeper !== undefined && given.has(keeper) ? [keeper, ...names] : names;
  return Object.fromEntries(told.map((name) => [name, given.get(name) ?? NO_INSTRUCTION]));
}

function preferencesOf({ preferences }: PlanDraft, team: TeamRow): GamePlan['preferences'] {
  const { attackWithGk, formats } = preferences;
  const preferred = (kind: FormatKind) =>
    byRole((role) => pickOutfielders(team, preferences[kind][role], FORMAT_SIZES[kind].length));
  const packs = (kind: FormatKind) =>
    Object.fromEntries(
      FORMAT_SIZES[kind].flatMap((n) => {
        const pack = formats?.[kind][n];
        return pack ? [[n, formatPack(team, n, pack, pack.zones)]] : [];
      }),
    );
  return {
    dice: preferred('dice'),
    matchball: preferred('matchball'),
    attackWithGk,
    ...(formats && { formats: { dice: packs('dice'), matchball: packs('matchball') } }),
  };
}
