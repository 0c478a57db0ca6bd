import type { Match, PlayerRecord, Point, Side } from '../state/index.ts';

export function keeperBisector(m: Match, team: Side, depth: number): Point {
  throw new Error('not written yet: keeperBisector');
}
export function semCoberturaAteOGol(m: Match, team: Side, active: PlayerRecord[]): boolean {
  throw new Error('not written yet: semCoberturaAteOGol');
}
