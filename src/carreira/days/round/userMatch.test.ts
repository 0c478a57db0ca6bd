import { beforeEach, expect, test } from 'vitest';
import { athletesOf, findClub } from '#clubs';
import { type ArenaResult, type MatchPhoto, quickMatch } from '#competition';
import { makeCareer } from '../../career.fixture.ts';
import * as Carreira from '../../career.ts';
import type { CareerState } from '../../state/index.ts';

const { afterUserMatch, nextUserMatch } = Carreira;

let c: CareerState;
beforeEach(() => {
  c = makeCareer();
  c.date = '2026-02-16';
});

/** The user's match as the arena reports it: his club first, wherever it plays. */
function arenaResult(score: [number, number]): ArenaResult {
  const { opp } = nextUserMatch(c)!;
  const teams = [c.user, opp] as [string, string];
  const squads = teams.map((abbr) => athletesOf(findClub(c.world, abbr)!).slice(0, 9));
  const stats = squads.flatMap((squad, i) =>
    squad.map(({ athlete, pos }) => {
      const side = i === 0 ? 'A' : 'B';
      return [
        `${side}:${athlete.nome}`,
        { name: athlete.nome, pos, side, entrou: true, minutos: 36 },
      ];
    }),
  );
  const [scorer, passer] = squads[0]!.slice(-2).map(({ athlete }) => athlete.nome);
  const photo: MatchPhoto = { id: 'ph-1', kind: 'gol', team: c.user, scorer: scorer!, clock: 130 };
  const team = {
    finalizacoes: 9,
    finalizacoesCertas: 5,
    passes: 40,
    passesCertos: 30,
    desarmes: 3,
  };
  return {
    source: 'arena',
    teams,
    score,
    winner: score[0] > score[1] ? 0 : 1,
    shootout: null,
    scorers: [
      { team: c.user, name: scorer, points: 2, how: 'jogo', clock: 130, assist: passer },
      { team: c.user, name: 'Presidente', points: 1, how: 'presidente', clock: 3000 },
    ],
    playerStats: Object.fromEntries(stats),
    stats: {
      teams: [
        { ...team, posse: 0.634 },
        { ...team, posse: null },
      ],
    },
    xg: [2.5, 1.5],
    injuries: [],
    timeline: [],
    photos: [photo],
  } as unknown as ArenaResult;
}

test('a match in the arena is entered once, with its numbers, its photo and the rest of its round', () => {
  // The user's club plays away, so that everything has to change sides.
  while (nextUserMatch(c)!.fixture.away !== c.user) {
    const { fixture, opp } = nextUserMatch(c)!;
    afterUserMatch(c, fixture.id, quickMatch(c.world, c.user, opp, { seed: 1 }));
    c.date = Carreira.batchDate(c)!;
  }
  const { fixture, opp } = nextUserMatch(c)!;
  const games = c.record.games;
  const result = arenaResult([3, 1]);
  expect(afterUserMatch(c, fixture.id, result)).toEqual({ won: true, fixture });
  const { mc, ...last } = c.lastMatch!;
  expect(last).toMatchObject({ opp, won: true, score: '3 a 1', date: c.date });
  const [scorer] = result.scorers;
  expect(mc).toMatchObject({
    home: opp,
    away: c.user,
    score: [1, 3],
    winner: c.user,
    src: 'arena',
    goals: [
      { name: scorer!.name, pts: 2, min: 3, how: 'jogo' },
      { min: 40, how: 'presidente' },
    ],
    stats: [
      { posse: null, xg: 1.5 },
      { posse: 63, xg: 2.5, chutes: 9, alvo: 5, certos: 30 },
    ],
  });
  expect(mc.ratings.find(([nome]) => nome === scorer!.name)?.slice(4)).toEqual([2, 0]);
  expect([mc.ratings.length, mc.others.length]).toEqual([18, 4]);
  const story = c.news.find(({ ph }) => ph?.k === 'frame');
  expect(story).toMatchObject({ kind: 'resultado', ph: { id: 'ph-1' }, clubs: [c.user, opp] });
  expect(c.market.seen).toHaveProperty([mc.ratings.find(([, , club]) => club === opp)![0]]);

  const text = JSON.stringify(c);
  expect(afterUserMatch(c, fixture.id, arenaResult([0, 5]))).toEqual({ won: true, fixture });
  expect([JSON.stringify(c) === text, c.record.games]).toEqual([true, games + 1]);
});

