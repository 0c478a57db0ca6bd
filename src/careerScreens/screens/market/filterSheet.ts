import { html, type TemplateResult } from 'lit-html';
import { sheet } from '../../frame/sheet.ts';
import { type Choices, chosen, FILTERS, type Filter } from './filters.ts';

/** Whom the market shows. */
export const filterSheet = (choices: Choices): TemplateResult =>
  sheet(
    'Filtros',
    'market-filters',
    html`
      <div class="body stack">${FILTERS.map((filter) => group(filter, choices))}</div>
      <footer>
        <button class="button" data-mf-clear>Limpar</button>
        <button class="button primary" data-sheet-close>Ver atletas</button>
      </footer>
    `,
  );

function group(filter: Filter, choices: Choices): TemplateResult {
  const { key, label, options } = filter;
  const current = chosen(filter, choices);
  return html`<section role="group" aria-label=${label}>
    <h2 class="kicker">${label}</h2>
    <div class="values">
      ${options.map(
        (option) => html`<button
          class="car-chip"
          data-mf="${key}:${option.value}"
          aria-pressed=${option === current}
        >
          ${option.label}
        </button>`,
      )}
    </div>
  </section>`;
}
