import { entryOf } from '../squad/plan.ts';
import type { EngineTacticsSpec, Match, Side } from '../state/index.ts';

type PlainRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is PlainRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The record under a key, opened where a plan has none or something else. */
export function openRecord(parent: object, key: string): PlainRecord {
  const table = parent as PlainRecord;
  const found = entryOf(table, key);
  if (isRecord(found)) return found;
  const opened: PlainRecord = {};
  table[key] = opened;
  return opened;
}

/** A club's plan, to be changed in place; a club that came without one gets an empty one. */
export function ensureTactics(m: Match, team: Side): Required<EngineTacticsSpec> {
  const spec = m.teamSpecs[team];
  spec.tactics ??= { version: 2 };
  for (const member of ['withBall', 'withoutBall', 'instructions', 'preferences']) {
    openRecord(spec.tactics, member);
  }
  return spec.tactics as Required<EngineTacticsSpec>;
}
