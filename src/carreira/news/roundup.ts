import { type Fixture, isPlayed, isPlayoff, leagueTable, scorers, winnerOf } from '#competition';
import { teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { faceOrCrest } from './photos.ts';
import * as says from './sentences/round.ts';
import type { NewsStory } from './story.ts';

/** Goals between winner and loser that make the headline. */
const THRASHING = 3;

const marginOf = ({ result }: Fixture): number => Math.abs(result!.score[0] - result!.score[1]);

/** All games of a regular round in one story; a single game needs none. */
export function roundup(
  c: CareerState,
  label: string,
  fixtures: readonly Fixture[],
): NewsStory | null {
  const played = fixtures.filter((fixture) => isPlayed(fixture) && !isPlayoff(fixture));
  if (played.length < 2) return null;
  const name = (abbr: string) => teamName(c, abbr);

  const widest = played.reduce((one, next) => (marginOf(next) > marginOf(one) ? next : one));
  const triumph = winnerOf(widest)!;
  const table = c.comp.kind === 'league' ? leagueTable(c.comp) : [];
  const rows = table.map(({ abbr, pts }) => ({ club: name(abbr), pts }));
  const best = scorers(c.comp).slice(0, 3);
  const [top] = best;

  let headline = rows[0] ? says.leader(rows[0].club) : says.balanced;
  if (marginOf(widest) >= THRASHING) headline = says.thrashing(name(triumph));
  const lines = played.map(({ home, away, result }) => {
    return { ...result!, clubs: [name(home), name(away)] };
  });
  const goals = lines.flatMap(({ score }) => score).reduce((sum, scored) => sum + scored, 0);
  return {
    kind: 'rodada',
    title: says.title(label, headline),
    lead: says.lead(played.length, goals),
    clubs: [],
    body: [
      says.results(label, lines),
      ...(rows.length > 0 ? [says.table(rows.slice(0, 3), rows.at(-1)!)] : []),
      ...(top ? [says.scorers(best.map((one) => ({ ...one, club: name(one.team) })))] : []),
    ],
    big: true,
    ph: top ? faceOrCrest(c, top.name, top.team) : { k: 'crest', abbr: triumph },
    cap: top ? says.topScorerPhoto(top.name) : name(triumph),
  };
}
