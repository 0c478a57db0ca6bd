import { allFixtures, type Edition, placement, scorers } from '#competition';
import { dict } from '../base/index.ts';
import type { CareerState, EditionArchive } from '../state/index.ts';

/** Every club's place, and what it did in the edition's games. */
function rowsOf(edition: Edition): EditionArchive['rows'] {
  const rows: EditionArchive['rows'] = dict();
  for (const abbr of edition.teams) rows[abbr] = [placement(edition, abbr), 0, 0, 0, 0, 0];
  for (const { home, away, result } of allFixtures(edition)) {
    const clubs = [rows[home], rows[away]];
    if (!result || !clubs.every(Boolean)) continue;
    for (const [side, row] of clubs.entries()) {
      row![1]++;
      row![result.winner === side ? 2 : 3]++;
      row![4] += result.score[side]!;
      row![5] += result.score[1 - side]!;
    }
  }
  return rows;
}

/** Keeps a finished edition for good; answers nothing when it is already kept. */
export function archive(c: CareerState, edition: Edition): EditionArchive | null {
  const { season, kind: comp, champion, runnerUp } = edition;
  if (c.archive.some((kept) => kept.season === season && kept.comp === comp)) return null;
  const [top = null] = scorers(edition);
  const kept = {
    season,
    comp,
    champion: champion!,
    runnerUp: runnerUp!,
    top,
    rows: rowsOf(edition),
  };
  c.archive.push(kept);
  return kept;
}
