import {
  athlete,
  ballOwner,
  CY,
  dir,
  dist,
  inOutfield,
  length,
  type Match,
  other,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type Side,
  type ThreatCode,
  type ThreatReading,
} from '../state/index.ts';

const LEVELS = ['LOW', 'MEDIUM', 'HIGH', 'CRITICAL'] as const;

/** How much a side's own goal is in danger. */
export function threatLevel(m: Match, team: Side): ThreatReading {
  const { ball } = m;
  const rival = other(team);
  const line = ownLine(m, team);
  const range = length(ball.x - line, ball.y - CY);
  const towards = Math.max(0, -ball.vx * dir(m, team));
  const owner = ballOwner(m)?.team ?? null;
  const rivalTouch = athlete(m, ball.last)?.team === rival;
  const near = range < 25 ? 2 : 1;

  const reasons: ThreatCode[] = [];
  let n = 0;
  const rate = (holds: boolean, level: number, code: ThreatCode): void => {
    if (!holds) return;
    n = Math.max(n, level);
    reasons.push(code);
  };
  rate(ball.shot && rivalTouch && towards > 0, 3, 'SHOT_THREAT');
  rate(owner === rival && range < 14, 3, 'OPPONENT_ATTACKING');
  const loose = owner === null;
  rate(loose && range < 12 && attackerNear(m, rival), 3, 'LOOSE_BALL_NEAR_GOAL');
  rate(loose && ball.z > 1 && rivalTouch && range < 20, 2, 'CROSS_IN_PROGRESS');
  rate(owner === rival, near, 'OPPONENT_POSSESSION');
  rate(loose && hadItLately(m, rival), near, 'RECENT_OPPONENT_POSSESSION');
  rate(loose && towards > 4 && range < 25, 2, 'BALL_TOWARD_GOAL');
  rate(owner !== team && runnerInBehind(m, rival, line), 2, 'RUNNER_IN_BEHIND');
  rate(range < PARAMS.SUB_SAFE_DIST, 1, 'BALL_IN_DEFENSIVE_THIRD');
  return { level: LEVELS[n]!, n, reasons };
}

const hadItLately = (m: Match, team: Side): boolean =>
  m.ctrl !== null && m.elapsed - m.ctrl.lastAt[team] < PARAMS.THREAT_MEMORY;

const attacks = (p: PlayerRecord, team: Side): boolean =>
  p.team === team && p.active && inOutfield(p);

const attackerNear = (m: Match, team: Side): boolean =>
  m.players.some((p) => attacks(p, team) && dist(p, m.ball) < 4);

/** Somebody close to the line runs at it. */
function runnerInBehind(m: Match, team: Side, line: number): boolean {
  const d = dir(m, team);
  return m.players.some((p) => {
    const gap = Math.abs(p.x - line);
    return attacks(p, team) && gap < 16 && gap * p.vx * d > 1.5;
  });
}
