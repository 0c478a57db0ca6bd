import { expect, test } from 'vitest';
import { Carreira } from '#carreira';
import { pageTest } from '#testing';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { openCareer } from '../../../shell/career/career.fixture.ts';
import { goBack } from '../../navigation.ts';
import { makeView, tap } from '../../view.fixture.ts';
import { FILTERS, shortlist } from './filters.ts';
import { windowLine } from './window.ts';

const { M } = Carreira;

/** A market day on which the user looks at his talk about somebody else's best paid athlete. */
function atTheTable() {
  const view = makeView();
  view.c.date = '2026-02-03';
  const { nome } = M.board(view.c).find(({ abbr, ask }) => abbr !== null && ask < 500_000)!;
  tap(view, { 'data-alvo': nome });
  tap(view, { 'data-negociar': nome });
  return view;
}

test.each([
  ['fee', 0, 1, 10_000],
  ['fee', 190_000, 1, 200_000],
  ['fee', 200_000, 1, 250_000],
  ['fee', 200_000, -1, 150_000],
  ['fee', 1_000_000, -1, 900_000],
  ['fee', 5000, -1, 0],
  ['salary', 199_500, 1, 200_000],
  ['salary', 0, -1, 0],
  ['luvas', 10_000, 1, 20_000],
  ['bonusGols', 0, -1, 0],
] as const)('%s of %d goes by %d to %d', (field, value, direction, next) => {
  const view = atTheTable();
  tap(view, { 'data-seasons': '1' });
  view.terms![field] = value;
  tap(view, { 'data-step': `${field}:${direction}` });
  expect(view.terms![field]).toBe(next);
});

test('changed terms stay until they are sent or the talk is opened anew', () => {
  const view = atTheTable();
  const { ask } = M.negOf(view.c, view.neg!)!;
  tap(view, { 'data-ex': 'parcelas:2' });
  tap(view, { 'data-nav': 'central' });
  goBack(view);
  expect(view).toMatchObject({ screen: 'negociacao', terms: { fee: ask, parcelas: 2 } });
  tap(view, { 'data-neg': view.neg! });
  expect(view.terms).toBeNull();

  // Without a free place somebody has to go for him, and can be taken back.
  tap(view, { 'data-send': '' });
  expect(view.toast).toMatchObject({ title: 'Não deu', kind: 'bad' });
  const [own] = M.wcOf(view.c.world.teams.find(({ abbr }) => abbr === view.c.user)!);
  for (const swap of [own!.p.nome, null, own!.p.nome]) {
    tap(view, { 'data-swap': own!.p.nome });
    expect(view.terms).toMatchObject({ swap });
  }
  tap(view, { 'data-send': '' });
  expect(view).toMatchObject({ terms: null, toast: { title: 'Proposta enviada' } });
  expect(M.negOf(view.c, view.neg!)).toMatchObject({ status: 'wait', swap: own!.p.nome });
});

test.each([
  ['2026-02-07', null, 'Resposta Ter 10 fev'],
  ['2026-02-08', null, 'A janela fecha antes da resposta'],
  ['2026-02-10', 20, 'Resposta Ter 10 fev'],
  ['2026-02-10', 23, 'A janela fecha antes da resposta'],
])('a proposal sent on %s at %s: %s', (date, hour, text) => {
  const view = atTheTable();
  view.c.date = date;
  view.c.market.hour = hour;
  const [own] = M.wcOf(view.c.world.teams.find(({ abbr }) => abbr === view.c.user)!);
  tap(view, { 'data-swap': own!.p.nome });
  tap(view, { 'data-send': '' });
  expect(view.toast).toMatchObject({ title: 'Proposta enviada', text });
});

test('only a confirmed withdrawal ends a talk', () => {
  const view = atTheTable();
  tap(view, { 'data-withdraw': '' });
  expect(view.dialog).toMatchObject({ kind: 'confirm', title: 'Desistir da negociação?' });
  expect(M.openNegs(view.c)).toHaveLength(1);
  tap(view, { 'data-confirmed': '', 'data-withdraw': '' });
  expect(view).toMatchObject({ dialog: null, toast: { title: 'Negociação encerrada' } });
  expect(M.openNegs(view.c)).toHaveLength(0);
});

test.each([
  ['2026-01-29', null, 'Mercado fechado', 'Mercato abre Sex 30 jan'],
  ['2026-02-03', null, 'Mercato aberto', 'Até Ter 10 fev'],
  ['2026-02-10', null, 'Mercato · último dia', 'Começa às 8h'],
  ['2026-02-10', 14, 'Mercato · último dia', 'Agora 14h · fecha às 23h'],
  ['2026-03-10', null, 'Mercado fechado', 'Abre depois da Liga'],
])('on %s at %s: %s', (date, hour, title, text) => {
  const c = makeCareer();
  c.date = date;
  c.market.hour = hour;
  expect(windowLine(c)).toMatchObject({ title, text });
});

test('filters and order go by what the user knows', () => {
  const c = makeCareer();
  const [any] = M.board(c);
  const seen = { known: true, range: null };
  const rows: Carreira.M.MarketRow[] = [
    { ...any!, ...seen, nome: 'known', score: 13, ask: 2_000_000 },
    { ...any!, nome: 'foggy', known: false, range: [12, 15], score: null, ask: 600_000 },
    {
      ...{ ...any!, ...seen, nome: 'free', score: 14, ask: 0, abbr: null },
      p: { ...any!.p, contractSeasons: 0 },
      atributos: { chute: 14, passe: 14 },
    },
  ];
  const left = (choices = {}) => shortlist(c, rows, 'todos', choices).map(({ nome }) => nome);
  expect(left()).toEqual(['free', 'foggy', 'known']);
  expect(left({ nota: '14' })).toEqual(['free']);
  expect(left({ preco: 'caixa' })).toEqual(['free', 'foggy']);
  c.market.pay = [{ from: c.user, to: 'QVM', value: 400_000, due: '2026-02-20', nome: 'Rui' }];
  expect(left({ preco: 'caixa' })).toEqual(['free']);
  expect(left({ situacao: 'livres' })).toEqual(['free']);
  expect(left({ contrato: 'vence' })).not.toContain('free');
  expect(left({ estilo: 'chute' })).toContain('free');
  expect(left({ estilo: 'passe' })).not.toContain('free');
  for (const { key, options } of FILTERS) {
    expect(left({ [key]: options[0]!.value })).toHaveLength(3);
    for (const { value } of key === 'estilo' ? options.slice(1) : []) {
      expect(left({ estilo: value })).not.toContain('foggy');
    }
  }
});

pageTest('back from an athlete, the list stands where it was left', async ({ page, site }) => {
  await openCareer(page, site);
  await page.locator('#car [data-nav="mercado"]').first().click();
  const rows = page.locator('#car .market-table .row');
  // Row by row: only what has been on view has its own height.
  for (let i = 0; i <= 40; i += 4) await rows.nth(i).scrollIntoViewIfNeeded();
  const place = async () => Math.round((await rows.nth(40).boundingBox())!.y);
  // Until it takes clicks, each try may move the list.
  await rows.nth(40).click({ trial: true });
  const left = await place();
  await rows.nth(40).click();
  await page.waitForSelector('#car .alvo');
  await page.keyboard.press('Escape');
  await expect.poll(place).toBe(left);
});
