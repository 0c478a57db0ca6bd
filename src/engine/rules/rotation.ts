import type { CommandResult, Match, Side } from '../state/index.ts';

export function setRotation(
  m: Match,
  team: Side,
  mode: unknown,
  minutes: unknown,
): CommandResult<{ mode: string; minutes: number }> {
  throw new Error('not written yet: setRotation');
}
export function rotationTick(m: Match): void {
  throw new Error('not written yet: rotationTick');
}
export function rotationPendingTick(m: Match, dt: number): void {
  throw new Error('not written yet: rotationPendingTick');
}
export function resolveRotation(
  m: Match,
  ok: boolean,
  motivo: 'resposta' | 'prazo' | 'desligado',
): CommandResult<{ applied: boolean; reason?: string }> {
  throw new Error('not written yet: resolveRotation');
}
