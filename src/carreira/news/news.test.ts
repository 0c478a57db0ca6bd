import { expect, test } from 'vitest';
import { findClub } from '#clubs';
import { type Fixture, type FixtureResult, involves, type MatchPhoto } from '#competition';
import * as CarreiraAmbiente from '../ambience/index.ts';
import { makeCareer } from '../career.fixture.ts';
import { fixtureDate } from '../core/calendar.ts';
import { addStory } from '../core/journals.ts';
import { teamName } from '../core/readings.ts';
import type { TransferDeal } from '../market/index.ts';
import { playUntil } from '../player.fixture.ts';
import type { CareerState, NewsItem } from '../state/index.ts';
import { blundersIn } from './blunders.fixture.ts';
import * as CarreiraNoticias from './index.ts';
import { variety } from './variety.ts';

test('papers of whole seasons are written without blunders, and none prints a story twice', () => {
  const kinds = new Set<string>();
  for (const seed of [1, 2, 3]) {
    // The news keep no more than the latest stories.
    const stories = new Map<string, NewsItem>();
    playUntil(({ news, season }) => {
      for (const story of news) if (!stories.has(story.id)) stories.set(story.id, { ...story });
      return season > 1;
    }, seed);
    const all = [...stories.values()];
    expect(all.flatMap(blundersIn)).toEqual([]);
    expect(all.filter(({ title, ph, cap }) => !title || (ph && !cap))).toEqual([]);
    const headlines = all.map(({ date, title }) => `${date} ${title}`);
    expect(headlines.filter((one, i) => headlines.indexOf(one) < i)).toEqual([]);
    for (const { kind } of all) kinds.add(kind);
  }
  // Not every season has trouble in the dressing room.
  kinds.delete('vestiario');
  expect([...kinds].sort()).toEqual([
    ...['bastidores', 'boato', 'draft', 'lesao', 'mercado', 'premio', 'presidente', 'previa'],
    ...['resultado', 'rodada', 'tabela', 'tecnico', 'titulo', 'traco', 'transferencia'],
  ]);
});

test('what can be said in many ways is not said the same way twice in a fortnight', () => {
  for (const count of [4, 5]) {
    const ways = Array.from({ length: count }, (_, i) => i);
    const papers = ['2026-02-16', '2026-02-23', '2026-03-02', '2027-02-15'].map((date, i) => {
      const vary = variety({ ...makeCareer(), date, season: i < 3 ? 1 : 2 });
      return [vary(ways), vary(ways), vary(ways)];
    });
    for (const paper of papers) expect(new Set(paper).size).toBe(3);
    const first = papers.map(([way]) => way);
    expect([first[0] === first[1], first[1] === first[2], first[0] === first[3]]).toEqual([
      false,
      false,
      false,
    ]);
  }
});

/** A game of the first round that KIV or, when it is `others`, two other clubs have played. */
function played(c: CareerState, result: Partial<FixtureResult>, others = false): Fixture {
  const [own, other] = [true, false].map((users) =>
    c.comp.rounds[0]!.find((one) => involves(one, 'KIV') === users),
  );
  const fixture = (others ? other : own)!;
  fixture.result = {
    ...{ score: [3, 1], winner: 0, shootout: null, source: 'sim', scorers: [], lineups: null },
    ...result,
  };
  return fixture;
}

test('a game between others gets two lines, unless it was remarkable', () => {
  const c = makeCareer();
  const plain = CarreiraNoticias.result(c, played(c, {}, true), 'Rodada 1 de 9');
  expect([plain.body, plain.ph, plain.lead]).toEqual([
    undefined,
    undefined,
    'Rodada 1 de 9: decidido no Match Ball.',
  ]);
  for (const remarkable of [
    { score: [5, 1] },
    { score: [3, 3], shootout: [4, 2] },
  ] as Partial<FixtureResult>[]) {
    const story = CarreiraNoticias.result(c, played(c, remarkable, true), 'Rodada 1 de 9');
    expect(story).toMatchObject({ big: true, ph: { k: 'crest' } });
  }
});

test('the picture of a game is a photo of the winner, a scorer, a president or a crest', () => {
  const c = makeCareer();
  const fixture = played(c, {});
  const { home, away } = fixture;
  const [w, l] = [home, away].map((abbr) => teamName(c, abbr));
  const [shooter] = findClub(c.world, home)!.roster.ATA;
  const goal = (team: string, how: 'jogo' | 'presidente', name: string, points = 1) => ({
    ...{ team, how, name, points },
  });
  const photo = (id: string, more: Partial<MatchPhoto>): MatchPhoto => ({
    ...{ id, kind: 'gol', team: home, scorer: 'Rui', clock: 700, how: 'jogo' },
    ...more,
  });
  const captions = (scorers: FixtureResult['scorers'], photos: MatchPhoto[] = []) => {
    fixture.result!.scorers = scorers;
    const { ph, cap } = CarreiraNoticias.result(c, fixture, 'Rodada 1 de 9', photos);
    return [ph!.k, cap];
  };
  const penalty = goal(home, 'presidente', 'Ana');
  const final = photo('f', { kind: 'final' });
  expect([
    captions([penalty, goal(home, 'jogo', shooter!.nome, 2)]),
    captions([penalty]),
    captions([]),
    captions([], [photo('a', { team: away }), photo('b', {}), final]),
    captions([], [photo('a', { how: 'presidente', clock: 2159 }), final]),
    captions([], [photo('a', { scorer: '', clock: 20 })]),
    captions([], [final]),
  ]).toEqual([
    ['face', `${shooter!.nome}, do ${w}`],
    ['pres', `Ana, presidente do ${w}, marcou na partida`],
    ['crest', w],
    ['frame', `Rui finaliza para o gol do ${w} aos 12 min`],
    ['frame', `O presidente Rui bate para o gol do ${w} aos 36 min`],
    ['frame', `Finalização para o gol do ${w} no 1º min`],
    ['frame', `Fim de jogo na arena: ${w} 3 × 1 ${l}`],
  ]);
});