test('who was best is the same man on screen, in the paper and for the press', () => {
  const result = arenaResult([4, 1]);
  const [first, second, passer] = findClub(c.world, c.user)!.roster.MEI.map(({ nome }) => nome);
  result.scorers = [first, second].map((name) => {
    return { team: c.user, name: name!, points: 1, how: 'jogo', clock: 130, assist: passer! };
  });
  afterUserMatch(c, nextUserMatch(c)!.fixture.id, result);
  const { mvp } = c.lastMatch!.mc;
  expect(mvp).toMatchObject([passer, 'MEI', c.user, expect.any(Number), 0, 2]);
  const story = c.news.find(({ ph }) => ph?.k === 'frame');
  expect(story!.body!.at(-1)).toContain(passer);
  expect(Carreira.openDecisions(c)[0]).toMatchObject({ def: 'pressWin', data: { mvp: passer } });
});

const asked = () => Carreira.openDecisions(c).map(({ def }) => def);
test.each([
  [[2, 3], 60, ['matchballLoss']],
  [[1, 4], 60, ['pressLoss']],
  [[1, 4], 43, ['presidentPressure', 'pressLoss']],
  [[4, 3], 60, []],
  [[4, 1], 60, ['pressWin']],
] as const)('after a %j at patience %i, people ask %j', (score, patience, questions) => {
  c.board.patience = patience;
  afterUserMatch(c, nextUserMatch(c)!.fixture.id, arenaResult([...score]));
  expect(asked()).toEqual(questions);
});

test('the third win in a row is what the press asks about', () => {
  const questions = [1, 2, 3, 4].map(() => {
    c.date = Carreira.batchDate(c)!;
    c.inbox = [];
    afterUserMatch(c, nextUserMatch(c)!.fixture.id, arenaResult([5, 1]));
    return asked().filter((def) => def !== 'minutos');
  });
  expect(questions).toEqual([['pressWin'], ['pressWin'], ['streak'], ['pressWin']]);
});

test('a talk before the match reaches each athlete by his bond, once', () => {
  const squad = athletesOf(findClub(c.world, c.user)!).map(({ athlete }) => athlete.nome);
  const [close, far, neutral] = squad as [string, string, string];
  c.ath[close]!.bond = 80;
  c.ath[far]!.bond = 20;
  const reactions = (tone: string) =>
    Carreira.preTalkPreview(c, tone)
      .filter(({ nome }) => [close, far, neutral].includes(nome))
      .map(({ delta }) => delta);
  expect(Carreira.PRETALK.map(([tone]) => reactions(tone))).toEqual([
    [5, 2, 3],
    [3, -4, 0],
    [6, -3, -1],
    [2, 1, 1],
  ]);
  expect(Carreira.preTalk(c, 'gritar')).toEqual({ error: 'Tom desconhecido' });
  expect(Carreira.preTalk(c, 'pressionar')).toMatchObject({ ok: true, star: null });
  expect([close, far, neutral].map((nome) => c.ath[nome]!.bond)).toEqual([81, 19, 40]);
  expect(c.ath[neutral]!.mor).toEqual([]);
  expect(Carreira.preTalk(c, 'semMedo')).toEqual({
    error: 'A conversa desta partida já aconteceu',
  });
  expect(Carreira.preTalkDone(c)).toBe('pressionar');
  c.date = '2026-02-15';
  expect(Carreira.preTalk(c, 'semMedo')).toEqual({ error: 'Só no dia do jogo' });
});
