import { expect, test } from 'vitest';
import { playerOf } from '../athletes/index.ts';
import { addDays } from '../base/index.ts';
import { makeCareer } from '../career.fixture.ts';
import { dataOf } from '../days/clubsToday.ts';
import type { CareerState } from '../state/index.ts';
import * as CarreiraMercado from './index.ts';

const { board, known, lastDay, markSeen, nextWindow, observe, openMid, range, scouting, view } =
  CarreiraMercado;

test('a band always holds the true score, and differs from career to career', () => {
  const bands = [1, 2, 3].map((seed) => {
    const c = makeCareer(seed);
    return board(c).map(({ nome, p, range: band }) => {
      const [low, high] = band!;
      const inside = low >= 1 && low <= p.pontuacao && p.pontuacao <= high && high <= 20;
      expect(inside && high - low <= 4, nome).toBe(true);
      expect(range(c, nome)).toEqual(band);
      return band;
    });
  });
  expect(bands[0]).not.toEqual(bands[1]);
});

test('three athletes are observed at once, and known for good after two days', () => {
  const c = makeCareer();
  const own = c.world.teams.find(({ abbr }) => abbr === 'KIV')!.roster.ATA[0]!.nome;
  const names = board(c).map(({ nome }) => nome);
  const [one, other, third, fourth] = names as [string, string, string, string];
  const ready = addDays(c.date, 2);
  for (const nome of [one, other, third]) expect(observe(c, nome)).toEqual({ ready });
  expect([own, one, fourth].map((nome) => observe(c, nome))).toEqual([
    { error: 'Relatório já existe' },
    { error: 'Observação em andamento' },
    { error: 'Três observações em andamento' },
  ]);
  markSeen(c, [fourth]);
  expect([one, fourth, 'Ninguém'].map((nome) => known(c, nome))).toEqual([false, true, false]);
  c.date = ready;
  expect([known(c, one), scouting(c)]).toEqual([true, []]);
  expect(board(c)[0]).toMatchObject({ known: true, range: null, score: board(c)[0]!.p.pontuacao });
});

test('a season has a window before the draft and one between League and Cup', () => {
  const c: CareerState = makeCareer();
  const at = (date: string) => {
    c.date = date;
    return [CarreiraMercado.windowNow(c)?.id, nextWindow(c)?.id, lastDay(c)];
  };
  expect(at('2026-01-29')).toEqual([undefined, '1:pre', false]);
  expect(at('2026-01-30')).toEqual(['1:pre', undefined, false]);
  expect(at('2026-02-10')).toEqual(['1:pre', undefined, true]);
  expect(at('2026-05-04')).toEqual([undefined, undefined, false]);
  expect(openMid(c)).toBe(openMid(c));
  expect(at('2026-05-04')).toEqual([undefined, '1:mid', false]);
  expect(at('2026-05-11')).toEqual(['1:mid', undefined, true]);
  c.market.closed['1:mid'] = true;
  expect(at('2026-05-11')).toEqual([undefined, undefined, false]);
  c.season = 2;
  expect(at('2026-07-07')).toEqual([undefined, '2:pre', false]);
});

test('a report shows an athlete as his own club knows him, whatever he has become', () => {
  const c = makeCareer();
  const { nome, abbr } = board(c).find(({ pos }) => pos === 'ATA')!;
  // Age has taken more from his tackling than there was; training has brought some of it back.
  Object.assign(playerOf(c, nome)!.p.atributos, { chute: 12, desarme: 2 });
  c.dev[`${abbr}|${nome}`] = -2.5;
  c.trn.att[nome] = { chute: 0.4, desarme: 2 };
  markSeen(c, [nome]);
  const { atributos } = playerOf({ ...c, world: dataOf(c) }, nome)!.p;
  expect(atributos).toMatchObject({ chute: 9.9, desarme: 3 });
  const row = board(c).find((one) => one.nome === nome);
  expect([row!.atributos, view(c, nome)!.atributos]).toEqual([atributos, atributos]);
});
