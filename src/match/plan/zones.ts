import { ZONE_IDS } from '#engine';
import type { ZoneMap } from './gamePlan.ts';

const isZone = (zone: string): boolean => ZONE_IDS.includes(zone);

/**
 * Exactly the athletes of `suiting`, each in his zone; whoever has none takes the first free one,
 * those that suit him before the others.
 */
export function giveZones(
  zones: ZoneMap,
  suiting: ReadonlyMap<string, readonly string[]>,
): ZoneMap {
  const given = new Map(
    Object.entries(zones).filter(([name, zone]) => suiting.has(name) && isZone(zone)),
  );
  for (const [name, best] of suiting) {
    if (given.has(name)) continue;
    const taken = new Set(given.values());
    const free = [...best, ...ZONE_IDS].find((zone) => !taken.has(zone));
    if (free) given.set(name, free);
  }
  return Object.fromEntries(given);
}

/** Moves an athlete; another one in that zone takes his old one. */
export function moveTo(
  zones: ZoneMap,
  name: string,
  zone: string,
): { zones: ZoneMap; moved: string[] } {
  const held = new Map(Object.entries(zones));
  const old = held.get(name);
  if (!old || !isZone(zone)) return { zones, moved: [] };
  const other = [...held.keys()].find((holder) => holder !== name && held.get(holder) === zone);
  if (other !== undefined) held.set(other, old);
  held.set(name, zone);
  return { zones: Object.fromEntries(held), moved: other === undefined ? [name] : [name, other] };
}
