import { expect, test } from 'vitest';
import { athletesOf } from '#clubs';
import { rivalsOf } from '../ambience/index.ts';
import { people, register } from '../career.fixture.ts';
import * as Carreira from '../career.ts';
import { blundersIn } from '../news/blunders.fixture.ts';
import { makePlayer } from '../player.fixture.ts';
import type { CareerState } from '../state/index.ts';

const { A, D } = Carreira;
const SEASONS = 10;

/** The clubs once their squads are complete. */
function squadsOf(c: CareerState) {
  const athletes = c.world.teams.flatMap((club) =>
    athletesOf(club).map(({ athlete }) => {
      const { nome } = athlete;
      return { score: A.score(c, club.abbr, athlete), isNew: c.ath[nome]!.perfil !== undefined };
    }),
  );
  const scores = athletes.map(({ score }) => score).sort((a, b) => a - b);
  return {
    smallest: Math.min(...c.world.teams.map((club) => athletesOf(club).length)),
    median: scores[Math.floor(scores.length / 2)]!,
    bestWithoutClub: D.candidates13(c, c.user)[0]!.score,
    newcomers: athletes.filter(({ isNew }) => isNew).length,
  };
}

test('in its tenth season a league is as full, as good and as restless as in its first', () => {
  const c = Carreira.create(register, people, { seed: 4, user: 'KIV' });
  const act = makePlayer(4);
  const years: ReturnType<typeof squadsOf>[] = [];
  const transfers: number[] = [];
  const blunders = new Set<string>();
  while (c.season <= SEASONS) {
    const { season } = c;
    Carreira.advance(c);
    act(c);
    if (c.draft.stage === 'done' && years.length < season) years.push(squadsOf(c));
    if (c.season === season) continue;
    for (const text of c.news.flatMap(blundersIn)) blunders.add(text);
    const windows = Object.values(c.market.moved);
    transfers.push(windows.filter((id) => id.startsWith(`${season}:`)).length);
  }

  for (const { smallest, median, bestWithoutClub } of years) {
    expect(smallest).toBeGreaterThanOrEqual(12);
    expect(Math.abs(median - 13.5)).toBeLessThan(1.5);
    expect(bestWithoutClub).toBeLessThan(median);
  }
  expect(Math.min(...transfers)).toBeGreaterThan(8);
  expect(years.at(-1)!.newcomers).toBeGreaterThan(25);

  expect([...blunders]).toEqual([]);
  for (const { abbr } of c.world.teams) {
    const classics = rivalsOf(c, abbr).filter(({ classic }) => classic);
    expect(classics.length).toBeLessThanOrEqual(2);
  }

  const titles = c.archive.map(({ champion }) => champion);
  const champions = new Set(titles);
  expect(champions.size).toBeGreaterThan(5);
  for (const one of champions) {
    expect(titles.filter((abbr) => abbr === one).length).toBeLessThanOrEqual(SEASONS);
  }
});
