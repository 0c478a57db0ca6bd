import { round } from '#common';
import type { ArenaResult, MatchInjury, ScorerLine, TimelineEntry } from '#competition';
import {
  type EventOf,
  FIELD,
  type LiveMatchStats,
  type MatchEvent,
  type Pair,
  type Side,
} from '#engine';
import type { FinishResult } from '../session/finishResult.ts';

/** Chance of a goal from a shot nearer than so many metres to the goal's centre. */
const CHANCES: readonly [below: number, chance: number][] = [
  [7, 0.5],
  [9, 0.35],
  [12, 0.12],
  [16, 0.05],
  [Number.POSITIVE_INFINITY, 0.02],
];

const TIMELINE_LENGTH = 60;
const LAST_MINUTE = 40;

/** How the events' clubs and athletes are called. */
interface Names {
  clubs: Pair<string>;
  /** Empty for nobody and for a president. */
  athlete: (id: string | null) => string;
}

/** The match as the competitions record it. */
export function matchResult(
  finish: FinishResult,
  stats: LiveMatchStats,
  purpose: Pick<ArenaResult, 'mode' | 'context'>,
): ArenaResult {
  const { teamIds, events, shootout, conclusion, teamStats, playerStats } = finish;
  const byId = new Map(Object.values(playerStats).map(({ id, name }) => [id, name]));
  const names: Names = { clubs: teamIds, athlete: (id) => byId.get(id ?? '') ?? '' };
  return {
    ...purpose,
    teams: [...teamIds],
    score: [finish.scoreA, finish.scoreB],
    winner: finish.winnerSide === 'A' ? 0 : 1,
    shootout: shootout && [shootout.penA, shootout.penB],
    conclusion,
    scorers: events.flatMap((event) => scorerLine(event, names) ?? []),
    teamStats,
    playerStats,
    presidents: finish.presidents,
    stats,
    xg: expectedGoals(events),
    timeline: events
      .flatMap((event) => timelineEntry(event, names) ?? [])
      .slice(0, TIMELINE_LENGTH),
    injuries: events.flatMap((event) => injury(event, names) ?? []),
  };
}

/** None for a goal that no athlete scored: a president's, or one given for a rival's mistake. */
function scorerLine(event: MatchEvent, names: Names): ScorerLine | null {
  if (event.kind !== 'goal' || event.player === null) return null;
  return {
    team: names.clubs[event.team],
    name: names.athlete(event.player),
    points: event.points,
    clock: round(event.clock),
    how: 'jogo',
    assist: assistant(event, names),
    own: event.ownGoal,
  };
}

const assistant = ({ assist, player }: EventOf<'goal'>, names: Names): string | null =>
  assist !== null && assist !== player ? names.athlete(assist) : null;

function timelineEntry(event: MatchEvent, names: Names): TimelineEntry | null {
  switch (event.kind) {
    case 'goal':
      return entry(event, names, {
        who: names.athlete(event.player),
        pts: event.points,
        assist: assistant(event, names),
        how: event.viaSetPiece === 'president' ? 'presidente' : null,
      });
    case 'card':
      return entry(event, names, { who: names.athlete(event.player), card: event.cardKind });
    case 'injury':
      return entry(event, names, { who: event.name });
    case 'secret-card':
      return entry(event, names, { card: event.cardType });
    default:
      return null;
  }
}

const entry = (
  { kind, team, clock }: { kind: TimelineEntry['k']; team: Side; clock: number },
  { clubs }: Names,
  facts: Partial<TimelineEntry>,
): TimelineEntry => ({
  k: kind,
  team: clubs[team],
  min: Math.min(LAST_MINUTE, Math.floor(clock / 60) + 1),
  who: '',
  card: null,
  pts: null,
  assist: null,
  how: null,
  ...facts,
});

const injury = (event: MatchEvent, { clubs }: Names): MatchInjury | null =>
  event.kind === 'injury'
    ? { team: clubs[event.team], name: event.name, minute: event.minute }
    : null;

/** The sides swap ends, so a shot counts towards the goal that is nearer. */
function expectedGoals(events: readonly MatchEvent[]): Pair<number> {
  const sums: Pair<number> = [0, 0];
  for (const event of events) {
    if (event.kind !== 'shot') continue;
    const goalX = event.x < FIELD.CX ? 0 : FIELD.W;
    const distance = Math.hypot(event.x - goalX, event.y - FIELD.CY);
    sums[event.team] += CHANCES.find(([below]) => distance < below)![1];
  }
  return [round(sums[0], 2), round(sums[1], 2)];
}
