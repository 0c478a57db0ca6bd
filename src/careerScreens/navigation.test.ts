import { expect, test } from 'vitest';
import { announce } from './drawing/announce.ts';
import { goBack } from './navigation.ts';
import { makeView, shell, tap, ways } from './view.fixture.ts';

test('Back closes what lies on top, returns screen by screen and then leaves the career', () => {
  const view = makeView();
  tap(view, { 'data-nav': 'mercado' });
  tap(view, { 'data-alvo': 'Ninguém' });
  tap(view, { 'data-nav': 'mais' });
  tap(view, { 'data-teamtalk': '' });
  const steps = [];
  while (ways.close.mock.calls.length === 0) {
    goBack(view);
    steps.push([view.screen, view.dialog, view.sheet]);
  }
  expect(steps).toEqual([
    ['alvo', null, 'mais'],
    ['alvo', null, null],
    ['mercado', null, null],
    ['central', null, null],
    ['central', null, null],
  ]);
  expect(shell.openMenu).toHaveBeenCalledOnce();
});

test('Back leads out of the hub at once when days have passed on the way', () => {
  const view = makeView();
  tap(view, { 'data-nav': 'elenco' });
  tap(view, { 'data-go': '' });
  expect(view.screen).toBe('central');
  goBack(view);
  expect(shell.openMenu).toHaveBeenCalledOnce();
});

test('a place that is on view already is no step', () => {
  const view = makeView();
  view.round = 3;
  tap(view, { 'data-nav': 'tabela' });
  view.round = 3;
  tap(view, { 'data-nav': 'tabela' });
  expect(view).toMatchObject({ back: ['central'], round: null });
});

test('the own club is its squad, any other its sheet', () => {
  const view = makeView();
  tap(view, { 'data-club': 'OKR' });
  expect(view).toMatchObject({ screen: 'time', club: 'OKR', back: ['central'] });
  tap(view, { 'data-club': view.c.user });
  expect(view).toMatchObject({ screen: 'elenco', club: 'OKR', back: ['central', 'time'] });
});

test('an announcement leads to what it tells of, and the next one waits until the user leaves that', () => {
  const view = makeView();
  const { c } = view;
  const { nome } = c.world.teams.find(({ abbr }) => abbr === c.user)!.roster.ATA[0]!;
  const deal = { nome, from: 'OKR', to: c.user, fee: 1, salary: 1, seasons: 1, swap: null };
  c.show = [
    { id: 's1', date: c.date, kind: 'titulo', comp: 'cup', season: 1 },
    { id: 's2', date: c.date, kind: 'transfer', chega: true, ...deal },
    { id: 's3', date: c.date, kind: 'temporada', season: 1 },
  ];
  const steps: [
    marks: Parameters<typeof tap>[1] | null,
    screen: string,
    told: string | undefined,
  ][] = [
    [null, 'central', 'titulo'],
    [{ 'data-nav': 'historia' }, 'historia', undefined],
    [{ 'data-tab': 'hist:recordes' }, 'historia', undefined],
    [{ 'data-nav': 'elenco' }, 'elenco', 'transfer'],
    [{ 'data-player': nome }, 'perfil', undefined],
    [{ 'data-nav': 'central' }, 'temporada', undefined],
  ];
  for (const [marks, screen, told] of steps) {
    if (marks) tap(view, marks);
    announce(view);
    const item = view.dialog?.kind === 'anuncio' ? view.dialog.item.kind : undefined;
    expect([view.screen, item]).toEqual([screen, told]);
  }
});
