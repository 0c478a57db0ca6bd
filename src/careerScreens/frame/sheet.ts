import { html, type TemplateResult } from 'lit-html';
import { I } from '../parts/index.ts';

/** Lies over a screen from its right edge; a tap beside it closes it. `look` names further classes. */
export const sheet = (title: string, look: string, content: TemplateResult): TemplateResult => html`
  <div class="scrim" data-sheet-close></div>
  <aside class="sheet ${look}" role="dialog" aria-modal="true" aria-label=${title}>
    <header>
      <h1>${title}</h1>
      <button class="icon-button to-end" data-sheet-close aria-label="Fechar">${I.x}</button>
    </header>
    ${content}
  </aside>
`;
