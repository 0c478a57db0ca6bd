import type { FormatKind, Match, Pair, Role, Side } from '../state/index.ts';

export function phaseFormatIds(
  m: Match,
  team: Side,
  n: number,
  gk: boolean,
  kind: FormatKind,
  role?: Role,
): string[] | null {
  throw new Error('not written yet: phaseFormatIds');
}
export function defaultIds(
  m: Match,
  team: Side,
  n: number,
  gk: boolean,
  kind?: FormatKind,
): string[] {
  throw new Error('not written yet: defaultIds');
}
export function setFormat(m: Match, n: number, gk: boolean, chosen?: Pair<string[]>): void {
  throw new Error('not written yet: setFormat');
}
export function placeHomes(m: Match): void {
  throw new Error('not written yet: placeHomes');
}
