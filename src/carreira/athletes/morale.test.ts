import { expect, test } from 'vitest';
import { makeCareer } from '../career.fixture.ts';
import {
  arrive,
  chemistry,
  confidence,
  init,
  pairKey,
  passDays,
  playerMorale,
  talk,
  talkWait,
  teamMorale,
} from './index.ts';

const squadOf = (c: ReturnType<typeof makeCareer>, abbr: string) =>
  Object.keys(c.ath).filter((nome) => c.ath[nome]!.club === abbr);

test('what moves a squad wears off, and an athlete adds his own', () => {
  const c = makeCareer();
  const [nome] = squadOf(c, 'KIV');
  c.date = '2026-03-01';
  teamMorale(c, 'KIV', 50, 'vitoria');
  c.ath[nome!]!.mor = [{ v: 10, until: null, why: 'premio' }];
  const on = (date: string) => {
    c.date = date;
    arrive(c);
    return [c.clubs.KIV!.morale, playerMorale(c, nome!)];
  };
  expect([on('2026-03-28'), on('2026-03-29')]).toEqual([
    [100, 100],
    [60, 70],
  ]);
  teamMorale(c, 'constructor', 5);
});

test('a morale from before there were entries stays what it was', () => {
  const c = makeCareer();
  Object.assign(c.clubs.KIV!, { morale: 66, mor: undefined });
  init(c);
  expect(c.clubs.KIV).toMatchObject({
    morale: 66,
    mor: [{ v: 6, until: null, why: 'anterior' }],
  });
});

test('the user talks to his own athletes every three weeks', () => {
  const c = makeCareer();
  const [nome] = squadOf(c, 'KIV');
  const [rival] = squadOf(c, 'QVM');
  expect([talk(c, rival!, 'ouvir'), talk(c, nome!, 'gritar')]).toEqual([null, null]);
  expect(talk(c, nome!, 'elogiar')).toMatchObject({ tone: { id: 'elogiar' }, morale: 65 });
  const waits = ['2026-02-15', '2026-03-07', '2026-03-08'].map((date) => {
    c.date = date;
    return [talkWait(c, nome!), talk(c, nome!, 'ouvir') !== null];
  });
  expect(waits).toEqual([
    [21, false],
    [1, false],
    [0, true],
  ]);
  expect(c.ath[nome!]!.bond).toBe(49);
  expect([confidence(c, rival!), confidence(c, 'Ninguém')]).toEqual([54, 50]);
});

test('rest has its limits, and rhythm fades with it', () => {
  const c = makeCareer();
  const [nome] = squadOf(c, 'KIV');
  c.ath[nome!]!.cond = 90;
  passDays(c, 3);
  passDays(c, 0);
  expect([c.ath[nome!]!.cond, c.ath[nome!]!.pront]).toEqual([100, 0.3645]);
});

test('chemistry counts only those who are still in the club', () => {
  const c = makeCareer();
  const [one, two, three, four, five] = squadOf(c, 'KIV') as [
    string,
    string,
    string,
    string,
    string,
  ];
  const pair = (other: string, v: number) => [pairKey(other, one), v];
  expect(chemistry(c, one)).toBeNull();
  const pairs = [pair(two, 69), pair(three, 71), pair(four, 70), pair(five, 71), pair('Fora', 0)];
  c.chem.KIV = Object.fromEntries(pairs);
  expect(chemistry(c, one)).toEqual({
    avg: 70,
    mod: 0.405,
    label: 'Entrosado',
    top: [
      { nome: three, v: 71 },
      { nome: five, v: 71 },
      { nome: four, v: 70 },
    ],
  });
});
