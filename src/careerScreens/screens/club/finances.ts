import './club.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type LedgerKind } from '#carreira';
import { findClub } from '#clubs';
import { empty, facts, I, meter, money } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { cashCurve } from './cashCurve.ts';
import { commitments } from './commitments.ts';
import { entry, signLook } from './entry.ts';

const { economy } = Carreira.CONFIG;

/** What the user's club has, earns and spends. */
export const finances: Screen = {
  rail: 'mais',
  draw: (c) => html`${cash(c)} ${season(c)} ${sponsor(c)}`,
};

const KINDS: Readonly<Record<LedgerKind, string>> = {
  patrocinio: 'Patrocínio',
  premiacao: 'Premiação',
  salarios: 'Salários',
  venda: 'Venda',
  compra: 'Compra',
  rescisao: 'Rescisão',
  luvas: 'Luvas',
};
const kindLabel = (kind: LedgerKind): string => (Object.hasOwn(KINDS, kind) ? KINDS[kind] : kind);

/** Ledger entries that there is room for. */
const SHOWN = 6;

function cash(c: CareerState): TemplateResult {
  const latest = c.ledger.filter(({ club }) => club === c.user).slice(0, SHOWN);
  const { cash } = c.clubs[c.user]!;
  // What it owes is in the cash until it is due.
  const free = Carreira.M.cashOf(c, c.user);
  return html`<section class="card scrolls wide-car">
    <h2 class="kicker">Caixa do clube</h2>
    <p class="sum">
      <b class="figure">${money(cash).replace('R$ ', '')}</b>
      <small>${free < cash ? money(Math.max(0, free)) : 'disponível'} para transferências</small>
    </p>
    ${cashCurve(c)}
    <h3 class="kicker">Últimos lançamentos</h3>
    ${latest.map(({ kind, date, note, value }) =>
      entry(kindLabel(kind), `${Carreira.fmtShort(date)} · ${note}`, money(value), signLook(value)),
    )}
    ${latest.length === 0 ? empty('Nenhum lançamento ainda', I.din) : nothing}
  </section>`;
}

const INCOME = [
  ['patrocinio', 'Patrocínio', 'parcelas e bônus'],
  ['premiacao', 'Premiação', 'vitórias e colocação'],
  ['venda', 'Venda de atletas', 'transferências'],
] as const;
const SPENDING = [
  ['salarios', 'Salários', 'folha de wildcards'],
  ['compra', 'Compras', 'transferências'],
  ['rescisao', 'Rescisões', 'wildcards liberados na janela'],
  ['luvas', 'Luvas', 'pagas na assinatura'],
] as const;

/** The season's money by kind: the bars of both sides have one scale. */
function season(c: CareerState): TemplateResult {
  const sums = Carreira.seasonMoney(c, c.user);
  const most = Math.max(1, ...Object.values(sums).map(Math.abs));
  const lines = (kinds: typeof INCOME | typeof SPENDING) =>
    kinds.map(([kind, label, note]) => {
      const sum = sums[kind];
      return entry(label, note, money(sum), signLook(sum), Math.abs(sum) / most);
    });
  const club = findClub(c.world, c.user)!;
  const payroll = Carreira.payroll(club);
  const cap = club.salaryCap ?? Carreira.M.RULES.cap;
  return html`<section class="card scrolls">
    <h2 class="kicker">Temporada ${c.season}</h2>
    <h3 class="kicker">Receitas</h3>
    ${lines(INCOME)}
    <h3 class="kicker">Despesas</h3>
    ${lines(SPENDING)}
    ${commitments(c)}
    <div class="payroll">
      ${meter((100 * payroll) / cap, 'warn')}
      <small>Folha ${money(payroll)} de ${money(cap)}</small>
    </div>
  </section>`;
}

function sponsor({ clubs, user }: CareerState): TemplateResult {
  const contract = clubs[user]!.sponsor;
  const prize = (place: number) => money(economy.leaguePlace[place - 1]!);
  return html`<section class="card scrolls">
    <h2 class="kicker line">
      Patrocínio master <span class="badge gold to-end">temporada ${contract.season}</span>
    </h2>
    <p class="sum">
      <b class="figure">${money(contract.value)}</b>
      <small>por temporada, em ${economy.installments} parcelas</small>
    </p>
    <ul class="extras">
      <li><b class="figure">+ ${money(economy.sponsorBonusPlayoffs)}</b><small>se chegar aos playoffs</small></li>
      <li><b class="figure">+ ${money(economy.sponsorBonusTitle)}</b><small>por título</small></li>
    </ul>
    <h3 class="kicker">Premiação da Liga</h3>
    ${facts([
      ['Por vitória', money(economy.win)],
      ['1º', prize(1)],
      ['2º', prize(2)],
      ['3º e 4º', prize(3)],
      ['5º ao 7º', prize(5)],
      ['8º ao 10º', prize(8)],
    ])}
  </section>`;
}
