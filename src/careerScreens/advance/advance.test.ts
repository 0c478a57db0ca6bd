import { expect, test } from 'vitest';
import { type CareerState, Carreira, CarreiraFotos } from '#carreira';
import { athletesOf, findClub } from '#clubs';
import { quickMatch } from '#competition';
import { protectedCareer } from '../../carreira/draft/draft.fixture.ts';
import { playUntil } from '../../carreira/player.fixture.ts';
import { announce } from '../drawing/announce.ts';
import { makeView, shell, tap, ways } from '../view.fixture.ts';

const go = { 'data-go': '' };

test('the days pass to the match, whose talk comes before it', () => {
  const view = makeView();
  tap(view, go);
  expect(view).toMatchObject({ screen: 'central', advancing: false });
  expect(view.toast).toEqual({ title: 'Dia de jogo', text: 'Seg 16 fev' });

  tap(view, go);
  expect(view).toMatchObject({ screen: 'prejogo', back: ['central'] });
  expect(shell.careerMatch).not.toHaveBeenCalled();

  Carreira.preTalk(view.c, 'semMedo');
  view.screen = 'central';
  tap(view, go);
  expect(ways.close).toHaveBeenCalledOnce();
  expect(shell.careerMatch.mock.calls[0]![0]).toMatchObject({ mode: 'play' });
});

test('a single day tells of the try-out that it leads to, and lets a last market day’s hours pass', () => {
  const c = protectedCareer();
  Carreira.TR.build(c);
  c.market.opened = { '1:pre': true };
  const view = makeView(c);
  const pass = (from: string) => {
    c.date = from;
    tap(view, { 'data-day': '' });
    return [view.screen, view.toast?.title];
  };
  expect(pass('2026-02-01')).toEqual(['tryout', 'Try-out hoje']);
  c.tryout = null;
  // Only a message holds it up.
  for (let told = 0; pass('2026-02-10')[1] !== 'Janela fechada'; told = c.inbox.length) {
    expect(c.inbox.length).toBeGreaterThan(told);
  }
});

test('whoever trades sees answers before the try-out, and keeps the market in its last hours', () => {
  const c = protectedCareer();
  Carreira.TR.build(c);
  c.market.opened = { '1:pre': true };
  const view = makeView(c);
  const pass = (from: string) => {
    Object.assign(view, { screen: 'mercado' });
    c.date = from;
    tap(view, go);
    return [view.screen, view.toast?.title];
  };
  c.date = '2026-02-01';
  for (const { nome } of Carreira.M.board(c)) Carreira.M.start(c, nome);
  for (const talk of c.market.negs) talk.expires = '2026-02-05';
  expect(pass(c.date)).toEqual(['central', 'Try-out hoje']);
  c.tryout = null;
  expect(pass('2026-02-10')).toEqual(['mercado', c.inbox[0]!.title]);
});

test('an edition that ends without the user is news on that day, and not on later ones', () => {
  const isOut = (c: CareerState) => c.comp.stage === 'sf' && !Carreira.nextUserMatch(c);
  const view = makeView(playUntil((c) => c.comp.kind === 'cup' && isOut(c), 3));
  const told = [];
  while (view.c.comp.kind === 'cup') {
    view.c.inbox = [];
    tap(view, go);
    told.push(view.toast?.title);
  }
  expect(told).toContain('Rodada jogada');
  expect(told).not.toContain('Liga encerrada');
  expect(told.at(-1)).toBe('Tolvar Cup encerrada');
});

test('whoever is dismissed is led to the offers of other clubs', () => {
  const view = makeView();
  Object.assign(view.c, { phase: 'fired', fired: true, offers: ['OKR'] });
  view.screen = 'partida';
  tap(view, go);
  expect(view).toMatchObject({ screen: 'central', toast: { title: 'Demitido' } });
});

