import { expect, test } from 'vitest';
import { people, register } from '../career.fixture.ts';
import * as Carreira from '../career.ts';
import { makePlayer } from '../player.fixture.ts';
import { squadFaults, wrongOf } from '../squads.fixture.ts';
import type { CareerState, LedgerEntry } from '../state/index.ts';

const { addDays, advance, create } = Carreira;
const clubOf = (seed: number): string => register.teams[seed % 10]!.abbr;

/** First day of every edition, League and Cup in turns. */
const OPENINGS = [
  ...['2026-02-16', '2026-05-18', '2027-02-15', '2027-05-17', '2028-02-14'],
  ...['2028-05-15', '2029-02-12', '2029-05-14', '2030-02-18', '2030-05-20'],
];

/** Keeps accounts beside a career's, which forgets its oldest entries. */
function bookkeeper(c: CareerState) {
  const cash = Object.fromEntries(register.teams.map((club) => [club.abbr, club.transferBudget]));
  let last: LedgerEntry | undefined;
  return () => {
    const known = last ? c.ledger.indexOf(last) : c.ledger.length;
    for (const { club, value } of c.ledger.slice(0, known)) cash[club]! += value;
    last = c.ledger[0];
    return Object.entries(c.clubs).some(([abbr, club]) => club.cash !== cash[abbr]);
  };
}

const journalFaults = ({ inbox, news, ledger, show }: CareerState): string[] =>
  wrongOf([
    ['too many messages', inbox.length > 120],
    ['too many stories', news.length > 160 || news.slice(80).some(({ body }) => body)],
    ['too many entries', ledger.length > 900 || show.length > 12],
    [
      'a text with a hole',
      /undefined|null|NaN|\[object/.test(
        JSON.stringify([inbox, news].flat().map(({ title, body }) => [title, body ?? ''])),
      ),
    ],
  ]);

/** All that has to be different before the days may stop again for the same reason. */
const where = ({ date, market, draft, user, tryout }: CareerState, stop: string | null): string =>
  [stop, date, market.hour, draft.stage, user, tryout && 'stop' in tryout && tryout.stop].join();

function live(seed: number, seasons: number) {
  const c = create(register, people, { seed, user: clubOf(seed) });
  const act = makePlayer(seed);
  const wrongBooks = bookkeeper(c);
  const openings = new Set([c.compStart]);
  const stops = new Set<string | null>();
  let last = '';
  while (c.season <= seasons) {
    const before = c.date;
    const { stop } = advance(c);
    const now = where(c, stop);
    expect(now, 'the same stop again').not.toBe(last);
    last = now;
    stops.add(stop);
    act(c);
    expect(wrongBooks(), `books of ${c.date}`).toBe(false);
    expect([...squadFaults(c), ...journalFaults(c)], c.date).toEqual([]);
    expect(c.date >= addDays(before, -1)).toBe(true);
    if (c.season <= seasons) openings.add(c.compStart);
    if (c.lastMatch?.date !== c.date || c.fired) continue;
    const game = Carreira.batchDate(c);
    expect(game === null || game > c.date, `${c.date}: a round is still open`).toBe(true);
  }
  return { openings: [...openings], stops };
}

test('whatever a user answers, his career goes on, and its books, squads and calendar are right', () => {
  const stops = new Set<string | null>();
  for (let seed = 1; seed <= 20; seed++) {
    const life = live(seed, 5);
    expect(life.openings).toEqual(OPENINGS);
    for (const stop of life.stops) stops.add(stop);
  }
  // All that days can stop for has happened to somebody.
  expect([...stops].sort()).toEqual([
    ...['decisao', 'demissao', 'draft', 'fase', 'hora', 'janela', 'jogo', 'mensagem'],
    ...['mercado', 'renovacao', 'tryout'],
  ]);
}, 300_000);

test('a career that is stored at every stop goes on as if it never had been', () => {
  const play = (seed: number, reload: (c: CareerState) => CareerState) => {
    let c = create(register, people, { seed, user: clubOf(seed) });
    const act = makePlayer(seed);
    while (c.season <= 2) {
      advance(c);
      c = reload(c);
      act(c);
      c = reload(c);
    }
    return JSON.stringify(c);
  };
  const stored = (c: CareerState): CareerState => {
    Carreira.save(c);
    const loaded = Carreira.load(c.saveId)!;
    delete loaded.saveId;
    return loaded;
  };
  for (const seed of [2, 9]) expect(play(seed, stored)).toBe(play(seed, (c) => c));
}, 60_000);
