import { expect, test } from 'vitest';
import { Carreira } from '#carreira';
import { liveDraft, protectedCareer } from '../../../carreira/draft/draft.fixture.ts';
import { makeView, tap, ways } from '../../view.fixture.ts';
import type { View } from '../../view.ts';
import { keepTime } from './clock.ts';
import { draftRoom, roomOf } from './room.ts';
import { obstacle } from './side.ts';

const { D } = Carreira;

/** The room of a draft in which these clubs pick first. */
function enter(...order: string[]): View {
  const view = makeView(liveDraft(order));
  view.screen = 'draft';
  draftRoom.seen!(view);
  return view;
}

/** What holds the clubs' picks back, and how many are still made when it comes while one is due. */
test.each<[string, (view: View) => void, due: number]>([
  ['nothing', () => {}, 1],
  ['a sheet', (view) => Object.assign(view, { sheet: 'mais' }), 1],
  ['a dialog', (view) => Object.assign(view, { dialog: { kind: 'team' } }), 0],
  ['a pause', (view) => tap(view, { 'data-dr': 'pause' }), 0],
  ['another screen', (view) => Object.assign(view, { screen: 'elenco' }), 0],
  ['an offer', ({ c }) => Object.assign(c.draft, { offer: {} }), 0],
  ['the end', ({ c }) => Object.assign(c.draft, { stage: 'thirteenth' }), 0],
  ['the user’s turn', ({ c }) => c.draft.order.unshift(c.user), 0],
])('the clock and %s', (what, hold, due) => {
  const view = enter('OKR', 'QVM');
  ways.later.mockImplementationOnce(() => {});
  keepTime(view);
  const [wait, tick] = ways.later.mock.lastCall!;
  expect(wait).toBe(1100);
  hold(view);
  tick();
  expect(view.c.draft.picks).toHaveLength(due);

  ways.later.mockClear();
  keepTime(view);
  expect(ways.later).toHaveBeenCalledTimes(what === 'nothing' ? 1 : 0);
});

test('a turn in which the user may take nobody passes by itself', () => {
  const view = enter('KIV', 'OKR');
  const { draft } = view.c;
  for (const [nome, { pos }] of Object.entries(draft.pool)) {
    if (D.legal(view.c, 'KIV', pos)) delete draft.pool[nome];
  }
  draft.offered = true;
  keepTime(view);
  expect(draft.picks).toMatchObject([{ n: 1, club: 'KIV', pass: true }]);
});

test('the user’s turn begins with somebody whom he may take; then he may look at anybody', () => {
  const view = enter('KIV', 'OKR');
  const room = () => roomOf(view.c, view.dr!);
  // Two keepers are enough.
  const { roster } = view.c.world.teams.find(({ abbr }) => abbr === 'KIV')!;
  while (roster.GOL.length < 2) roster.GOL.push(structuredClone(roster.GOL[0]!));
  const keeper = room().list.find(({ pos }) => pos === 'GOL')!.nome;
  view.dr!.sel = { nome: keeper, cur: -1 };
  expect(room().chosen!.pos).not.toBe('GOL');
  expect(obstacle(room())).toBeNull();
  tap(view, { 'data-drsel': keeper });
  expect(room().chosen!.nome).toBe(keeper);
  expect(obstacle(room())).toBe('Já tem dois goleiros');
});

test.each([
  [{ live: false }, 'Draft não começou'],
  [{ turn: false }, 'Sua escolha · 12'],
  [{ turn: false, next: undefined }, 'Sem escolhas'],
  [{ isLegal: () => false }, 'Preencha a posição que falta'],
  [{}, null],
])('the pick with %j: %s', (state, reason) => {
  const chosen = { pos: 'MEI' } as ReturnType<typeof roomOf>['chosen'];
  const open = { live: true, turn: true, next: 12, chosen, isLegal: () => true };
  expect(obstacle({ ...open, ...state })).toBe(reason);
});

test('the user protects athletes of his own, and no more than the rules allow', () => {
  const c = protectedCareer();
  c.draft.season = 0;
  const view = makeView(c);
  c.draft = D.init(c).draft;
  const own = D.draftsOf(c.world.teams.find(({ abbr }) => abbr === c.user)!).map(({ p }) => p.nome);
  // What was chosen for another club doesn't count.
  view.prot = { draft: c.draft, names: new Set(['Ninguém']) };
  const [first] = own;
  tap(view, { 'data-prot': first! });
  expect([...view.prot.names]).toEqual(own.filter((nome) => nome !== first));
  tap(view, { 'data-prot-ok': '' });
  expect(view.toast).toMatchObject({ title: 'Não deu' });
  tap(view, { 'data-prot': first! });
  tap(view, { 'data-prot': 'Mais um' });
  expect(view.toast).toMatchObject({ title: 'Já são 3 protegidos' });
  tap(view, { 'data-prot-ok': '' });
  expect(view).toMatchObject({ screen: 'central', toast: { title: 'Draftados protegidos' } });
});
