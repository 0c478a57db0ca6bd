import { type Fixture, goalNote, type ScorerLine } from '#competition';
import type { CareerState, RatingRow } from '../state/index.ts';

type Goal = Pick<ScorerLine, 'name' | 'points' | 'how' | 'assist'>;

/** Goals and assists by athlete. A double goal counts 2. */
function gaOf(scorers: readonly Goal[]): Map<string, { g: number; a: number }> {
  const totals = new Map<string, { g: number; a: number }>();
  const totalOf = (nome: string) => {
    const total = totals.get(nome) ?? { g: 0, a: 0 };
    totals.set(nome, total);
    return total;
  };
  for (const { name, points, how, assist } of scorers) {
    if (!goalNote(how)) totalOf(name).g += points;
    if (assist) totalOf(assist).a++;
  }
  return totals;
}

/** Orders the athletes of a match, the best first; of equals, the winners. */
export function rankRatings(rows: readonly RatingRow[], winner: string): RatingRow[] {
  const merits = ([, , club, nota, goals, assists]: RatingRow) => [
    nota ?? 0,
    goals + assists,
    goals,
    club === winner ? 1 : 0,
  ];
  return rows.toSorted((one, other) => {
    const theirs = merits(other);
    const gaps = merits(one).map((merit, i) => theirs[i]! - merit);
    return gaps.find((gap) => gap !== 0) ?? 0;
  });
}

/**
 * Who played in one of today's games, the best first. `scorers` may know more than the game's record,
 * which keeps no assists.
 */
export function ratingsOf(
  { ath, date }: CareerState,
  { home, away, result }: Fixture,
  scorers: readonly Goal[] = result?.scorers ?? [],
): RatingRow[] {
  if (!result?.lineups) return [];
  const totals = gaOf(scorers);
  const clubs = [home, away];
  const rows = result.lineups.flatMap((names, side) =>
    names.flatMap((nome): RatingRow[] => {
      const record = ath[nome];
      if (!record) return [];
      const nota = record.last === date ? (record.notas.at(-1) ?? null) : null;
      const { g, a } = totals.get(nome) ?? { g: 0, a: 0 };
      return [[nome, record.pos, clubs[side]!, nota, g, a]];
    }),
  );
  return rankRatings(rows, clubs[result.winner]!);
}
