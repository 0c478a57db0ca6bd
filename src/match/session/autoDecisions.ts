import type { CommandKind, Payload, Selection, ViewPlayer } from '#engine';
import type { MatchSession, SessionAnswer } from './matchSession.ts';

/** The most real seconds of one frame that are played; the rest of a long pause is dropped. */
const MAX_REAL = 1;
/** Real seconds handed to the session at once. */
const SLICE = 0.1;

/** Plays a frame's real time; answers how many steps that took. */
export function stepReal(session: MatchSession, seconds: number): number {
  let steps = 0;
  for (let left = Math.min(seconds, MAX_REAL); left > 1e-9; left -= SLICE) {
    steps += session.step(Math.min(left, SLICE));
  }
  return steps;
}

type Athlete = Pick<ViewPlayer, 'id' | 'team' | 'gk' | 'active' | 'skill' | 'president'>;

/** Those on the pitch before the bench, then the better ones; keepers only when needed. */
const byUse = (a: Athlete, b: Athlete): number =>
  Number(a.gk) - Number(b.gk) ||
  Number(b.active) - Number(a.active) ||
  b.skill - a.skill ||
  (a.id < b.id ? -1 : 1);

/** Who is chosen for the person: the proposed athletes, completed where they fall short. */
export function selectionIds(match: {
  selection: Pick<Selection, 'team' | 'n' | 'gk' | 'ids' | 'eligible'> | null;
  players: readonly Athlete[];
}): string[] {
  if (!match.selection) return [];
  const { team, n, gk, ids, eligible } = match.selection;
  const able = match.players
    .filter((p) => p.team === team && !p.president && eligible.includes(p.id))
    .sort(byUse);
  const proposed = ids.flatMap((id) => able.find((p) => p.id === id) ?? []);
  const candidates = [...new Set([...proposed, ...able])];
  const chosen = candidates.slice(0, n);
  const keeper = candidates.find((p) => p.gk);
  if (gk && keeper && !chosen.includes(keeper)) chosen.unshift(keeper);
  return chosen.slice(0, n).map((p) => p.id);
}

type Decision = { kind: CommandKind } & Payload & SessionAnswer;

/** Takes the decisions that the arena has no screen for, and answers them. */
export function autoDecisions(session: MatchSession): Decision[] {
  const { engine } = session;
  const decisions: Decision[] = [];
  if (session.destroyed || session.paused || engine.finished) return decisions;
  const decide = (kind: CommandKind, payload: Payload = {}) =>
    decisions.push({ kind, ...payload, ...session.command(kind, payload) });
  if (engine.selection && engine.userTeam !== null) decide('select', { ids: selectionIds(engine) });
  if (engine.stage === 'interval') decide('skipInterval');
  return decisions;
}
