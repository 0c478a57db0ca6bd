import type { Match, PlayerRecord, Side } from '../state/index.ts';

/** Sent off or suspended; an injury is no sanction. */
export const sanctioned = (m: Match, p: PlayerRecord): boolean =>
  p.sentOff || (p.suspendedUntil !== null && m.clock < p.suspendedUntil);

const indisponivel = (m: Match, p: PlayerRecord | null): boolean =>
  p === null || !p.apto || p.lesionado || sanctioned(m, p);

/** The one gate of every line-up, selection, substitution and replacement. */
export const podeEntrar = (m: Match, p: PlayerRecord | null): p is PlayerRecord =>
  !indisponivel(m, p);

/** A side's athletes in list order; its president's avatar is none of them. */
export const squadOf = (m: Match, team: Side): PlayerRecord[] =>
  m.players.filter((p) => p.team === team && !p.president);

/** Athletes who may play, on the pitch or not. */
export const eligible = (m: Match, team: Side): PlayerRecord[] =>
  squadOf(m, team).filter((p) => podeEntrar(m, p));

/** Outfielders who could come on now. */
export const benchOf = (m: Match, team: Side): PlayerRecord[] =>
  eligible(m, team).filter((p) => !p.active && !p.gk && p.transit === null);

/** Athletes whom a side may have on the pitch in a format of `n`: less those who serve a sanction. */
export function placesOf(m: Match, team: Side, n: number = m.format.n): number {
  const open = m.sanctions.filter((s) => s.team === team && s.applied && !s.resolved);
  const serving = new Set(open.map((s) => s.player));
  return Math.max(1, n - serving.size);
}
