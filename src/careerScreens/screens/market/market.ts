import './market.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { Carreira } from '#carreira';
import { emptyCard, I, positionChips, positionOf, tabOf, tabs } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { athleteTable } from './athletes.ts';
import { countFilters, shortlist } from './filters.ts';
import { recentTalks, talkTable } from './talks.ts';
import { marketStrip } from './window.ts';

const { M } = Carreira;
type Row = Carreira.M.MarketRow;

const TABS = { busca: 'Busca', obs: 'Observados', neg: 'Negociações' } as const;
type Tab = keyof typeof TABS;

/** Whom the user could sign, and with whom he talks. */
export const market: Screen = {
  rail: 'mercado',

  draw(c, view) {
    const board = M.board(c);
    const observed = board.filter((row) => isObserved(row, c.market.seen));
    const tab = tabOf(view, 'mercado', TABS);
    return html`
      ${marketStrip(c)} ${toolbar(view, tab, observed.length)}
      ${tab === 'neg' ? talks(view) : athletes(view, tab === 'obs' ? observed : board, tab)}
    `;
  },

  actions: {
    'data-mf'(view, value) {
      const [filter, choice] = value.split(':');
      view.filters = { ...view.filters, [filter!]: choice! };
    },
    'data-mf-clear'(view) {
      view.filters = {};
    },
  },
};

/** The scouts have been sent to him, and not only his games been seen. */
const isObserved = ({ nome, known, scout }: Row, seen: Readonly<Record<string, string>>) =>
  scout !== null || (known && !(nome in seen));

function toolbar(view: View, tab: Tab, observed: number): TemplateResult {
  const counted = (label: string, count: number) => html`${label} <small>${count}</small>`;
  const labels = {
    ...TABS,
    obs: counted(TABS.obs, observed),
    neg: counted(TABS.neg, M.openNegs(view.c).length),
  };
  return html`<div class="car-chips" data-fit>
    <div class="tabs" data-keep>${tabs('mercado', labels, tab)}</div>
    ${tab === 'neg' ? nothing : filterChips(view)}
  </div>`;
}

function filterChips(view: View): TemplateResult {
  const count = countFilters(view.filters);
  return html`
    ${positionChips('mpos', positionOf(view, 'mpos'))}
    <button class="car-chip" data-keep data-sheet="filtros" aria-pressed=${count > 0}>
      Filtros ${count > 0 ? html`<small>${count}</small>` : nothing}
    </button>
  `;
}

function athletes(view: View, from: readonly Row[], of: Tab) {
  const { c, filters } = view;
  const pos = positionOf(view, 'mpos');
  const rows = shortlist(c, from, pos, filters);
  if (rows.length > 0) return keyed(`${of} ${pos}`, athleteTable(c, rows));
  if (of === 'obs' && from.length === 0) return nobody('Nenhum atleta observado', SEARCH);
  return nobody(
    of === 'obs' ? 'Nenhum atleta observado' : 'Nenhum atleta',
    countFilters(filters) > 0
      ? html`<button class="button" data-mf-clear>Limpar filtros</button>`
      : html`<button class="button" data-tab="mpos:todos">Todas as posições</button>`,
  );
}

function talks({ c }: View): TemplateResult {
  const all = recentTalks(c);
  return all.length > 0 ? talkTable(c, all) : nobody('Nenhuma negociação', SEARCH);
}

const SEARCH = html`<button class="button" data-tab="mercado:busca">Buscar atletas</button>`;
const nobody = (text: string, next: TemplateResult) => emptyCard(text, I.scout, next);
