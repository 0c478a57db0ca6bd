import { podeEntrar } from '../squad/eligibility.ts';
import { phaseFormatIds, setFormat } from '../squad/formats.ts';
import { activeKeeper, goalkeeperOf } from '../squad/goalkeepers.ts';
import { enterPitch, keeperSpot } from '../squad/pitch.ts';
import {
  active,
  announce,
  athlete,
  dist,
  FIELD,
  MATCHBALL_STAGES,
  type Match,
  type MatchballStage,
  type PlayerRecord,
  record,
  SIDES,
  type Side,
} from '../state/index.ts';
import { requestSelection } from './selection.ts';

/** With a leader at 36:00, the first side to pass his score by one goal wins. */
export function startMatchball(m: Match): void {
  const target = Math.max(...m.score) + 1;
  m.phase = 'matchball';
  m.target = target;
  m.mbIndex = 0;
  m.mbClock = 0;
  m.pendingReduction = false;
  requestSelection(m, 'matchball');
  announce(m, `MATCHBALL · META ${target}`, 2);
  record(m, 'matchball-start', { target });
}

/** Each format but the last lasts a minute; only the one with its keepers, 1×1, waits for no stoppage. */
export function runMatchballClock(m: Match, regulation: number): void {
  m.mbClock += regulation;
  m.mbPlayed += regulation;
  if (m.mbClock < 60 || m.mbIndex === MATCHBALL_STAGES.length - 1) return;
  if (MATCHBALL_STAGES[m.mbIndex]!.gkRequired) reduceMatchball(m);
  else m.pendingReduction = true;
}

/**
 * The stoppage that the next format has waited for. Play goes on at once: a keeper who was on his
 * way between goal and bench is put in goal, as those are who come on.
 */
export function reduceAtStoppage(m: Match): void {
  if (!m.pendingReduction) return;
  reduceMatchball(m);
  for (const team of SIDES) {
    const keeper = activeKeeper(m, team);
    const spot = keeperSpot(m, team);
    // One who was fouled on the ball marks the place of the free kick.
    if (!keeper || keeper.id === m.ball.last) continue;
    if (dist(keeper, spot) > FIELD.GOAL_AREA_L) enterPitch(m, keeper, spot);
  }
}

/** Moves the MatchBall on to its next, smaller format. */
export function reduceMatchball(m: Match): void {
  const next = MATCHBALL_STAGES[m.mbIndex + 1];
  if (!next) return;
  m.mbIndex++;
  m.mbClock = 0;
  m.pendingReduction = false;
  setFormat(m, next.n, next.gk, [stageIds(m, 0, next), stageIds(m, 1, next)]);
  m.format.label = next.label;
  announce(m, `MATCHBALL · ${next.label}`, 1.6);
  record(m, 'matchball-reduce', { stage: m.mbIndex, label: next.label });
}

function stageIds(m: Match, team: Side, stage: MatchballStage): string[] {
  const planned = phaseFormatIds(m, team, stage.n, stage.gk, 'matchball');
  if (planned) return planned;
  return remaining(m, team, stage, orderOf(m, team))
    .slice(0, stage.n)
    .map((p) => p.id);
}

/** The side's order, and last whom its plan for an earlier format has brought on besides. */
function orderOf(m: Match, team: Side): PlayerRecord[] {
  const order = m.mbOrder?.[team].flatMap((id) => athlete(m, id) ?? []) ?? [];
  const others = active(m, team).filter((p) => !p.gk && !p.keeper);
  return [...new Set([...order, ...others])];
}

/** Who is left for a format, in the side's order. */
function remaining(
  m: Match,
  team: Side,
  stage: MatchballStage,
  order: PlayerRecord[],
): PlayerRecord[] {
  const onPitch = order.filter((p) => p.active);
  if (stage.gk) {
    const keeper = goalkeeperOf(m, team);
    const others = onPitch.filter((p) => p !== keeper && !p.gk);
    return keeper ? [keeper, ...others] : others;
  }
  if (stage !== MATCHBALL_STAGES.at(-1)) return onPitch;
  // The last format brings back those who left in the earlier ones.
  const fit = order.filter((p) => podeEntrar(m, p));
  const outfielders = fit.filter((p) => !p.gk);
  return outfielders.length >= 2 ? outfielders : fit;
}
