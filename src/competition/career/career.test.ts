/*
 * Plays careers from their opening to a dismissal or a tenth season and checks what the board, the
 * history and the athletes' development make of them. Editions are simulated with `simulateBatch`,
 * then closed with `careerCloseEdition`, which either opens the next one or leaves a dismissed
 * coach with offers to accept. The tests share one register, while each opens a career of its own
 * and often sets `user` or patience by hand to reach a case without playing for it. Expected
 * places, labels and dismissals rest on fixed seeds.
 */
import { expect, test } from 'vitest';
import { makeAthlete, makeClub, makeClubs } from '../clubs.fixture.ts';
import { currentBatch } from '../edition.ts';
import { allFixtures, involves, isPlayed, winnerOf } from '../fixtures.ts';
import { leagueTable } from '../league.ts';
import { placement } from '../ranking.ts';
import { simulateBatch } from '../results.ts';
import { load, save } from '../store.ts';
import { boardGoal, careerAfterMatch, dismissalOffers } from './board.ts';
import type { Campaign } from './campaign.ts';
import { careerAcceptOffer, careerCloseEdition, newCareer } from './career.ts';
import { applyDevelopment, developSeason } from './development.ts';

const clubs = makeClubs();

const playOut = ({ comp }: Campaign) => {
  while (comp.stage !== 'finished') simulateBatch(clubs, comp);
};

test('ten seasons of League and Cup run to a champion each', () => {
  const career = newCareer(clubs, { seed: 2025, user: 'HYT' });
  for (let edition = 0; edition < 20; edition++) {
    const { comp, user } = career;
    expect([comp.kind, comp.season]).toEqual([edition % 2 ? 'cup' : 'league', career.season]);
    while (comp.stage !== 'finished') {
      // Taken before the simulation, since afterwards the current batch is another one. Its
      // fixtures are the edition's own records and so carry the results below.
      const batch = currentBatch(comp)!;
      simulateBatch(clubs, comp);
      for (const game of batch.fixtures) {
        if (involves(game, user)) careerAfterMatch(career, winnerOf(game) === user);
      }
    }
    const games = allFixtures(comp);
    expect(games.every(isPlayed)).toBe(true);
    // A League has 9 rounds of 5 games and 6 playoff games, 51 in all; a Cup has 5 rounds of 5 and
    // the same 6, so 31.
    expect(new Set(games.map(({ id }) => id)).size).toBe(comp.kind === 'league' ? 51 : 31);
    expect(comp.teams.filter((abbr) => placement(comp, abbr) === 1)).toEqual([comp.champion]);
    const entry = careerCloseEdition(clubs, career);
    expect(entry).toMatchObject({ comp: comp.name, club: user, champion: comp.champion });
    if (career.fired) {
      expect([career.phase, career.offers!.length]).toEqual(['fired', 2]);
      expect(careerAcceptOffer(clubs, career, user)).toBe(false);
      expect(careerAcceptOffer(clubs, career, career.offers![0]!)).toBe(true);
    }
    expect(career.phase).toBe(career.comp.kind);
    save('career', career);
    expect(load('career')).toEqual(career);
  }
  expect([career.season, career.history.length]).toEqual([11, 20]);
  expect(career.moves!.length).toBeGreaterThan(0);
  // Only closing a Cup ends a season, so half of the twenty entries carry development, with a line
  // for each of the club's 16 athletes.
  expect(career.history.filter(({ development }) => development?.length === 16)).toHaveLength(10);
});

test.each([
  [null, 60, 'Terminar entre os seis primeiros'],
  [null, 80, 'Chegar aos playoffs'],
  [1, 75, 'Ser campeão'],
  [1, 35, 'Chegar aos playoffs'],
  [4, 60, 'Chegar aos playoffs'],
  [5, 60, 'Terminar entre os seis primeiros'],
  [7, 36, 'Não terminar entre os dois últimos'],
  [9, 35, 'Não terminar entre os dois últimos'],
  [10, 75, 'Terminar entre os seis primeiros'],
])('after place %s and with patience %i the board asks: %s', (place, patience, text) => {
  const career = newCareer(clubs, { seed: 1, user: 'KIV' });
  career.board.patience = patience;
  // The Cup won last must not count: the expected goals follow the League place although the
  // newest entry says 1.
  if (place) {
    const entry = { season: 1, club: 'KIV', label: '', champion: null };
    career.history = [
      { ...entry, comp: 'Liga', place },
      { ...entry, comp: 'Tolvar Cup', place: 1 },
    ];
  }
  expect(boardGoal(career).text).toBe(text);
});

