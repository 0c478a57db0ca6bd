import { expect, test } from 'vitest';
import { findClub } from '#clubs';
import type { Fixture, LeagueEdition } from '#competition';
import { joinClub } from '../athletes/joinClub.ts';
import { addDays } from '../base/index.ts';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import * as CarreiraAmbiente from './index.ts';

const { afterResult, afterRound, benchWatch, minutesComplaints, rivalry, teamTalk } =
  CarreiraAmbiente;

/** A game that its first club won; one without a stage belongs to a round. */
const game = (home: string, away: string, stage?: 'sf'): Fixture => ({
  id: 'X',
  home,
  away,
  ...(stage ? { stage } : { round: 1 }),
  result: {
    ...{ score: [3, 2], winner: 0, shootout: null, source: 'sim', scorers: [], lineups: null },
  },
});

const career = () => {
  const c = CarreiraAmbiente.init(makeCareer());
  for (const club of Object.values(c.clubs)) club.fans = 60;
  return c;
};
const squad = (c: CareerState, abbr = 'KIV') =>
  Object.values(findClub(c.world, abbr)!.roster).flat();

test('a pair becomes a classic by games, and then every game counts more', () => {
  const c = career();
  for (let i = 0; i < 5; i++) afterResult(c, game('KIV', 'R8N'));
  const fans = () => [c.clubs.KIV!.fans, c.clubs.R8N!.fans];
  expect(fans()).toEqual([75, 45]);
  expect(afterResult(c, game('R8N', 'KIV'))).toEqual([
    { type: 'classico-nasce', a: 'R8N', b: 'KIV', v: 6 },
  ]);
  expect(fans()).toEqual([72, 48]);
  expect(afterResult(c, game('KIV', 'R8N'))).toEqual([{ type: 'classico', w: 'KIV', l: 'R8N' }]);
  expect(fans()).toEqual([77, 43]);
  expect([c.clubs.KIV!.morale, c.clubs.R8N!.morale]).toEqual([62, 58]);

  const playoff = afterResult(c, game('QVM', 'OKR', 'sf'));
  CarreiraAmbiente.transfer(c, 'OKR', 'QVM');
  CarreiraAmbiente.transfer(c, 'OKR', 'OKR');
  expect([playoff, rivalry(c, 'QVM', 'OKR')]).toEqual([[], 4]);
  expect(afterResult(c, game('OKR', 'QVM', 'sf'))).toMatchObject([{ v: 7 }]);
  expect(CarreiraAmbiente.rivalsOf(c, 'OKR')).toEqual([{ abbr: 'QVM', v: 7, classic: true }]);
  expect(afterResult(c, { ...game('KIV', 'R8N'), result: null })).toEqual([]);
});

test('fans who have had enough cost patience at every defeat, and protest every three weeks', () => {
  const c = career();
  for (const abbr of ['KIV', 'PRAX']) {
    const start = c.date;
    c.clubs[abbr]!.fans = 36;
    const patience = () => (abbr === c.user ? c.board.patience : c.clubs[abbr]!.patience);
    const loseOn = (day: number) => {
      c.date = addDays(start, day);
      c.clubs[abbr]!.fans = Math.max(c.clubs[abbr]!.fans, 36);
      return afterResult(c, game('JOP', abbr)).filter(({ type }) => type === 'protesto').length;
    };
    expect([0, 20, 21].map((day) => [loseOn(day), patience()])).toEqual([
      [1, 58],
      [0, 56],
      [1, 54],
    ]);
    expect(c.clubs[abbr]!.patience).toBe(54);
  }
});

test('a captain who leaves is replaced after the round, and the user hears of his own', () => {
  const c = career();
  for (const [abbr, told] of [
    ['KIV', true],
    ['PRAX', false],
  ] as const) {
    const old = c.clubs[abbr]!.captain!;
    joinClub(c, old, 'JOP');
    CarreiraAmbiente.init(c);
    expect(c.clubs[abbr]!.captain).toBe(old);
    const events = afterRound(c);
    const nome = c.clubs[abbr]!.captain!;
    expect(squad(c, abbr).map((athlete) => athlete.nome)).toContain(nome);
    expect(events).toEqual(told ? [{ type: 'capitao-saiu', club: abbr, old, nome }] : []);
  }
  const [first, last] = [squad(c)[0]!.nome, squad(c).at(-1)!.nome];
  c.ath[last]!.tot.j = 90;
  expect(CarreiraAmbiente.pickCaptain(c, 'KIV')).toBe(last);
  expect(CarreiraAmbiente.setCaptain(c, first)).toMatchObject({ ok: true });
  const labels = [first, last, 'Ninguém'].map((nome) => CarreiraAmbiente.leadershipLabel(c, nome));
  expect(labels).toEqual(['Capitão', 'Alta', null]);
  expect(CarreiraAmbiente.setCaptain(c, c.clubs.R8N!.captain!)).toHaveProperty('error');
  expect(c.clubs.KIV!.captain).toBe(first);
});

/** Lets a club's first games end like this. */
function play(c: CareerState, abbr: string, results: string) {
  const own = (c.comp as LeagueEdition).rounds
    .flat()
    .filter((one) => one.home === abbr || one.away === abbr);
  for (const [i, result] of [...results].entries()) {
    const { home } = own[i]!;
    own[i]!.result = {
      ...game('', '').result!,
      winner: (result === 'V') === (home === abbr) ? 0 : 1,
    };
  }
}

