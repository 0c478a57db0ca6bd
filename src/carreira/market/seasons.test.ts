import { expect, test } from 'vitest';
import { findClub } from '#clubs';
import { generator } from '#common';
import { closeEdition, renew, renewals } from '../athletes/index.ts';
import { addDays, withoutPrototypes } from '../base/index.ts';
import { makeCareer, restored } from '../career.fixture.ts';
import { moveMoney } from '../core/journals.ts';
import { squadFaults, wrongOf } from '../squads.fixture.ts';
import type { CareerState } from '../state/index.ts';
import * as CarreiraMercado from './index.ts';

const { answerSale, day, hour, lastDay, list, observe, offer, openMid, openNegs, release } =
  CarreiraMercado;

const SEASONS = 3;
const ROLES = ['titular', 'rotacao', 'reserva', null] as const;

/** Does what a restless user may do on a market day, sensible or not. */
function meddle(c: CareerState, random: () => number) {
  const one = <T>(of: readonly T[]): T => of[Math.floor(random() * of.length)]!;
  const own = CarreiraMercado.wcOf(findClub(c.world, c.user)!).map(({ p }) => p.nome);
  const row = one(CarreiraMercado.board(c));
  const generous = row.ask * (0.8 + random() * 0.4);
  offer(c, row.nome, {
    fee: generous,
    swap: random() < 0.5 ? one(own) : null,
    parcelas: one([1, 2, 3]),
    sellOn: one([0, 10, 20]),
    bonusJogos: one([0, 30_000]),
    bonusGols: one([0, 30_000]),
  });
  for (const n of openNegs(c)) {
    if (n.status !== 'answer' || random() < 0.3) continue;
    if (n.dir === 'sell') answerSale(c, n.id, one(['accept', 'decline', 'counter']), n.fee * 1.2);
    else if (n.stage === 'club') offer(c, n.nome, { ...n, fee: n.ask });
    else offer(c, n.nome, { salary: n.salary, luvas: one([0, 20_000]), role: one(ROLES) });
  }
  observe(c, row.nome);
  if (random() < 0.1) release(c, one(own));
  if (random() < 0.3) list(c, one(own), random() < 0.8);
}

/** What must never be, after any day, whatever has been traded on it. */
function faults(c: CareerState, cashBefore: number, manned: Set<string>): string[] {
  // Between clubs no real is lost; only athletes take money out of the market.
  const toAthletes = c.ledger.filter(({ kind }) => kind === 'luvas' || kind === 'rescisao');
  const spent = toAthletes.reduce((sum, { value }) => sum + value, 0);
  const emptied: [string, boolean][] = c.world.teams.flatMap(({ abbr, roster }) =>
    Object.entries(roster).map(([pos, { length }]) => {
      if (length > 0) manned.add(abbr + pos);
      return [`${abbr}: no ${pos} any more`, length === 0 && manned.has(abbr + pos)];
    }),
  );
  const moneyLost = cashOfAll(c) !== cashBefore + spent;
  return [...squadFaults(c), ...wrongOf([['money is lost', moneyLost], ...emptied])];
}
const cashOfAll = ({ clubs }: CareerState): number =>
  Object.values(clubs).reduce((sum, { cash }) => sum + cash, 0);

/** Drives a career through the windows of some seasons; `reload` answers what is played on. */
function trade(seed: number, reload = (c: CareerState) => c): CareerState {
  let c = makeCareer(seed);
  const random = generator(seed);
  const manned = new Set<string>();
  const today = (act: () => void) => {
    c.ledger = [];
    const cash = cashOfAll(c);
    act();
    expect(faults(c, cash, manned)).toEqual([]);
  };
  const window = (close: string) => {
    while (c.date < close) {
      c = reload(c);
      c.date = addDays(c.date, 1);
      today(() => {
        for (const event of day(c)) {
          // Whom a club offers in exchange, another may have bought on the same day.
          if (event.type !== 'oferta' || event.neg.status !== 'answer') continue;
          const copy = withoutPrototypes(structuredClone(c));
          expect(answerSale(copy, event.neg.id, 'accept')).toMatchObject({ ok: true });
        }
        meddle(c, random);
      });
    }
    for (let closed = false; lastDay(c); ) {
      today(() => {
        closed = hour(c).closed;
      });
      if (!closed) meddle(c, random);
    }
    expect(openNegs(c)).toEqual([]);
  };
  const edition = () => {
    closeEdition(c);
    for (const nome of renewals(c)) renew(c, c.user, nome);
    for (const { abbr } of c.world.teams) moveMoney(c, abbr, 700_000, 'premiacao');
    manned.clear();
  };
  for (; c.season <= SEASONS; c.season++) {
    c.date = `${2025 + c.season}-01-29`;
    window(CarreiraMercado.windows(c)[0]!.close);
    c.date = `${2025 + c.season}-05-04`;
    edition();
    window(openMid(c).close);
    edition();
  }
  return c;
}

test('whatever clubs and users trade over the years, squads and accounts stay in order', () => {
  const careers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((seed) => trade(seed));
  const talks = careers.flatMap(({ market }) => market.negs);
  const ends = new Set(talks.map(({ dir, last }) => `${dir} ${last.split(' ').at(-1)}`));
  // Nothing above says much unless the user has bought and sold.
  expect([...ends]).toEqual(expect.arrayContaining(['buy fechada', 'sell fechada']));
});

test('a career that is saved every day trades as if it never had been', () => {
  expect(JSON.stringify(trade(5, restored))).toBe(JSON.stringify(trade(5)));
});
