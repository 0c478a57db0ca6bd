import { html, type TemplateResult } from 'lit-html';
import type { Fixture } from '#competition';
import { icons } from '#look';
import { fixtureList } from './fixtureLine.ts';

/** What came of games that the user only watched. */
export const batchScreen = (
  label: string,
  fixtures: readonly Fixture[],
  user: string | null,
  leave: () => void,
): TemplateResult => html`
  <section class="screen batch">
    <header>
      <button class="icon-button" aria-label="Voltar" @click=${leave}>${icons.back}</button>
      <h1>${label}</h1>
    </header>
    <div class="body">${fixtureList(fixtures, user)}</div>
    <footer>
      <button class="button primary" autofocus @click=${leave}>Continuar ${icons.arrow}</button>
    </footer>
  </section>
`;
