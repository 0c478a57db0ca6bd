import { beforeEach, expect, test } from 'vitest';
import { currentBatch, isPlayed, leagueTable, quickMatch } from '#competition';
import { makeCareer } from '../../career.fixture.ts';
import * as Carreira from '../../career.ts';
import { makePlayer } from '../../player.fixture.ts';
import type { CareerState } from '../../state/index.ts';

const { acceptOffer, advance, batchDate, nextStop, simulateOpenBatch } = Carreira;

let c: CareerState;
beforeEach(() => {
  c = makeCareer();
});

/** Plays whole rounds off screen until an edition has reached a stage. */
function playTo(kind: 'league' | 'cup', stage: string) {
  while (c.comp.kind !== kind || c.comp.stage !== stage) {
    c.date = batchDate(c)!;
    c.board.patience = 100;
    simulateOpenBatch(c);
  }
  c.date = batchDate(c)!;
}
function coach(abbr: string, patience: number) {
  Object.assign(c, { user: abbr });
  c.comp.user = abbr;
  c.board.patience = patience;
  c.clubs[abbr]!.coach = c.coach.name;
}
function lose() {
  const { fixture, opp } = Carreira.nextUserMatch(c)!;
  for (let seed = 1; ; seed++) {
    const result = quickMatch(Carreira.matchData(c), c.user, opp, { seed });
    if (result.winner === 1) return Carreira.afterUserMatch(c, fixture.id, result);
  }
}
/** Lives on until the first round of the running edition is played. */
function reachFirstRound() {
  const act = makePlayer(1);
  const { comp } = c;
  for (let stops = 0; !comp.rounds[0]!.every(isPlayed); stops++) {
    if (stops > 150) throw new Error(`The career stands still on ${c.date}`);
    advance(c);
    act(c);
  }
}
const told = (kind: string, part: string) =>
  c.news.filter((story) => story.kind === kind && story.title.includes(part)).length;
const booked = (note: string) => c.ledger.filter((entry) => entry.note === note).length;
const conditions = () => Object.values(c.ath).map(({ cond, pront }) => [cond, pront]);

test('who loses his job with a match plays the rest of its round with his next club, and nothing counts twice', () => {
  advance(c);
  const old = c.user;
  c.board.patience = 5;
  lose();
  expect([c.phase, nextStop(c).label, advance(c).stop]).toEqual(['fired', 'Demitido', 'demissao']);
  expect([Carreira.openDecisions(c), c.inbox.filter(({ read }) => !read)]).toEqual([[], []]);
  const { fixtures, label } = currentBatch(c.comp)!;
  expect(fixtures.filter(isPlayed)).toHaveLength(1);
  expect(told('rodada', label)).toBe(0);

  const rested = conditions();
  c.market.listed.Rui = c.date;
  expect([acceptOffer(c, old), acceptOffer(c, c.offers![0]!)]).toEqual([false, true]);
  expect(c.clubs[old]).toMatchObject({ patience: 60, coachSince: 1 });
  expect(c.clubs[c.user]).toMatchObject({ patience: 60, coach: 'Você' });
  expect([c.date, c.market.listed]).toEqual(['2026-02-15', {}]);
  expect(c.inbox.filter(({ read }) => !read).map(({ title }) => title)).toEqual([
    expect.stringMatching(/^Bem-vindo/),
  ]);
  expect([advance(c).stop, c.date]).toEqual(['jogo', '2026-02-16']);
  expect(conditions()).toEqual(rested);

  c.board.patience = 100;
  lose();
  expect(fixtures.every(isPlayed)).toBe(true);
  expect([booked(label), booked(`Vitória · ${label}`)]).toEqual([20, 5]);
  expect([told('rodada', label), told('tabela', 'lidera')]).toEqual([1, 1]);
  expect(batchDate(c)).toBe('2026-02-23');
});

test.each([
  ['league', 'Liga', '2026-05-04', 'cup', '2026-05-18'],
  ['cup', 'Tolvar Cup', '2026-07-06', 'league', '2027-02-15'],
] as const)(
  'a %s final that costs the job closes the edition, and the next one opens on its day',
  (kind, name, day, next, opening) => {
    playTo(kind, 'final');
    coach(c.comp.playoffs.final[0]!.home, 5);
    const { user } = c;
    lose();
    expect([c.phase, c.date, c.comp.closed]).toEqual(['fired', day, true]);
    expect(c.history.at(-1)).toMatchObject({ comp: name, club: user, label: 'Vice-campeão' });
    expect([told('titulo', name), told('tecnico', 'demite você')]).toEqual([1, 1]);

    expect(acceptOffer(c, c.offers![0]!)).toBe(true);
    expect([c.comp.kind, c.compStart, c.date]).toEqual([next, opening, day]);
    // His new board has nothing to say about a campaign of another club.
    expect(c.inbox.filter(({ title }) => title.startsWith(`${name} encerrada`))).toEqual([]);
    reachFirstRound();
    expect(c.date).toBe(opening);
  },
);

test('a bad League costs the job at its end, after which the Cup opens on its day', () => {
  playTo('league', 'final');
  if (c.comp.kind !== 'league') throw new Error('No League');
  coach(leagueTable(c.comp)[9]!.abbr, 30);
  simulateOpenBatch(c);
  expect(c.phase).toBe('fired');
  expect(c.news[0]!.lead).toBe('A diretoria não renovou a confiança no fim da edição.');
  expect(acceptOffer(c, c.offers![1]!)).toBe(true);
  expect([c.compStart, Carreira.M.nextWindow(c)?.open]).toEqual(['2026-05-18', '2026-05-05']);
  reachFirstRound();
  expect(c.date).toBe('2026-05-18');
});
