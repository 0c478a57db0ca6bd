import type { FoulCall, Match, PlayerRecord, Point } from '../state/index.ts';

export function judgeContact(
  m: Match,
  attacker: PlayerRecord,
  defender: PlayerRecord,
  committed: boolean,
  won: boolean,
): FoulCall | null {
  throw new Error('not written yet: judgeContact');
}
export function applyFoul(m: Match, foul: FoulCall): true {
  throw new Error('not written yet: applyFoul');
}
export function classifyFoulRestart(
  m: Match,
  foul: Pick<FoulCall, 'attacker' | 'defender'>,
): { kind: 'PENALTI' | 'FALTA'; insideOwnArea: boolean; pos: Point } {
  throw new Error('not written yet: classifyFoulRestart');
}
