import { playerIdFor, type TeamRow } from '#clubs';
import { type ByRole, type FormatKind, type FormatPack, type TeamInput, zoneHome } from '#engine';
import { renameKeys } from './exchange.ts';
import { formation } from './formations.ts';
import type { GamePlan, ZoneMap } from './gamePlan.ts';
import { phaseFormat } from './phaseFormats.ts';
import { byRole } from './roles.ts';
import { starters } from './squad.ts';

/** A plan that fits its club, as the match engine takes it: by athlete id. */
export function engineSpec(
  plan: GamePlan,
  team: TeamRow,
): Pick<TeamInput, 'starters' | 'escalationOrder' | 'formation' | 'tactics'> {
  const idOf = (name: string) => playerIdFor(team.abbr, name);
  const idsOf = (names: ByRole<string[]>) => byRole((role) => names[role].map(idOf));
  const byId = <From, To>(table: Record<string, From>, convert: (value: From) => To) =>
    Object.fromEntries(Object.entries(table).map(([name, value]) => [idOf(name), convert(value)]));
  const spots = (zones: ZoneMap) => byId(zones, (zone) => zoneHome(zone)!);

  const { formats, dice, matchball, attackWithGk } = plan.preferences;
  const packsOf = (kind: FormatKind): Record<string, FormatPack> =>
    Object.fromEntries(
      Object.keys(formats?.[kind] ?? {}).map((n) => {
        const pack = phaseFormat(plan, team, kind, Number(n));
        const zones = byRole((role) => renameKeys(pack.zones[role], idOf));
        return [n, { ...idsOf(pack), zones }];
      }),
    );
  return {
    starters: starters(plan).map((starter) => idOf(starter.name)),
    escalationOrder: plan.escalation.map(idOf),
    formation: formation(plan.formation),
    tactics: {
      version: 2,
      withBall: spots(plan.zones.withBall),
      withoutBall: spots(plan.zones.withoutBall),
      instructions: byId(plan.instructions, ({ attack, defense, markTarget }) => ({
        attack: attack || null,
        defense: defense || null,
        markTarget: markTarget || null,
      })),
      preferences: {
        style: { ...plan.style },
        attackWithGk,
        dice: idsOf(dice),
        matchball: idsOf(matchball),
        ...(formats && { formats: { dice: packsOf('dice'), matchball: packsOf('matchball') } }),
      },
    },
  };
}
