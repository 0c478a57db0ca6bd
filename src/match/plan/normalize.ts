import type { TeamRow } from '#clubs';
import type { FormatKind } from '#engine';
import { formation } from './formations.ts';
import { formatPack } from './formatPack.ts';
import type { GamePlan, Lineup, PlanDraft, PlanInstruction } from './gamePlan.ts';
import { byRole } from './roles.ts';
import { buildLineup, pickOutfielders } from './squad.ts';
import { FORMAT_SIZES } from './tables.ts';
import { giveZones } from './zones.ts';

/**
 * Where each line stands, from one touchline to the other. Attackers leave the last row free: up
 * there few passes reach them.
 */
const LINES = {
  ZAG: ['D1', 'D2', 'D3', 'D4', 'D5'],
  MEI: ['M6', 'M7', 'M8', 'M9', 'M10'],
  ATA: ['M1', 'M2', 'M3', 'M4', 'M5'],
} as const;
/** The places that one, two and three athletes take in their line, as many on either side. */
const PLACES: readonly (readonly number[])[] = [[2], [1, 3], [1, 2, 3]];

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
  const suiting = zonesOf(lineup);
  const names = [...suiting.keys()];
  return {
    ...draft,
    formation: id,
    lineup,
    escalation: [...new Set([...draft.escalation.filter((name) => suiting.has(name)), ...names])],
    zones: {
      withBall: giveZones(draft.zones.withBall, suiting),
      withoutBall: giveZones(draft.zones.withoutBall, suiting),
    },
    instructions: instructionsOf(draft, names, lineup.GOL[0]),
    preferences: preferencesOf(draft, team),
  };
}

/** The zones that suit each outfield starter, best first. */
function zonesOf(lineup: Lineup): Map<string, readonly string[]> {
  const suiting = new Map<string, readonly string[]>();
  for (const line of ['ZAG', 'MEI', 'ATA'] as const) {
    const places = PLACES[lineup[line].length - 1] ?? [];
    const zones = [...places.map((place) => LINES[line][place]!), ...LINES[line]];
    for (const name of lineup[line]) suiting.set(name, zones);
  }
  return suiting;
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