test("two presidents of a round get their stories, the one of the user's game first and once", () => {
  const c = makeCareer();
  const [round] = c.comp.rounds;
  const { result } = played(c, {});
  for (const fixture of round!) {
    const { home: team } = fixture;
    const scorer = { team, how: 'presidente' as const, name: `P ${team}`, points: 1 };
    fixture.result = { ...result!, scorers: [scorer, scorer] };
  }
  const own = round!.find((fixture) => involves(fixture, 'KIV'))!;
  const first = CarreiraNoticias.presidents(c, round!);
  expect(first.map(({ clubs }) => clubs[0])).toEqual([
    own.home,
    round!.find((fixture) => fixture !== own)!.home,
  ]);
  expect(CarreiraNoticias.presidents(c, [own])).toEqual([]);
});

test('gossip has room for three stories, and what it leaves out is old the next time', () => {
  const c = CarreiraAmbiente.init(makeCareer());
  c.clubs.PRAX!.patience = 30;
  const nome = findClub(c.world, 'JOP')!.roster.GOL[0]!.nome;
  c.ath[nome]!.tot = { ...c.ath[nome]!.tot, j: 1, def: 9 };
  const bench = { club: 'JOP', nome, pos: 'GOL', jogos: 4 } as const;
  const talk = {
    bench: [bench, bench],
    protest: [{ club: 'JOP', fans: 31 }],
    classic: [{ a: 'KIV', b: 'R8N' }],
  };
  const stories = CarreiraNoticias.gossip(c, talk);
  expect(stories.map(({ lead }) => lead)).toEqual([
    '4 jogos seguidos sem entrar, mesmo apto.',
    '4 jogos seguidos sem entrar, mesmo apto.',
    'Confiança da arquibancada em 31 de 100.',
  ]);
  expect(stories[0]!.body![0]).not.toBe(stories[1]!.body![0]);
  expect(stories[0]!.body![1]).toBe('Na carreira, 1 jogo e 9 defesas.');
  expect(CarreiraNoticias.gossip(c, { bench: [], protest: [], classic: [] })).toEqual([]);
});

test('a run of defeats is the new coach’s crisis once he has lost as many himself', () => {
  const c = makeCareer();
  const told = c.comp.rounds.map((round) => {
    const game = round.find((fixture) => involves(fixture, 'OKR'))!;
    game.result = { score: [1, 1], winner: game.home === 'OKR' ? 1 : 0 } as FixtureResult;
    c.date = fixtureDate(c, game);
    if (game.round === 4) addStory(c, 'tecnico', 'Okaru demite Ana', '', ['OKR']);
    const stories = CarreiraNoticias.gossip(c, { bench: [], protest: [], classic: [] });
    return stories.find(({ clubs }) => clubs[0] === 'OKR')?.title;
  });
  const crisis = (games: number) => `Crise no Okaru: ${games} derrotas seguidas`;
  expect(told).toEqual([
    ...[undefined, undefined, crisis(3), undefined, undefined, undefined],
    ...[crisis(7), crisis(8), crisis(9)],
  ]);
});

test('stories about transfers, dismissals and the press say what there is to say', () => {
  const c = makeCareer();
  const { nome } = findClub(c.world, 'KIV')!.roster.ATA[0]!;
  const deal = { nome, pos: 'ATA', to: 'KIV', fee: 0, salary: 45_000, parcelas: 1 } as TransferDeal;
  expect(CarreiraNoticias.transfer(c, deal).body).toEqual([
    `${nome} (ATA) assina com o Kivora. Taxa: sem taxa; salário de R$ 45 mil.`,
  ]);
  c.ath[nome]!.tot = { ...c.ath[nome]!.tot, j: 2, g: 1, ns: 14.5, nn: 2 };
  const bought = { ...deal, from: 'R8N', fee: 1_250_000, parcelas: 3, swap: 'Rui' };
  expect(CarreiraNoticias.transfer(c, bought).body).toEqual([
    `${nome} (ATA) assina com o Kivora, vindo do R8N. Taxa: R$ 1,3 mi em 3 parcelas; salário de R$ 45 mil.`,
    'Na carreira, 2 jogos, 1 gol e média 7,3.',
    'Rui faz o caminho inverso na troca.',
  ]);
  expect(CarreiraNoticias.sacked(c, 'KIV', 'Ivo', 'Raul').body).toEqual([
    'A diretoria do Kivora encerrou o trabalho de Ivo.',
    'Raul assume o comando.',
  ]);
  const verdicts = c.comp.teams.map((abbr, i) => ({ abbr, exp: i + 1, got: i + 1, d: 0 }));
  expect(CarreiraNoticias.pressReview(c, verdicts)).toBeNull();
  verdicts[3]!.d = -1;
  expect(CarreiraNoticias.pressReview(c, verdicts)!.title).toMatch(/ fica abaixo do esperado$/);
});
