import {
  athlete,
  inOutfield,
  type Match,
  ownLine,
  type PlayerRecord,
  type Side,
} from '../state/index.ts';

/** Who protects an empty goal that is in danger: the last man, until the keeper is there. */
export function coverOf(m: Match, team: Side, keeper: PlayerRecord, threat: number): string | null {
  const inGoal = keeper.active && !keeper.entering && !keeper.subOut;
  if (inGoal || threat < 2) return null;
  const current = athlete(m, m.coverId?.[team]);
  if (current?.active && inOutfield(current)) return current.id;
  const line = ownLine(m, team);
  let last: PlayerRecord | null = null;
  for (const p of m.players) {
    if (p.team !== team || !p.active || !inOutfield(p) || p.id === m.ball.owner) continue;
    if (!last || Math.abs(p.x - line) < Math.abs(last.x - line)) last = p;
  }
  return last?.id ?? null;
}
