import { expect, test } from 'vitest';
import { Carreira } from '#carreira';
import { findClub } from '#clubs';
import { makeView, tap } from '../view.fixture.ts';

/** One of the user's wildcards while the market is open. */
function inWindow() {
  const view = makeView();
  view.c.date = '2026-02-05';
  const { p } = Carreira.M.wcOf(findClub(view.c.world, view.c.user)!).at(-1)!;
  return { view, p, nome: p.nome };
}

test.each([
  ['elogiar', { text: expect.stringContaining('saiu bem da sala'), kind: 'good' }],
  ['cobrar', { text: expect.stringContaining('ouviu a cobrança') }],
])('an athlete who is talked to (%s)', (tone, toast) => {
  const { view, nome } = inWindow();
  tap(view, { 'data-talk': nome });
  tap(view, { 'data-tone': tone });
  expect(view).toMatchObject({ dialog: null, toast });
  expect(Carreira.A.talkWait(view.c, nome)).toBe(21);
});

test('an athlete gets training of his own, and loses it', () => {
  const { view, nome } = inWindow();
  for (const [focus, title] of [
    ['passe', 'Individual · Passe'],
    ['', 'Sem treino individual'],
  ] as const) {
    tap(view, { 'data-ind': nome });
    tap(view, { 'data-indset': focus });
    expect(view).toMatchObject({ dialog: null, toast: { title, text: nome } });
    expect(view.c.trn.ind[nome] ?? '').toBe(focus);
  }
});

test('a release is paid for, or refused', () => {
  const { view, p, nome } = inWindow();
  const club = view.c.clubs[view.c.user]!;
  p.salary = 20_000;
  for (const [cash, toast, screen] of [
    [100_000, { title: 'Não deu', text: 'Caixa insuficiente' }, 'perfil'],
    [300_000, { title: 'Atleta liberado', text: nome }, 'elenco'],
  ] as const) {
    club.cash = cash;
    tap(view, { 'data-player': nome });
    tap(view, { 'data-release': nome });
    tap(view, { 'data-release-ok': nome });
    expect(view).toMatchObject({ dialog: null, toast, screen });
  }
  expect(club.cash).toBe(60_000);
});

test('the user moves up in the draft', () => {
  const { view } = inWindow();
  const { c } = view;
  c.draft.stage = 'protect';
  const picks = Array.from({ length: 30 }, (_, i) => i + 1);
  const n = picks.find((pick) => Carreira.D.tradeQuote(c, pick))!;
  const { club, give } = Carreira.D.tradeQuote(c, n)!;
  tap(view, { 'data-trade': String(n) });
  tap(view, { 'data-trade-ok': String(n) });
  const text = `${Carreira.teamName(c, club)} fica com a ${give}`;
  expect(view).toMatchObject({ dialog: null, toast: { title: `Escolha ${n} é sua`, text } });
});
