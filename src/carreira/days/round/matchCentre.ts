import { round } from '#common';
import {
  type ArenaResult,
  type ClubStats,
  type Fixture,
  isFromArena,
  isPlayed,
  type MatchResult,
  type ScorerLine,
  winnerOf,
} from '#competition';
import type { Pair } from '#engine';
import { ratingsOf } from '../../core/matchRatings.ts';
import type { CareerState, MatchCenterRecord, MatchCenterStats } from '../../state/index.ts';

const LAST_MINUTE = 40;
/** Rows that it shows. */
const KEPT = { ratings: 18, timeline: 40 };

type Goal = MatchCenterRecord['goals'][number];

/** The minute in which he scored, the first being 1. */
function minuteOf({ clock, minute }: ScorerLine): number | null {
  const full = clock === undefined ? minute : Math.floor(clock / 60);
  return full === undefined ? null : Math.min(LAST_MINUTE, full + 1);
}

const goalOf = (line: ScorerLine): Goal => ({
  team: line.team,
  name: line.name,
  pts: line.points,
  min: minuteOf(line),
  assist: line.assist ?? null,
  how: line.how,
});

const statsOf = (team: ClubStats, xg: number): MatchCenterStats => ({
  posse: team.posse === null ? null : round(team.posse * 100),
  chutes: team.finalizacoes,
  alvo: team.finalizacoesCertas,
  xg,
  passes: team.passes,
  certos: team.passesCertos,
  desarmes: team.desarmes,
  defesas: team.defesas,
  faltas: team.faltasCometidas,
  amarelos: team.amarelos,
  vermelhos: team.vermelhos,
});

function arenaStats({ stats, xg }: ArenaResult): Pair<MatchCenterStats> | null {
  if (!stats) return null;
  const [one, other] = stats.teams;
  return [statsOf(one, xg[0]), statsOf(other, xg[1])];
}

const goalEntry = ({ team, name, pts, min, assist, how }: Goal) => ({
  k: 'goal' as const,
  team,
  min: min ?? 0,
  who: name,
  card: null,
  pts,
  assist,
  how: how === 'presidente' ? ('presidente' as const) : null,
});

/** All that is kept of the user's last match, and how the others of its round ended. */
export function matchCentre(
  c: CareerState,
  fixture: Fixture,
  result: MatchResult,
  { fixtures, label }: { fixtures: readonly Fixture[]; label: string },
): MatchCenterRecord {
  const { id, home, away } = fixture;
  const { score, shootout } = fixture.result!;
  const arena = isFromArena(result) ? result : null;
  const stats = arena && arenaStats(arena);
  const goals = result.scorers.map(goalOf);
  const ratings = ratingsOf(c, fixture, result.scorers).slice(0, KEPT.ratings);
  const [best] = ratings;
  const timeline = arena?.timeline ?? goals.map(goalEntry);
  return {
    fixture: id,
    label,
    date: c.date,
    home,
    away,
    score: [...score],
    shootout: shootout && [...shootout],
    winner: winnerOf(fixture)!,
    src: arena ? 'arena' : 'sim',
    goals,
    stats: stats && result.teams[0] === away ? [stats[1], stats[0]] : stats,
    ratings,
    mvp: best && best[3] !== null ? best : null,
    timeline: timeline.slice(0, KEPT.timeline),
    others: fixtures
      .filter((other) => other !== fixture && isPlayed(other))
      .map(({ home, away, result }) => {
        const { score, shootout } = result!;
        return [home, away, ...score, shootout && [...shootout]];
      }),
  };
}
