import { expect, test } from 'vitest';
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
