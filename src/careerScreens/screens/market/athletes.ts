import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubColour, clubLabel, type RosterPlayer } from '#clubs';
import { counted } from '#common';
import { crest, money, portrait, score } from '../../parts/index.ts';
import { clubOf } from './window.ts';

type Row = Carreira.M.MarketRow;

/** From so many seasons on a contract doesn't end. */
const FOR_GOOD = 90;

/** How long an athlete of a club is bound to it. */
export function contractText({ contractSeasons }: RosterPlayer, abbr: string | null): string {
  if (contractSeasons >= FOR_GOOD) return 'Fixo';
  return abbr === null ? '–' : `${contractSeasons} temp.`;
}

export const seasonsText = (count: number): string => counted(count, 'temporada', 'temporadas');

/** His club, or why he has none. */
export function whose({ abbr, pool, gen }: Pick<Row, 'abbr' | 'pool' | 'gen'>): TemplateResult {
  if (abbr !== null) return html`<span class="club">${crest({ abbr })} ${clubLabel(abbr)}</span>`;
  if (pool) return html`<span class="badge teal">${gen ? 'Prospect' : 'Draft livre'}</span>`;
  return html`<span class="badge good">Livre</span>`;
}

/** Athletes of the market, each with what he would cost. */
export function athleteTable(c: CareerState, rows: readonly Row[]): TemplateResult {
  const open = Carreira.M.windowNow(c) !== null;
  return html`<div class="market-table athletes">
    <p class="head" aria-hidden="true">
      <span>Atleta</span><span>Nota</span><span class="salary">Salário</span><span>Preço</span
      ><span class="contract">Contrato</span><span></span>
    </p>
    <div class="list scrolls" data-keep-scroll="mercado">
      ${rows.map((row) => athleteRow(row, stateOf(c, row, open)))}
    </div>
  </div>`;
}

function athleteRow(row: Row, state: ReturnType<typeof stateOf>): TemplateResult {
  const { nome, pos, p, abbr, from, ask } = row;
  const home = abbr ?? from ?? '';
  return html`<button class="row" data-alvo=${nome} style="--club: ${clubColour(home)}">
    <span class="who">
      ${portrait(p, home)}
      <span class="grow">
        <strong>${nome}</strong>
        <small class="about"><b>${pos}</b> ${whose(row)}</small>
      </span>
    </span>
    ${score(row)}
    <span class="figure salary">${money(p.salary || 0)}</span>
    <span class="figure">${abbr === null ? html`<small>sem taxa</small>` : money(ask)}</span>
    <span class="contract">${contractText(p, abbr)}</span>
    <span class="state">${state}</span>
  </button>`;
}

/** What the user can do about him, or is doing. */
function stateOf(c: CareerState, row: Row, open: boolean) {
  const { neg, known, scout, pool, p, pos, abbr } = row;
  if (neg) return html`<span class="badge gold">em negociação</span>`;
  if (open && abbr !== null && !Carreira.M.hasRoomFor(c, { p, pos, abbr })) {
    return html`<span class="quiet">recusa troca</span>`;
  }
  if (!known && scout) {
    return html`<span class="report">relatório ${Carreira.fmtShort(scout.ready)}</span>`;
  }
  if (!known) return html`<span class="quiet">sem relatório</span>`;
  const full = abbr === null && Carreira.M.vacancy(clubOf(c)) === 0;
  if (pool) {
    return html`<span class="badge teal">${open && !full ? 'promovível' : 'draft livre'}</span>`;
  }
  if (!open) return nothing;
  if (full) return html`<span class="quiet">sem vaga</span>`;
  // Who is left is refused only in the window in which he came.
  return Carreira.M.canBuy(c, p.nome) === null
    ? html`<span class="badge good">negociável</span>`
    : html`<span class="quiet">recém-chegado</span>`;
}
