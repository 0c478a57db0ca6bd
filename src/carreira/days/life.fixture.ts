import { people, register } from '../career.fixture.ts';
import * as Carreira from '../career.ts';
import { makePlayer } from '../player.fixture.ts';
import { squadFaults, wrongOf } from '../squads.fixture.ts';
import type { CareerState, LedgerEntry, SeasonAwards } from '../state/index.ts';

const { addDays, advance, create } = Carreira;

/** The club that a test's coach begins with. */
export const clubOf = (seed: number): string => register.teams[seed % 10]!.abbr;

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

const isOddTeam = ({ list, selecao }: SeasonAwards): boolean => {
  const best = list.find(({ id }) => id === 'mvp');
  return best !== undefined && !selecao.some(([, nome]) => nome === best.nome);
};

/** All that has to be different before the days may stop again for the same reason. */
const where = ({ date, market, draft, user, tryout }: CareerState, stop: string | null): string =>
  [stop, date, market.hour, draft.stage, user, tryout && 'stop' in tryout && tryout.stop].join();

/** One career, and what was the first thing wrong in it. */
export interface Life {
  /** First day of every edition. */
  openings: string[];
  /** All that its days stopped for. */
  stops: (string | null)[];
  fault: string | null;
}

/** Lives through five seasons with a user who answers anything. */
export function live(seed: number): Life {
  const c = create(register, people, { seed, user: clubOf(seed) });
  const act = makePlayer(seed);
  const wrongBooks = bookkeeper(c);
  const openings = new Set([c.compStart]);
  const stops = new Set<string | null>();
  let last = '';
  let faults: string[] = [];
  while (c.season <= 5 && faults.length === 0) {
    const before = c.date;
    const { stop } = advance(c);
    const now = where(c, stop);
    const stuck = now === last;
    last = now;
    stops.add(stop);
    act(c);
    if (c.season <= 5) openings.add(c.compStart);
    const game = c.lastMatch?.date === c.date && !c.fired ? Carreira.batchDate(c) : null;
    faults = [
      ...wrongOf([
        ['the same stop again', stuck],
        ['the books', wrongBooks()],
        ['the date went back', c.date < addDays(before, -1)],
        ['a round is still open', game !== null && game <= c.date],
        ['the best of all is not in the best team', c.awards.some(isOddTeam)],
      ]),
      ...squadFaults(c),
      ...journalFaults(c),
    ];
  }
  const fault = faults.length > 0 ? `${c.date}: ${faults.join(', ')}` : null;
  return { openings: [...openings], stops: [...stops], fault };
}
