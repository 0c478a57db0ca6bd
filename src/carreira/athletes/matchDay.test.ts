import { expect, test } from 'vitest';
import { findClub } from '#clubs';
import { quickMatch, ratings } from '#competition';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import {
  arenaCareer,
  fresh,
  injure,
  injuryChance,
  matchData,
  pairKey,
  simLines,
  status,
  teamMorale,
} from './index.ts';

const hurt = (c: CareerState, nome: string, until: string) => {
  c.ath[nome]!.inj = { grade: 'leve', from: c.date, until, days: 5, told: false };
};
const keepersOf = (c: CareerState, playoff = false) =>
  findClub(matchData(c, structuredClone(c.world), 'arena', { playoff }), 'KIV')!.roster.GOL.map(
    ({ nome }) => nome,
  );

test('a club without a keeper fields the one who is back soonest', () => {
  const c = makeCareer();
  const { roster } = findClub(c.world, 'KIV')!;
  const [one, other] = roster.GOL.map(({ nome }) => nome) as [string, string];
  expect(keepersOf(c)).toEqual([one, other]);
  hurt(c, one, '2026-03-20');
  expect(keepersOf(c)).toEqual([other]);
  hurt(c, other, '2026-03-12');
  expect(keepersOf(c)).toEqual([other]);
  c.ath[one]!.inj = null;
  c.ath[one]!.susp = 1;
  expect(keepersOf(c)).toEqual([one]);
  roster.GOL = [];
  expect(keepersOf(c)).toEqual([]);
});

test('a thirteenth man plays four games and one of the playoffs', () => {
  const c = makeCareer();
  const guest = findClub(c.world, 'KIV')!.roster.GOL[1]!.nome;
  const plays = (reg: number, po: number, playoff: boolean) => {
    c.ath[guest]!.th13 = { season: 1, reg, po };
    return keepersOf(c, playoff).includes(guest);
  };
  expect([plays(3, 1, false), plays(4, 0, false), plays(4, 0, true), plays(0, 1, true)]).toEqual([
    true,
    false,
    true,
    false,
  ]);
});

test('shape, morale and chemistry move the rating of a simulated match a little', () => {
  const c = makeCareer();
  const [one, other] = findClub(c.world, 'KIV')!.roster.MEI;
  one!.pontuacao = 14;
  Object.assign(c.ath[one!.nome]!, { pront: 0.9, cond: 80 });
  teamMorale(c, 'KIV', 10);
  c.chem.KIV = { [pairKey(one!.nome, other!.nome)]: 60 };
  const rated = (kind: 'sim' | 'arena') =>
    findClub(matchData(c, structuredClone(c.world), kind), 'KIV')!.roster.MEI[0]!.pontuacao;
  expect([rated('sim'), rated('arena')]).toEqual([15.01, 14]);
  expect(arenaCareer(c, ['KIV', 'QVM']).teams[0]![one!.nome]).toEqual({
    cond: 0.8,
    pront: 0.9,
    retorno: false,
    moral: 0.0067,
    quimica: 0.2,
  });
});

test('the lines of simulated matches tell of every goal, and always the same', () => {
  const c = makeCareer();
  const R = ratings(c.world);
  for (let seed = 1; seed <= 60; seed++) {
    const result = quickMatch(c.world, 'KIV', 'QVM', { ratings: R, seed });
    const game = { id: `T${seed}`, home: 'KIV', away: 'QVM', result };
    const [home, away] = [simLines(c, game, 0, R), simLines(c, game, 1, R)];
    expect(simLines(c, game, 1, R)).toEqual(away);
    const sum = (of: 'gols' | 'assistencias') => home.reduce((total, { st }) => total + st[of], 0);
    const scored = result.scorers.filter(({ team }) => team === 'KIV');
    const own = scored.filter(({ how }) => how !== 'presidente').length;
    expect(sum('gols')).toBe(own);
    expect(sum('assistencias')).toBeLessThanOrEqual(own);
    expect(away.find(({ pos }) => pos === 'GOL')!.st.golsSofridos).toBe(scored.length);
  }
});

test('the tired, the frail and the returning get hurt more often', () => {
  const c = makeCareer();
  const chance = (changes: object, share = 1) =>
    injuryChance(c, { ...fresh(null, 'MEI'), ...changes }, 'Rui', share) * 100;
  const back = { inj: { grade: 'leve', from: '', until: c.date, days: 3, told: true } };
  const chances = [
    chance({}),
    chance({ pos: 'GOL' }),
    chance({ cond: 20 }),
    chance(back),
    chance({}, 0.5),
  ];
  expect(chances.map((percent) => percent.toFixed(2))).toEqual([
    '2.52',
    '1.14',
    '3.08',
    '3.51',
    '1.10',
  ]);
});

test('an injury goes from the bench through a time of care back to normal', () => {
  const c = makeCareer();
  const { nome } = findClub(c.world, 'KIV')!.roster.ATA[0]!;
  hurt(c, nome, '2026-03-15');
  const on = (date: string) => {
    c.date = date;
    return status(c, nome);
  };
  expect(on('2026-03-14')).toMatchObject({ key: 'lesao', days: 1, until: '2026-03-15' });
  expect(on('2026-03-15')).toMatchObject({ key: 'retorno', until: '2026-03-22' });
  c.ath[nome]!.cond = 54.9;
  expect(on('2026-03-21').key).toBe('retorno');
  c.ath[nome]!.susp = 2;
  expect(on('2026-03-21')).toMatchObject({ key: 'susp', games: 2 });
  c.ath[nome]!.susp = 0;
  expect(on('2026-03-22').key).toBe('cansado');
  expect([injure(c, 'Ninguém', 'X'), status(c, 'constructor').key]).toEqual([null, 'apto']);
});
