import type { Match, Side, ThreatReading } from '../state/index.ts';

export function threatLevel(m: Match, team: Side): ThreatReading {
  throw new Error('not written yet: threatLevel');
}
