import { athlete, type Match, type PlayerRecord, type Side } from '../state/index.ts';
import { roleScore } from './attributes.ts';
import { eligible, podeEntrar } from './eligibility.ts';

/** The registered keeper who starts, else the first other one who may play. */
export function registeredKeeper(m: Match, team: Side): PlayerRecord | null {
  for (const id of m.teams[team].starters) {
    const starter = athlete(m, id);
    if (starter?.gk && podeEntrar(m, starter)) return starter;
  }
  return m.players.find((p) => p.team === team && p.gk && podeEntrar(m, p)) ?? null;
}

export const goleiroDisponivel = (m: Match, team: Side): boolean =>
  registeredKeeper(m, team) !== null;

/** The outfielder who goes in goal when no keeper may: the best defender. */
export const guardaImprovisado = (m: Match, team: Side): PlayerRecord | null =>
  goleiroDisponivel(m, team) ? null : bestDefender(eligible(m, team));

export function bestDefender(athletes: readonly PlayerRecord[]): PlayerRecord | null {
  let best: PlayerRecord | null = null;
  let bestScore = -1;
  for (const p of athletes) {
    if (p.gk) continue;
    const score = roleScore(p, 'ZAG');
    if (score > bestScore || (best && score === bestScore && p.id < best.id)) {
      best = p;
      bestScore = score;
    }
  }
  return best;
}

/** Who keeps a side's goal, an outfielder when it has nobody else. */
export const goalkeeperOf = (m: Match, team: Side): PlayerRecord | null =>
  keeperFor(m, team) ?? guardaImprovisado(m, team);

/**
 * The keeper who comes back for a kick. Whoever is in goal stays the keeper, also while he waits
 * beside the pitch for his side to lose the ball: a replacement is not replaced in turn.
 */
export function keeperFor(m: Match, team: Side): PlayerRecord | null {
  const keeper = activeKeeper(m, team) ?? waitingKeeper(m, team);
  return podeEntrar(m, keeper) ? keeper : registeredKeeper(m, team);
}

/** The athlete in goal now. */
export function activeKeeper(m: Match, team: Side): PlayerRecord | null {
  for (const p of m.players) if (p.team === team && p.active && p.keeper) return p;
  return null;
}

/** With an empty goal nobody but the keeper waits at the zone, except in a walked substitution. */
function waitingKeeper(m: Match, team: Side): PlayerRecord | null {
  for (const p of m.players) {
    if (p.team === team && p.transit === 'wait' && !p.fieldSub) return p;
  }
  return null;
}
