import { round } from '#common';
import type { ArenaResult, MatchInjury, ScorerLine, TimelineEntry } from '#competition';
import { type EventOf, FIELD, type MatchEvent, type Pair, type Side } from '#engine';
import type { MatchSession } from '../session/matchSession.ts';
import { howOf } from './scorer.ts';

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

/** How the events' clubs and people are called. */
interface Names {
  clubs: Pair<string>;
  /** Empty for nobody. */
  person: (id: string | null) => string;
}

/** The match as the competitions record it. */
export function matchResult(
  session: Pick<MatchSession, 'engine' | 'finish'>,
  purpose: Pick<ArenaResult, 'mode' | 'context'>,
): ArenaResult {
  const { engine } = session;
  const finish = session.finish();
  const { teamIds, events, shootout, conclusion, teamStats, playerStats } = finish;
  const names: Names = { clubs: teamIds, person: (id) => engine.byId.get(id ?? '')?.name ?? '' };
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
    stats: engine.matchStats(),
    xg: expectedGoals(events),
    timeline: events
      .flatMap((event) => timelineEntry(event, names) ?? [])
      .slice(0, TIMELINE_LENGTH),
    injuries: events.flatMap((event) => injury(event, names) ?? []),
  };
}

function scorerLine(event: MatchEvent, names: Names): ScorerLine | null {
  if (event.kind !== 'goal') return null;
  return {
    team: names.clubs[event.team],
    name: whose(event, names),
    points: event.points,
    clock: round(event.clock),
    how: howOf(event),
    assist: assistant(event, names),
  };
}

/** Who scored; or the rival who did it for him. */
const whose = ({ player, lastTouch }: EventOf<'goal'>, names: Names): string =>
  names.person(player ?? lastTouch);

const assistant = ({ assist, player }: EventOf<'goal'>, names: Names): string | null =>
  assist !== null && assist !== player ? names.person(assist) : null;

function timelineEntry(event: MatchEvent, names: Names): TimelineEntry | null {
  switch (event.kind) {
    case 'goal': {
      const how = howOf(event);
      return entry(event, names, {
        who: whose(event, names),
        pts: event.points,
        assist: assistant(event, names),
        how: how === 'jogo' ? null : how,
      });
    }
    case 'card':
      return entry(event, names, { who: names.person(event.player), card: event.cardKind });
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
