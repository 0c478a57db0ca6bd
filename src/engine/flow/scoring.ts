import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  announce,
  type Conclusion,
  type Match,
  other,
  type PlayerRecord,
  record,
  type Side,
  teamName,
} from '../state/index.ts';

/** A goal in the score and in the numbers of its scorer and of the keeper whom it beat. */
export function countGoal(m: Match, team: Side, points: 1 | 2, scorer: PlayerRecord | null): void {
  m.score[team] += points;
  if (scorer) {
    scorer.individualGoals++;
    scorer.stats.gols++;
    scorer.stats.finalizacoesCertas++;
  }
  const beaten = activeKeeper(m, other(team));
  if (beaten) beaten.stats.golsSofridos += points;
}

/** The pause before the next kick-off; in the MatchBall it may be the end. */
export function celebrateGoal(m: Match, team: Side, points: 1 | 2): void {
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

/** The first winner stands. */
export function finish(m: Match, team: Side, kind: Conclusion): void {
  if (m.finished) return;
  m.finished = true;
  m.winner = team;
  m.conclusion = kind;
  m.stage = 'finished';
  record(m, 'finished', { team, conclusion: kind, score: [...m.score] });
  announce(m, `${teamName(m, team)} VENCE!`, 99);
}
