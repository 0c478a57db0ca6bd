import type { TeamRow } from '#clubs';
import type { ByRole, Role } from '#engine';
import type { PhaseFormatPack } from './gamePlan.ts';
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
  const attack = pickOutfielders(team, names.attack, n);
  const defense = pickOutfielders(team, names.defense, n);
  const zonesOf = (role: Role, line: readonly string[]) =>
    giveZones(zones?.[role] ?? {}, line, () => ZONES[role]);
  return {
    attack,
    defense,
    zones: { attack: zonesOf('attack', attack), defense: zonesOf('defense', defense) },
  };
}
