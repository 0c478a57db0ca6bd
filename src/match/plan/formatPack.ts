import type { TeamRow } from '#clubs';
import type { ByRole } from '#engine';
import type { PhaseFormatPack } from './gamePlan.ts';
import { byRole } from './roles.ts';
import { pickOutfielders } from './squad.ts';
import { giveZones } from './zones.ts';

/** Zones for those who have none, best first. */
const ZONES: Readonly<ByRole<readonly string[]>> = {
  attack: ['A3', 'A2', 'A4', 'M8', 'M3'],
  defense: ['D3', 'D2', 'D4', 'M8', 'M3'],
};

/** A line-up of `n` names from these lists, each with a zone; shorter when they run out. */
export function formatPack(
  team: TeamRow,
  n: number,
  names: ByRole<readonly string[]>,
  zones: PhaseFormatPack['zones'] | undefined,
): PhaseFormatPack {
  const lines = byRole((role) => pickOutfielders(team, names[role], n));
  const suiting = byRole((role) => new Map(lines[role].map((name) => [name, ZONES[role]])));
  return {
    ...lines,
    zones: byRole((role) => giveZones(zones?.[role] ?? {}, suiting[role])),
  };
}