test('whoever is dismissed has no say in his old club any more', () => {
  const view = makeView();
  const { c } = view;
  const { nome } = athletesOf(findClub(c.world, c.user)!)[5]!.athlete;
  const wanted = Carreira.M.board(c)[0]!.nome;
  c.date = '2026-02-05';
  Object.assign(c, { phase: 'fired', fired: true, offers: ['OKR'] });
  const before = JSON.stringify(c);
  for (const mark of ['talk', 'teamtalk', 'ind', 'release', 'cap', 'list', 'tautoall'] as const) {
    view.toast = null;
    tap(view, { [`data-${mark}`]: nome });
    expect([mark, view.toast, view.dialog]).toEqual([mark, { title: 'Sem clube' }, null]);
  }
  tap(view, { 'data-tslot': '2:0' });
  tap(view, { 'data-negociar': wanted });
  tap(view, { 'data-nav': 'taticas' });
  expect([view.tslot, view.screen, ways.close.mock.calls]).toEqual([null, 'central', []]);
  expect(JSON.stringify(c)).toBe(before);
});

test('a match that costs the job says so on the screen that follows it', () => {
  const view = makeView();
  tap(view, go);
  tap(view, { 'data-play': 'sim' });
  const [{ data, opp, onResult, onDone }] = shell.careerMatch.mock.calls[0]!;
  view.c.board.patience = 1;
  onResult({ ...quickMatch(data, view.c.user, opp, { seed: 1 }), winner: 1 });
  onDone();
  expect(view.toast).toMatchObject({ title: 'Demitido', kind: 'bad' });
});

test('a second press does nothing while the days are about to pass', () => {
  const view = makeView();
  ways.later.mockImplementationOnce(() => {});
  tap(view, go);
  tap(view, go);
  expect(ways.later).toHaveBeenCalledOnce();
});

const ask = (c: CareerState) => {
  const { date } = c;
  const question = { kind: 'decision', from: 'diretoria', read: false, important: true } as const;
  const texts = { title: '?', body: '', options: [], answer: null };
  c.inbox.unshift({ id: 'm900', date, ...question, ...texts, blocking: true, def: 'kickoff' });
};

test.each<[string, (c: CareerState) => void, object]>([
  ['a question', ask, { screen: 'caixa', msg: 'm900', toast: { title: 'Decisão pendente' } }],
  [
    'the draft',
    (c) => {
      c.draft.stage = 'protect';
    },
    { screen: 'protecao', toast: null },
  ],
])('%s that holds the days comes first', (_, hold, seen) => {
  const view = makeView();
  hold(view.c);
  const { date } = view.c;
  tap(view, go);
  expect(view).toMatchObject(seen);
  tap(view, { 'data-day': '' });
  expect(view.c.date).toBe(date);
});

test("a match's photos are known by their ids, and the store keeps what a story shows", async () => {
  const view = makeView();
  const { c } = view;
  tap(view, go);
  tap(view, { 'data-play': 'sim' });
  const [{ fixture, data, opp, onResult, onDone }] = shell.careerMatch.mock.calls[0]!;
  const result = {
    ...quickMatch(data, c.user, opp, { seed: 1 }),
    shots: [
      { kind: 'gol', team: c.user, scorer: 'Ana', clock: 60, how: 'jogo', data: 'data:,a' },
      { kind: 'final', scorer: '', clock: 2160, data: 'data:,b' },
    ],
  };
  onResult(result);
  onDone();
  expect(result).not.toHaveProperty('shots');
  expect(result).toHaveProperty('photos', [
    expect.objectContaining({ id: `ph-7-1-league-${fixture.id}-0`, scorer: 'Ana' }),
    expect.objectContaining({ id: `ph-7-1-league-${fixture.id}-1`, kind: 'final' }),
  ]);
  const stored = [0, 1].map((i) => CarreiraFotos.get(`ph-7-1-league-${fixture.id}-${i}`));
  expect(await Promise.all(stored)).toEqual(['data:,a', null]);
  expect(JSON.stringify(c)).not.toContain('data:,');
  expect(c.lastMatch?.fixture).toBe(fixture.id);
  expect(ways.open).toHaveBeenCalledWith('partida');
});

test('whatever a tap brings about is saved once', async () => {
  const view = makeView();
  Carreira.show(view.c, { kind: 'titulo', comp: 'cup', season: 1 });
  tap(view, { 'data-day': '' });
  announce(view);
  await Promise.resolve();
  expect(shell.keepCareer.mock.calls).toEqual([[view.c]]);
});
