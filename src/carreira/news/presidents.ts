import { type Fixture, involves, opponentIn, winnerOf } from '#competition';
import { once } from '../core/once.ts';
import { teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { LIMIT } from './limit.ts';
import * as says from './sentences/president.ts';
import type { NewsStory } from './story.ts';

function scored(c: CareerState, fixture: Fixture, abbr: string, nome: string): NewsStory {
  const club = teamName(c, abbr);
  return {
    kind: 'presidente',
    title: says.title(nome, club),
    lead: says.lead(teamName(c, opponentIn(fixture, abbr))),
    clubs: [abbr],
    body: [says.body(nome, club, winnerOf(fixture) === abbr)],
    ph: { k: 'pres', abbr, nome },
    cap: says.photo(nome, club),
  };
}

/** The presidents who scored in a round, each once in an edition, beginning with the user's game. */
export function presidents(c: CareerState, fixtures: readonly Fixture[]): NewsStory[] {
  const isUsers = (fixture: Fixture) => involves(fixture, c.user);
  const stories: NewsStory[] = [];
  for (const fixture of [...fixtures.filter(isUsers), ...fixtures.filter((f) => !isUsers(f))]) {
    for (const { how, team, name } of fixture.result?.scorers ?? []) {
      if (how !== 'presidente' || stories.length === LIMIT.presidentsPerRound) continue;
      const key = `gos:pres:${c.season}:${c.comp.kind}:${name}`;
      if (once(c, key)) stories.push(scored(c, fixture, team, name));
    }
  }
  return stories;
}
