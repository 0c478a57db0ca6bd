import { html, type TemplateResult } from 'lit-html';
import type { Carreira } from '#carreira';
import { I } from '../parts/index.ts';
import type { RailKey } from '../screen.ts';

const ENTRIES: readonly (readonly [RailKey, string])[] = [
  ['central', 'Central'],
  ['elenco', 'Elenco'],
  ['taticas', 'Táticas'],
  ['jogo', 'Jogo'],
  ['mercado', 'Mercado'],
  ['mais', 'Mais'],
];

/** The six places that are always in reach. */
export function rail(lit: RailKey, { kind, today }: Carreira.NextStop): TemplateResult {
  const match = kind === 'jogo' && today;
  return html`<nav class="car-rail" aria-label="Carreira">
    ${ENTRIES.map(
      ([key, label]) => html`<button
        class="${key === lit ? 'on' : ''} ${match && key === 'jogo' ? 'match' : ''}"
        data-nav=${key}
        aria-current=${key === lit}
      >
        ${I[key]}<span>${label}</span>
      </button>`,
    )}
  </nav>`;
}
