import { concludeSetPiece } from '../rules/setPiece.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  announce,
  athlete,
  clearInteractions,
  type Match,
  other,
  type PlayerRecord,
  record,
  type Side,
  teamName,
} from '../state/index.ts';
import { finish } from './finish.ts';
import { resolveShootout } from './resolveShootout.ts';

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

  m.score[team] += points;
  if (scorer) {
    if (m.starPlayer[team] === scorer.id) m.starPlayer[team] = null;
    scorer.individualGoals++;
    scorer.stats.gols++;
    scorer.stats.finalizacoesCertas++;
  }
  if (assistant) assistant.stats.assistencias++;
  const beaten = activeKeeper(m, other(team));
  if (beaten) beaten.stats.golsSofridos += points;

  record(m, 'goal', {
    team,
    points,
    player: scorer?.id ?? null,
    assist: assistant?.id ?? null,
    lastTouch: lastTouch?.id ?? null,
    ownGoal: lastTouch !== null && scorer === null,
  });
  announce(m, points === 2 ? 'GOOOL · VALE DOIS!' : `GOOOL · ${teamName(m, team)}`, 1.4);
  m.stage = 'goal';
  m.timer = 1.4;
  m.nextKick = other(team);
  m.ball.owner = null;
  m.ball.shot = false;
  if (m.phase === 'matchball' && m.target !== null && m.score[team] >= m.target) {
    finish(m, team, 'matchball');
  }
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
