import { type Edition, isPlayed, leagueTable, table } from '#competition';

/** Places that clubs have gained since the last complete round, or lost when negative. */
export function movement(edition: Edition): ReadonlyMap<string, number> {
  if (edition.kind === 'cup') return new Map();
  const { teams, rounds } = edition;
  const played = rounds.filter((games) => games.every(isPlayed)).length;
  if (played < 2) return new Map();
  const before = table(teams, rounds.slice(0, played - 1).flat());
  const placeBefore = new Map(before.map(({ abbr, pos }) => [abbr, pos]));
  const moves = leagueTable(edition).map(
    ({ abbr, pos }) => [abbr, (placeBefore.get(abbr) ?? pos) - pos] as const,
  );
  return new Map(moves.filter(([, places]) => places !== 0));
}
