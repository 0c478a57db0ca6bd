import { A } from '../squad/attributes.ts';
import { eligible, podeEntrar } from '../squad/eligibility.ts';
import { defaultIds } from '../squad/formats.ts';
import { goleiroDisponivel } from '../squad/goalkeepers.ts';
import {
  athlete,
  type Match,
  type Pair,
  record,
  type Selection,
  type SelectionKind,
  type Side,
} from '../state/index.ts';

/** How many athletes a selection asks for, and whether one of them keeps goal. */
export function selectionSize(m: Match, kind: SelectionKind): { n: number; gk: boolean } {
  if (kind !== 'dice') return { n: 5, gk: false };
  const value = m.diceValue ?? 1;
  return { n: Math.max(2, value), gk: value === 1 };
}

/** Play waits until somebody has chosen; without a person both sides take what is proposed. */
export function requestSelection(m: Match, kind: SelectionKind): void {
  const { n, gk } = selectionSize(m, kind);
  const propose = (team: Side): string[] =>
    kind === 'shootout' ? defaultShootoutOrder(m, team) : defaultIds(m, team, n, gk, kind);
  const defaults: Pair<string[]> = [propose(0), propose(1)];
  const ids = [...defaults[m.userTeam ?? 0]];
  m.selection = {
    kind,
    // A side with fewer athletes left plays short.
    n: ids.length,
    gk,
    serial: ++m.selectionSerial,
    team: m.userTeam,
    ids,
    defaults,
    eligible: m.userTeam === null ? [] : eligible(m, m.userTeam).map((p) => p.id),
  };
  m.stage = `${kind}-select`;
  m.timer = 1.4;
  record(m, 'selection-request', { selectionKind: kind, n: ids.length, gk });
}

/** Whether `ids` may answer the selection. */
export function validSelection(
  m: Match,
  selection: Selection | null,
  ids: unknown,
): ids is string[] {
  if (!selection || !Array.isArray(ids)) return false;
  if (ids.length !== selection.n || new Set(ids).size !== selection.n) return false;
  const team = selection.team ?? 0;
  const chosen = ids.map((id) => athlete(m, id));
  if (!chosen.every((p) => podeEntrar(m, p) && p.team === team && !p.president)) return false;
  return !selection.gk || !goleiroDisponivel(m, team) || chosen.some((p) => p?.gk);
}

/** The five best at it, the best first. */
export const defaultShootoutOrder = (m: Match, team: Side): string[] =>
  eligible(m, team)
    .filter((p) => !p.gk)
    .sort((a, b) => A(b, 'shootout') - A(a, 'shootout'))
    .slice(0, 5)
    .map((p) => p.id);
