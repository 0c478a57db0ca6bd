import {
  announce,
  type Conclusion,
  type Match,
  record,
  type Side,
  teamName,
} from '../state/index.ts';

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