test('the board dismisses a coach who keeps losing', () => {
  const career = newCareer(clubs, { seed: 1, user: 'KIV' });
  // Patience falls from 60 to 0 over eight defeats, and the call that dismisses is the one that
  // answers true.
  const losses = Array.from({ length: 8 }, () => careerAfterMatch(career, false));
  expect(losses).toEqual([...Array(7).fill(false), true]);
  expect([career.phase, career.board.patience]).toEqual(['fired', 0]);
  expect(career.record).toEqual({ games: 8, wins: 0 });
  const [offer = ''] = career.offers!;
  // Dismissed in mid-season, he goes on in the same League with the new club, as that edition
  // isn't closed yet.
  expect(careerAcceptOffer(clubs, career, offer)).toBe(true);
  expect(career).toMatchObject({ user: offer, phase: 'league', fired: false, offers: [] });
  expect([career.comp.user, career.board.patience]).toEqual([offer, 60]);
  career.board.patience = 98;
  careerAfterMatch(career, true);
  expect(career.board.patience).toBe(100);
});

// Offers come from the best two of places 7 to 9, leaving out his own club: from place 7 they are
// 8 and 9.
test.each([
  [1, [7, 8]],
  [7, [8, 9]],
  [8, [7, 9]],
  [10, [7, 8]],
])('a coach dismissed at place %i hears from places %j', (place, from) => {
  const career = newCareer(clubs, { seed: 8, user: 'KIV' });
  playOut(career);
  const order = career.comp.kind === 'league' ? leagueTable(career.comp) : [];
  career.user = order[place - 1]!.abbr;
  const offers = dismissalOffers(career);
  expect(offers.map((abbr) => order.findIndex((row) => row.abbr === abbr) + 1)).toEqual(from);
});

test('a League in ninth place can cost the job, and closes only once', () => {
  const career = newCareer(clubs, { seed: 8, user: 'KIV' });
  playOut(career);
  const { comp } = career;
  career.user = comp.kind === 'league' ? comp.finalOrder![8]! : '';
  // Low enough for the verdict on ninth place to end in dismissal.
  career.board.patience = 25;
  const entry = careerCloseEdition(clubs, career);
  expect(entry).toMatchObject({ place: 9, label: '9º na fase regular', met: false });
  expect([career.phase, career.comp]).toEqual(['fired', comp]);
  expect(careerCloseEdition(clubs, career)).toBe(entry);
  expect(career.history).toEqual([entry]);
});

test('closing again after the next edition has opened changes nothing', () => {
  const career = newCareer(clubs, { seed: 8, user: 'KIV' });
  playOut(career);
  career.user = career.comp.champion!;
  const entry = careerCloseEdition(clubs, career);
  const { champion, runnerUp } = career.lastLeague!;
  expect(career.comp).toMatchObject({ kind: 'cup', season: 1, stage: 'groups' });
  const { groups } = career.comp as Extract<Campaign['comp'], { kind: 'cup' }>;
  expect([groups.A[0], groups.B[0]]).toEqual([champion, runnerUp]);
  const before = structuredClone(career);
  // The current edition is now an unfinished Cup, so there is nothing to close and the League's
  // entry comes back.
  expect(careerCloseEdition(clubs, career)).toBe(entry);
  expect(career).toEqual(before);
  expect(career.trophies).toEqual([{ season: 1, comp: 'Liga', club: champion }]);
});

test('athletes develop by playing and scoring, within the scale', () => {
  const career = newCareer(clubs, { seed: 1, user: 'AAA' });
  const club = makeClub('AAA', {
    GOL: [makeAthlete('Ana'), makeAthlete('Bia', { pontuacao: 5 })],
    ATA: [makeAthlete('Caio', { pontuacao: 19.95, atributos: { chute: 1.2 } })],
  });
  // For the striker 0.25 + 20 × 0.08 is 1.85, which is cut to 0.9 whatever chance adds. Goals of a
  // keeper count for nothing.
  career.seasonGoals = { 'AAA|Caio': 20, 'AAA|Ana': 20 };
  const report = developSeason([club], career);
  // Ana played and Bia didn't; chance took 0.1 from the one and gave 0.15 to the other.
  expect(report.map(({ name, delta }) => [name, delta])).toEqual([
    ['Caio', 0.9],
    ['Ana', 0.15],
    ['Bia', 0],
  ]);
  // Goals and season are unchanged, so the delta repeats and the total grows to 1.8.
  expect(developSeason([club], career)[0]).toMatchObject({ pos: 'ATA', delta: 0.9, total: 1.8 });

  // 19.95 loses 0.5, while 1.2 would fall to 0.7 and stops at the lowest grade, 1.
  const { teams } = applyDevelopment([club], { 'AAA|Caio': -0.5, 'AAA|Ana': 0 });
  expect(teams[0]!.roster.ATA[0]).toMatchObject({ pontuacao: 19.45, atributos: { chute: 1 } });
  expect(teams[0]!.roster.GOL).toEqual(club.roster.GOL);
  // 19.45 + 1.8 would be 21.25; the scale ends at 20.
  expect(applyDevelopment({ teams }, career.dev).teams[0]!.roster.ATA[0]!.pontuacao).toBe(20);
  expect(club.roster.ATA[0]!.pontuacao).toBe(19.95);
});
