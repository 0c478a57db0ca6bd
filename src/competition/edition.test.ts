/*
 * Plays Leagues and Cups and checks the pairings, places, results and saves they yield. `playOut`
 * drives an edition by simulating batch after batch until its stage is `finished`; other tests
 * stop midway to enter or hold back a single game. `beforeEach` gives each test an empty
 * `localStorage`, which some replace to plant damaged texts or to refuse writing. Seeds are fixed,
 * so a run can be repeated and compared as a whole.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { makeClubs } from './clubs.fixture.ts';
import { cupTables, newCup } from './cup.ts';
import { advance, currentBatch, userFixture } from './edition.ts';
import { allFixtures, findFixture, isPlayed, loserOf, winnerOf } from './fixtures.ts';
import { leagueTable, newLeague } from './league.ts';
import type { ArenaResult } from './matchResult.ts';
import { quickMatch } from './quickMatch.ts';
import { placement, placementLabel, scorers } from './ranking.ts';
import type { Edition, LeagueEdition } from './records.ts';
import { record, simulateBatch } from './results.ts';
import { clear, load, save } from './store.ts';

const clubs = makeClubs();

/** Plays an edition out and tells the batches it went through. */
function playOut<E extends Edition>(edition: E): string[] {
  const labels: string[] = [];
  while (edition.stage !== 'finished') {
    labels.push(currentBatch(edition)!.label);
    // Without this an edition that plays nothing would keep the loop going for ever.
    expect(simulateBatch(clubs, edition).length).toBeGreaterThan(0);
  }
  return labels;
}

function finishedLeague(seed: number): LeagueEdition {
  const league = newLeague(clubs, { seed, user: 'KIV' });
  playOut(league);
  return league;
}

/** The device's store, as a page has it. */
function stubDevice(setItem?: () => void) {
  const texts = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: setItem ?? ((key: string, text: string) => texts.set(key, text)),
    removeItem: (key: string) => texts.delete(key),
  });
  return texts;
}
beforeEach(() => {
  stubDevice();
});

test('a seed gives the same League to the last goal, saved and loaded or not', () => {
  let stored = newLeague(clubs, { seed: 12, user: 'KIV' });
  while (stored.stage !== 'finished') {
    simulateBatch(clubs, stored);
    expect(save('league', stored)).toBe(true);
    // Goes on with the loaded copy, so that anything lost in saving can show in the final
    // comparison.
    stored = load('league')!;
  }
  expect(stored).toEqual(finishedLeague(12));
  expect(stored).not.toEqual(finishedLeague(13));
});

test('a League goes from its rounds through the playoffs to an order of all clubs', () => {
  const league = newLeague(clubs, { seed: 3, user: 'KIV' });
  expect(playOut(league)).toEqual([
    ...Array.from({ length: 9 }, (_, i) => `Rodada ${i + 1} de 9`),
    ...['Quartas de final', 'Semifinais', 'Final'],
  ]);
  // Places of the regular phase, which the playoffs don't alter.
  const place = Object.fromEntries(leagueTable(league).map(({ abbr, pos }) => [abbr, pos]));
  const { qf, sf, final } = league.playoffs;
  // The first of the table waits; the others meet so that their places add up to nine.
  expect(qf.map(({ id, home, away }) => [id, place[home], place[away]])).toEqual([
    ['QF1', 2, 7],
    ['QF2', 3, 6],
    ['QF3', 4, 5],
  ]);
  expect(sf.map(({ id, home, away }) => [id, home, away])).toEqual([
    ['SF1', leagueTable(league)[0]!.abbr, winnerOf(qf[2]!)],
    ['SF2', winnerOf(qf[0]!), winnerOf(qf[1]!)],
  ]);
  expect(final.map(({ id, home, away }) => [id, home, away])).toEqual([
    ['F', winnerOf(sf[0]!), winnerOf(sf[1]!)],
  ]);
  const inTableOrder = (abbrs: (string | null)[]) =>
    abbrs.toSorted((a, b) => place[a!]! - place[b!]!);
  const order = league.finalOrder!;
  expect(order.slice(0, 2)).toEqual([winnerOf(final[0]!), loserOf(final[0]!)]);
  // Clubs that go out in the same stage are ranked by the table: the semi-final losers third and
  // fourth, then the quarter-final losers fifth to seventh.
  expect(order.slice(2, 4)).toEqual(inTableOrder(sf.map(loserOf)));
  expect(order.slice(4, 7)).toEqual(inTableOrder(qf.map(loserOf)));
  expect(order.slice(7).map((abbr) => place[abbr])).toEqual([8, 9, 10]);
  expect(order.map((abbr) => placement(league, abbr))).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(order.map((abbr) => placementLabel(league, abbr))).toEqual([
    ...['Campeão', 'Vice-campeão', 'Semifinal', 'Semifinal'],
    ...Array(3).fill('Quartas de final'),
    ...['8º na fase regular', '9º na fase regular', '10º na fase regular'],
  ]);
  const before = structuredClone(league);
  // A finished edition takes no more games and no further stage.
  expect([simulateBatch(clubs, league), advance(league)]).toEqual([[], false]);
  expect(league).toEqual(before);
});

