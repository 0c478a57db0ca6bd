import { concludeSetPiece } from '../rules/setPiece.ts';
import {
  athlete,
  clearInteractions,
  type Match,
  type PlayerRecord,
  record,
  type Side,
} from '../state/index.ts';
import { celebrateGoal, countGoal } from './scoring.ts';
import { resolveShootout } from './shootout.ts';

/** The whole ball is in the goal that `team` attacks. */
export function goal(m: Match, team: Side): void {
  if (m.finished || m.stage === 'goal') return;
  clearInteractions(m);
  m.fk = null;
  m.deadBall = null;
  if (m.phase === 'shootout') resolveShootout(m, true);
  else if (m.setPiece) concludeSetPiece(m, true);
  else creditGoal(m, team);
}

function creditGoal(m: Match, team: Side): void {
  const lastTouch = athlete(m, m.ball.last);
  const scorer = lastTouch?.team === team ? lastTouch : null;
  const points = pointsFor(m, team, scorer);
  const assistant = scorer && assistantOf(m, scorer);

  countGoal(m, team, points, scorer);
  if (scorer && m.starPlayer[team] === scorer.id) m.starPlayer[team] = null;
  if (assistant) assistant.stats.assistencias++;

  record(m, 'goal', {
    team,
    points,
    player: scorer?.id ?? null,
    assist: assistant?.id ?? null,
    lastTouch: lastTouch?.id ?? null,
    ownGoal: lastTouch !== null && scorer === null,
  });
  celebrateGoal(m, team, points);
}

/** The reasons for a double goal don't add up. */
function pointsFor(m: Match, team: Side, scorer: PlayerRecord | null): 1 | 2 {
  const byStar = scorer !== null && m.starPlayer[team] === scorer.id;
  return m.phase === 'double' || m.clock < m.cardDoubleUntil[team] || byStar ? 2 : 1;
}

/** Whose pass the scorer received less than eight seconds after it was played. */
function assistantOf(m: Match, scorer: PlayerRecord): PlayerRecord | null {
  const pass = m.lastPass;
  if (pass?.completed !== scorer.id || m.elapsed - pass.at >= 8) return null;
  const passer = athlete(m, pass.from);
  return passer?.team === scorer.team ? passer : null;
}
