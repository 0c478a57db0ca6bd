import { expect, test } from 'vitest';
import { athletesOf, findClub } from '#clubs';
import { generator } from '#common';
import * as CarreiraAtletas from '../athletes/index.ts';
import { makeCareer, restored } from '../career.fixture.ts';
import * as CarreiraMercado from '../market/index.ts';
import { squadFaults, wrongOf } from '../squads.fixture.ts';
import type { CareerState } from '../state/index.ts';
import * as CarreiraTryout from '../tryout/index.ts';
import * as CarreiraDraft from './index.ts';

const { addDays, closeEdition, newSeason, renew, renewals } = CarreiraAtletas;
const SEASONS = 4;

const thirteenthsOf = (c: CareerState, abbr: string) =>
  athletesOf(findClub(c.world, abbr)!).filter(({ athlete }) => athlete.isThirteenth);

/** What the draft must have brought to every club. */
const draftFaults = (c: CareerState): string[] =>
  wrongOf(
    c.world.teams.flatMap(({ abbr }): [string, boolean][] => [
      [`${abbr}: a free place`, CarreiraDraft.slotsOf(c, abbr) > 0],
      [`${abbr}: too many drafted`, CarreiraDraft.draftsOf(findClub(c.world, abbr)!).length > 6],
      [`${abbr}: a position short`, CarreiraDraft.missing(c, abbr).length > 0],
      [`${abbr}: two thirteenth men`, thirteenthsOf(c, abbr).length > 1],
    ]),
  );

/** Plays the pre-seasons of some years; `reload` answers what is played on. */
function play(seed: number, reload = (c: CareerState) => c): CareerState {
  let c = makeCareer(seed);
  const random = generator(seed);
  const one = <T>(of: readonly T[]): T => of[Math.floor(random() * of.length)]!;
  const shuffled = <T>(of: readonly T[]): T[] =>
    of
      .map((value) => ({ value, key: random() }))
      .sort((a, b) => a.key - b.key)
      .map(({ value }) => value);
  /** Whatever is done, everybody is somewhere afterwards. */
  const act = <T>(operation: (c: CareerState) => T): T => {
    c = reload(c);
    const result = operation(c);
    expect(squadFaults(c)).toEqual([]);
    return result;
  };

  const marketDay = () => {
    c.date = addDays(c.date, 1);
    act(CarreiraMercado.day);
    while (CarreiraMercado.lastDay(c)) act(CarreiraMercado.hour);
    for (const { id } of CarreiraTryout.pending(c)) {
      expect(act(() => CarreiraTryout.simulate(c, id))?.result).toBeTruthy();
    }
    if (random() < 0.5) act(() => CarreiraDraft.promote(c, one(Object.keys(c.draft.pool))));
  };
  const userPicks = () => {
    const legal = CarreiraDraft.ranking(c).filter(({ pos }) => CarreiraDraft.legal(c, c.user, pos));
    expect(act(() => CarreiraDraft.pick(c, one(legal).nome))).toMatchObject({ ok: true });
  };
  const liveDraft = () => {
    expect(act(CarreiraDraft.start)).toEqual({ ok: true });
    for (let over = false; !over; ) {
      if (act(CarreiraDraft.cpuOffer)) act(() => CarreiraDraft.answerOffer(c, random() < 0.5));
      if (random() < 0.1) act(() => CarreiraDraft.tradeUp(c, Math.ceil(random() * 30)));
      const event = act(CarreiraDraft.step);
      if (event && 'wait' in event) userPicks();
      over = event?.type === 'fim';
    }
  };

  c.draft.season = 0;
  for (; c.season <= SEASONS; ) {
    c.date = CarreiraDraft.protectDate(c);
    expect(CarreiraDraft.block(c)).toEqual({ kind: 'protecao', label: 'Proteja 3 draftados' });
    const own = CarreiraDraft.draftsOf(findClub(c.world, c.user)!).map(({ p }) => p.nome);
    const kept = shuffled(own).slice(0, 3);
    const leftOver = Object.keys(c.draft.pool);
    expect(act(() => CarreiraDraft.protect(c, kept))).toMatchObject({ protegidos: kept });
    expect(Object.keys(c.draft.pool)).toEqual(expect.arrayContaining(leftOver));
    act(CarreiraTryout.build);
    act(() => CarreiraDraft.tradeUp(c, 1));
    while (CarreiraDraft.stageNow(c) === 'mercato') marketDay();
    expect([c.date, CarreiraTryout.done(c)]).toEqual([CarreiraDraft.draftDate(c), true]);

    liveDraft();
    const picks = c.draft.picks.flatMap(({ n }) => n ?? []);
    expect(picks).toEqual(Array.from({ length: 30 }, (_, i) => i + 1));
    const wanted = one([null, ...CarreiraDraft.candidates13(c, c.user)]);
    act(() => CarreiraDraft.thirteenth(c, wanted?.nome));
    expect(thirteenthsOf(c, c.user).map(({ athlete }) => athlete.nome)).toEqual(
      wanted ? [wanted.nome] : [],
    );
    expect([CarreiraDraft.block(c), ...draftFaults(c)]).toEqual([null]);

    act(closeEdition);
    for (const nome of act(renewals)) act(() => renew(c, c.user, nome));
    const order = shuffled(c.world.teams.map(({ abbr }) => abbr));
    c.lastLeague = { champion: order[0]!, runnerUp: order[1]!, order };
    const before = { ...c.dev };
    c.season++;
    act(CarreiraDraft.releaseThirteenth);
    expect(c.world.teams.flatMap(({ abbr }) => thirteenthsOf(c, abbr))).toEqual([]);
    act(CarreiraDraft.seasonGrowth);
    act(() => newSeason(c, before));
  }
  return c;
}

test('years of drafts leave everybody in one place and every club with a whole squad', () => {
  for (let seed = 1; seed <= 4; seed++) play(seed);
});

test('a career saved before every step goes on as if it never had been', () => {
  expect(JSON.stringify(play(9, restored))).toBe(JSON.stringify(play(9)));
});
