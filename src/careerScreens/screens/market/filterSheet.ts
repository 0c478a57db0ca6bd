import { html, type TemplateResult } from 'lit-html';
import { I } from '../../parts/index.ts';
import { type Choices, chosen, FILTERS } from './filters.ts';

/** Whom the market shows. */
export const filterSheet = (choices: Choices): TemplateResult => html`
  <div class="scrim" data-sheet-close></div>
  <aside class="sheet market-filters" role="dialog" aria-modal="true" aria-label="Filtros">
    <header>
      <h1>Filtros</h1>
      <button class="icon-button to-end" data-sheet-close aria-label="Fechar">${I.x}</button>
    </header>
    <div class="body stack">
      ${FILTERS.map((filter) => {
        const current = chosen(filter, choices);
        return html`<section role="group" aria-label=${filter.label}>
          <h2 class="kicker">${filter.label}</h2>
          <div class="values">
            ${filter.options.map(
              (option) => html`<button
                class="car-chip"
                data-mf="${filter.key}:${option.value}"
                aria-pressed=${option === current}
              >
                ${option.label}
              </button>`,
            )}
          </div>
        </section>`;
      })}
    </div>
    <footer>
      <button class="button" data-mf-clear>Limpar</button>
      <button class="button primary" data-sheet-close>Ver atletas</button>
    </footer>
  </aside>
`;
