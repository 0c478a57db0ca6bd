import type { Match, PlayerRecord, Side } from '../state/index.ts';

export function goleiroDisponivel(m: Match, team: Side): boolean {
  throw new Error('not written yet: goleiroDisponivel');
}
export function guardaImprovisado(m: Match, team: Side): PlayerRecord | null {
  throw new Error('not written yet: guardaImprovisado');
}
export function goalkeeperOf(m: Match, team: Side): PlayerRecord | null {
  throw new Error('not written yet: goalkeeperOf');
}
export function activeKeeper(m: Match, team: Side): PlayerRecord | null {
  throw new Error('not written yet: activeKeeper');
}
export function keeperFor(m: Match, team: Side): PlayerRecord | null {
  throw new Error('not written yet: keeperFor');
}