test('Challenger games give a Cup group the advantage and count in no table', () => {
  const seen = new Set<string>();
  for (let seed = 1; seed <= 12; seed++) {
    const cup = newCup(clubs, { seed, user: 'KIV' });
    expect(playOut(cup).slice(4, 6)).toEqual(['Grupos · rodada 5 de 5', 'Quartas de final']);
    const tables = cupTables(cup);
    // Each of a group's five clubs rests in one of five rounds and so plays 4 group games; a
    // counted Challenger would make 5.
    expect([...tables.A, ...tables.B].every(({ j }) => j === 4)).toBe(true);
    const challengers = allFixtures(cup).filter(({ challenger }) => challenger);
    // Group A's resting club is the home side of each Challenger, so winner 0 is a win for A.
    const wins = challengers.filter(({ result }) => result!.winner === 0).length;
    expect(cup.advantage).toBe(wins >= 3 ? 'A' : 'B');
    const [v, d] = wins >= 3 ? [tables.A, tables.B] : [tables.B, tables.A];
    // Names a club by group and place: `V3` is third in the group with the advantage, while `D`
    // marks the other group.
    const place = (abbr: string) => {
      const row = [...v, ...d].find((other) => other.abbr === abbr)!;
      return (v.includes(row) ? 'V' : 'D') + row.pos;
    };
    const { qf, sf } = cup.playoffs;
    expect(qf.map(({ id, home, away }) => `${id} ${place(home)} ${place(away)}`)).toEqual([
      'TQ1 V3 D2',
      'TQ2 D3 V2',
      'TQ3 D1 V4',
    ]);
    expect(sf.map(({ id, home, away }) => [id, home, away])).toEqual([
      ['TS1', v[0]!.abbr, winnerOf(qf[0]!)],
      ['TS2', winnerOf(qf[1]!), winnerOf(qf[2]!)],
    ]);
    const places = cup.teams.map((abbr) => placement(cup, abbr)).sort((a, b) => a - b);
    // Equal exits share a place: two semi-final losers at 3, three quarter-final losers at 5 and
    // the three clubs left in the groups at 8.
    expect(places).toEqual([1, 2, 3, 3, 5, 5, 5, 8, 8, 8]);
    expect(placementLabel(cup, v[4]!.abbr)).toBe('Fase de grupos');
    seen.add(cup.advantage!);
  }
  // Both groups had the advantage at least once, so both ways of seeding were tried.
  expect(seen.size).toBe(2);
});

