import type { Match, PlayerRecord, Side } from '../state/index.ts';

export function sanctioned(m: Match, p: PlayerRecord): boolean {
  throw new Error('not written yet: sanctioned');
}
export function indisponivel(m: Match, p: PlayerRecord | null): boolean {
  throw new Error('not written yet: indisponivel');
}
export function podeEntrar(m: Match, p: PlayerRecord | null): p is PlayerRecord {
  throw new Error('not written yet: podeEntrar');
}
export function eligible(m: Match, team: Side): PlayerRecord[] {
  throw new Error('not written yet: eligible');
}
export function squadOf(m: Match, team: Side): PlayerRecord[] {
  throw new Error('not written yet: squadOf');
}
export function benchOf(m: Match, team: Side): PlayerRecord[] {
  throw new Error('not written yet: benchOf');
}
