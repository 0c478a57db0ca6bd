import { html, type TemplateResult } from 'lit-html';
import type { Batch } from '#competition';
import { icons } from '#look';
import { fixtureList } from './fixtureList.ts';

/** What came of games that the user's club had no part in. */
export const batchScreen = ({ label, fixtures }: Batch, leave: () => void): TemplateResult => html`
  <section class="screen batch">
    <header>
      <button class="icon-button" aria-label="Voltar" @click=${leave}>${icons.back}</button>
      <h1>${label}</h1>
    </header>
    <div class="body">${fixtureList(fixtures)}</div>
    <footer>
      <button class="button primary" data-focus @click=${leave}>Continuar ${icons.arrow}</button>
    </footer>
  </section>
`;