test.each([
  ['elogiar', '', 60, 1],
  ['elogiar', 'V', 60, 3],
  ['elogiar', 'VD', 60, -1],
  ['cobrar', '', 60, 0],
  ['cobrar', 'V', 60, -2],
  ['cobrar', 'D', 55, 3],
  ['cobrar', 'D', 54, -3],
  ['aliviar', 'D', 49, 3],
  ['aliviar', 'D', 50, 1],
  ['aliviar', 'V', 69, 1],
  ['aliviar', 'V', 70, -1],
  ['focar', 'V', 70, 1],
])('to say "%s" after "%s" in a mood of %d brings %d', (tone, results, morale, effect) => {
  const c = career();
  play(c, 'KIV', results);
  c.clubs.KIV!.morale = morale;
  expect(CarreiraAmbiente.talkEffect(c, 'KIV', tone)).toBe(effect);
});

test('coaches talk to their squads once a week: the user when he likes, others after two defeats', () => {
  const c = career();
  const { date } = c;
  const talkOn = (day: number, tone = 'cobrar') => {
    c.date = addDays(date, day);
    return teamTalk(c, tone);
  };
  expect([talkOn(0, 'gritar'), talkOn(0), talkOn(5), talkOn(6), talkOn(7)]).toMatchObject([
    { error: 'Tom desconhecido' },
    { ok: true, tone: { label: 'Cobrar mais entrega' }, delta: 0 },
    { error: 'Conversa com o grupo de novo em 2 dias' },
    { error: 'Conversa com o grupo de novo em 1 dia' },
    { ok: true },
  ]);
  expect(c.clubs.KIV!.mor).toEqual([]);

  const talked = (results: string, day: number) => {
    play(c, 'PRAX', results);
    c.date = addDays(date, day);
    afterRound(c);
    return c.clubs.PRAX!.talk === c.date;
  };
  expect([talked('VD', 0), talked('VDD', 7), talked('VDDD', 13), talked('VDDD', 14)]).toEqual([
    false,
    true,
    false,
    true,
  ]);
});

test('good athletes on the bench complain once, and suffer once for each time that they sit out', () => {
  const c = career();
  const { date } = c;
  const on = (day: number) => {
    c.date = addDays(date, day);
  };
  const names = (list: { nome: string }[]) => list.map(({ nome }) => nome);
  const byScore = squad(c).toSorted((a, b) => b.pontuacao - a.pontuacao);
  const [best, second, third] = names(byScore) as [string, string, string];
  const worst = byScore.at(-1)!.nome;
  for (const nome of [best, second, third, worst]) c.ath[nome]!.sem = 3;
  c.ath[third]!.susp = 1;
  expect(names(minutesComplaints(c)).sort()).toEqual([best, second].sort());
  on(29);
  expect(minutesComplaints(c)).toEqual([]);
  on(30);
  c.market.promises[best] = { role: 'titular', club: 'KIV', since: date, games: 0, played: 0 };
  expect(names(minutesComplaints(c))).toEqual([second]);

  expect(benchWatch(c)).toEqual([]);
  c.ath[best]!.sem = 4;
  expect(benchWatch(c)).toMatchObject([{ club: 'KIV', nome: best, jogos: 4 }]);
  // Another round, in which his club doesn't play.
  on(37);
  expect(benchWatch(c)).toEqual([]);
  expect(c.ath[best]!.mor).toEqual([{ v: -2, until: addDays(date, 58), why: 'banco' }]);
});

test('the scout finds somebody for the weakest position every ten days', () => {
  const c = career();
  const { date } = c;
  for (const player of findClub(c.world, 'KIV')!.roster.ZAG) player.pontuacao = 3;
  const tip = CarreiraAmbiente.scoutPick(c)!;
  expect(tip).toMatchObject({ pos: 'ZAG', pool: false, from: null });
  expect(c.ath[tip.nome]).toMatchObject({ club: tip.abbr, pos: 'ZAG' });
  c.date = addDays(date, 9);
  expect(CarreiraAmbiente.scoutPick(c)).toBeNull();
  c.date = addDays(date, 10);
  const next = CarreiraAmbiente.scoutPick(c)!;
  expect([next.pos, next.nome === tip.nome]).toEqual(['ZAG', false]);
  // Nobody is as good as those whom he has now: he looks again ten days later all the same.
  for (const player of squad(c)) player.pontuacao = 20;
  c.date = addDays(date, 20);
  expect([CarreiraAmbiente.scoutPick(c), c.amb.scout]).toEqual([null, c.date]);
});

test('the press expects the best squads in front, and fans judge a League by that', () => {
  const c = career();
  for (const player of squad(c, 'PRAX')) player.pontuacao = 20;
  const { order, v } = CarreiraAmbiente.expectations(c);
  expect([order[0], v.PRAX, order.length]).toEqual(['PRAX', 20, 10]);
  const league = c.comp as LeagueEdition;
  // From first to last, and everybody else a place up.
  league.finalOrder = [...order.slice(1), 'PRAX'];
  const verdict = CarreiraAmbiente.pressVerdict(c, league);
  expect(verdict.map(({ d }) => d)).toEqual([-8, ...Array(9).fill(2)]);
  expect(c.clubs.PRAX!.fans).toBe(52);
  league.finalOrder = [order[1]!, order[0]!, ...order.slice(2)];
  expect(
    CarreiraAmbiente.pressVerdict(c, league)
      .map(({ d }) => d)
      .slice(0, 3),
  ).toEqual([-1, 2, 0]);
  expect(CarreiraAmbiente.pressVerdict(c, { ...league, season: 2 })).toEqual([]);
});
