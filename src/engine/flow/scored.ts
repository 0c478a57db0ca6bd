import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  announce,
  type Match,
  other,
  type PlayerRecord,
  type Side,
  teamName,
} from '../state/index.ts';
import { finish } from './finish.ts';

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
