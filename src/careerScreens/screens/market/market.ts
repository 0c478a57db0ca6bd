import './market.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { Carreira } from '#carreira';
import { POSITIONS } from '#clubs';
import { empty, I } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { athleteTable } from './athletes.ts';
import { countFilters, shortlist } from './filters.ts';
import { recentTalks, talkTable } from './talks.ts';
import { marketStrip } from './window.ts';

const { M } = Carreira;
type Row = Carreira.M.MarketRow;

/** Whom the user could sign, and with whom he talks. */
export const market: Screen = {
  rail: 'mercado',

  draw(c, view) {
    const board = M.board(c);
    const observed = board.filter((row) => isObserved(row, c.market.seen));
    const tab = view.tab.mercado ?? 'busca';
    return html`
      ${marketStrip(c)} ${toolbar(view, tab, observed.length, M.openNegs(c).length)}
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

function toolbar(view: View, tab: string, observed: number, talks: number): TemplateResult {
  const tabs = [
    ['busca', 'Busca'],
    ['obs', `Observados · ${observed}`],
    ['neg', `Negociações · ${talks}`],
  ];
  return html`<div class="car-chips" data-fit>
    ${tabs.map(
      ([key, label]) => html`<button
        class="car-chip"
        data-keep
        data-tab="mercado:${key}"
        aria-pressed=${tab === key}
      >
        ${label}
      </button>`,
    )}
    ${tab === 'neg' ? nothing : positions(view)}
  </div>`;
}

function positions({ tab, filters }: View): TemplateResult {
  const current = tab.mpos ?? 'todos';
  const count = countFilters(filters);
  return html`
    ${['todos', ...POSITIONS].map(
      (pos, i) => html`<button
        class="car-chip ${i === 0 ? 'to-end' : ''}"
        data-tab="mpos:${pos}"
        aria-pressed=${pos === current}
      >
        ${pos === 'todos' ? 'Todos' : pos}
      </button>`,
    )}
    <button class="car-chip" data-keep data-sheet="filtros" aria-pressed=${count > 0}>
      Filtros${count > 0 ? ` · ${count}` : ''}
    </button>
  `;
}

function athletes({ c, tab, filters }: View, from: readonly Row[], of: string): TemplateResult {
  const rows = shortlist(c, from, tab.mpos ?? 'todos', filters);
  if (rows.length > 0) return athleteTable(c, rows);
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
const nobody = (text: string, next: TemplateResult) => html`<div class="card nobody">
  ${empty(text, I.scout)} ${next}
</div>`;