test("a result is entered from the fixture's side, and only once", () => {
  const league = newLeague(clubs, { seed: 1 });
  const { id, home, away } = league.rounds[0]![0]!;
  const athlete = (name: string, side: 'A' | 'B', entrou: boolean) => ({ name, side, entrou });
  // The arena has the fixture's away club first, so score, winner, shootout and line-ups must all
  // be turned round: winner 0 becomes 1 and a shootout of 4 to 2 becomes 2 to 4.
  const arena = {
    teams: [away, home],
    score: [3, 3],
    winner: 0,
    shootout: [4, 2],
    conclusion: 'shootout',
    scorers: [
      { team: away, name: 'Rui', points: 2, how: 'jogo', clock: 1030, assist: 'Edu' },
      { team: home, name: 'Dona Eva', points: 0, how: 'presidente', clock: 1100 },
    ],
    playerStats: {
      'A:Rui': athlete('Rui', 'A', true),
      'B:Caio': athlete('Caio', 'B', true),
      'A:Edu': athlete('Edu', 'A', false),
    },
  } as unknown as ArenaResult;
  expect(record(league, 'L10-1', arena)).toBe(false);
  expect(record(league, id, arena)).toBe(true);
  expect(record(league, id, quickMatch(clubs, home, away))).toBe(false);
  // Clock and assist aren't kept, and the president's goal of 0 points is entered as 1. The
  // athlete who didn't come on is absent from the line-ups.
  expect(findFixture(league, id)!.result).toEqual({
    score: [3, 3],
    winner: 1,
    shootout: [2, 4],
    source: 'arena',
    scorers: [
      { team: away, name: 'Rui', points: 2, how: 'jogo' },
      { team: home, name: 'Dona Eva', points: 1, how: 'presidente' },
    ],
    lineups: [['Caio'], ['Rui']],
  });
  expect(leagueTable(league)[0]).toMatchObject({ abbr: away, pts: 1, mb: 0 });
  // The president's goal counts in the result but not among the scorers.
  expect(scorers(league)).toEqual([{ team: away, name: 'Rui', goals: 2 }]);
});

test("a batch waits for the user's game when it is to be skipped", () => {
  const league = newLeague(clubs, { seed: 4, user: 'KIV' });
  const own = userFixture(league)!;
  expect([own.home, own.away]).toContain('KIV');
  expect(simulateBatch(clubs, league, { skip: [own.id] })).toHaveLength(4);
  // One unplayed game keeps the round open, though the other four are done.
  expect([userFixture(league), currentBatch(league)?.label]).toEqual([own, 'Rodada 1 de 9']);
  expect(simulateBatch(clubs, league)).toEqual([own.id]);
  expect(userFixture(league)?.round).toBe(2);
  expect(league.rounds[0]!.every(isPlayed)).toBe(true);
});

test('anything but a whole League reads as no save', () => {
  const texts = stubDevice();
  const good = newLeague(clubs, { seed: 1, user: 'KIV' });
  const finished = finishedLeague(1);
  // The later ones are valid JSON but contradict themselves, such as a semi-final stage in a
  // League that hasn't been played, or seeds in reverse order.
  const damaged = [
    { v: 1 },
    [],
    null,
    { ...good, v: 9 },
    { ...good, kind: 'cup' },
    { ...good, rounds: [] },
    { ...good, rounds: [[{ id: 'L1-1' }]] },
    { ...good, stage: 'sf' },
    { ...good, teams: ['KIV'] },
    { ...finished, playoffs: { ...finished.playoffs, final: [] } },
    { ...finished, rounds: good.rounds },
    { ...finished, seeds: [] },
    { ...finished, seeds: finished.seeds!.toReversed() },
  ].map((content) => JSON.stringify(content));
  // JSON cut off after 900 characters can't be parsed at all.
  for (const text of [...damaged, '', JSON.stringify(good).slice(0, 900)]) {
    texts.set('torvane.league.v1', text);
    expect(load('league'), text.slice(0, 80)).toBeNull();
  }
  // The same key does load with a whole League, so the nulls above come from the damage.
  texts.set('torvane.league.v1', JSON.stringify(good));
  expect(load('league')).toEqual(good);
  clear('league');
  expect([load('league'), texts.size]).toEqual([null, 0]);
});

test('a League that the device has no room for is not said to be saved', () => {
  stubDevice(() => {
    // Browsers throw from `setItem` too when their storage is full.
    throw new Error('quota');
  });
  const league = newLeague(clubs, { seed: 1 });
  expect(save('league', league)).toBe(false);
  expect(load('league')).toBeNull();
});
