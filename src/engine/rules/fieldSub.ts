import type { CommandResult, FieldSubReason, Match, RefusalReason, Side } from '../state/index.ts';

export function subBlockReason(m: Match, team: Side, phasePlan: boolean): RefusalReason | null {
  throw new Error('not written yet: subBlockReason');
}
export function requestFieldSub(
  m: Match,
  team: Side,
  outId: string,
  inId: string,
  reason?: FieldSubReason,
): CommandResult<{ out: string; in: string }> {
  throw new Error('not written yet: requestFieldSub');
}
export function finishFieldSub(
  m: Match,
  team: Side,
  how: 'zona' | 'parada',
): { out: string; in: string } | null {
  throw new Error('not written yet: finishFieldSub');
}
export function fieldSubStep(m: Match): void {
  throw new Error('not written yet: fieldSubStep');
}
export function offFieldStep(m: Match, dt: number): void {
  throw new Error('not written yet: offFieldStep');
}
