import type { Match, PlayerRecord } from '../state/index.ts';

export function desgasteDe(m: Match, p: PlayerRecord): number {
  throw new Error('not written yet: desgasteDe');
}
export function ritmoDe(m: Match, p: PlayerRecord): number {
  throw new Error('not written yet: ritmoDe');
}
export function execDe(m: Match, p: PlayerRecord): number {
  throw new Error('not written yet: execDe');
}
export function recuperaDe(m: Match, p: PlayerRecord): number {
  throw new Error('not written yet: recuperaDe');
}
export function diveFactor(m: Match, p: PlayerRecord): number {
  throw new Error('not written yet: diveFactor');
}
export function riscoLesao(p: PlayerRecord): number {
  throw new Error('not written yet: riscoLesao');
}
