import type { Match, Selection, SelectionKind, Side } from '../state/index.ts';

export function requestSelection(m: Match, kind: SelectionKind, n: number, gk: boolean): void {
  throw new Error('not written yet: requestSelection');
}
export function validSelection(
  m: Match,
  selection: Selection | null,
  ids: unknown,
): ids is string[] {
  throw new Error('not written yet: validSelection');
}
export function defaultShootoutOrder(m: Match, team: Side): string[] {
  throw new Error('not written yet: defaultShootoutOrder');
}
