import { html, type TemplateResult } from 'lit-html';
import { icons } from '#look';

const HELP_BY_TOUCH = [
  ['Mover', 'Direcional à esquerda'],
  ['Com a bola', 'Chute (segure para carregar), Passe, Arrancada, Corte, Finta'],
  ['Sem a bola', 'Desarme, Carrinho, Pressão, Troca'],
  ['Anel dourado', 'Quem recebe o passe'],
] as const;

const keys = (...entries: [key: string, does: string][]) =>
  entries.map(([key, does]) => html`<span><kbd>${key}</kbd> ${does}</span> `);

/** Its lists are for thumbs or for keys; the shell opens and closes it. */
export const helpDialog: TemplateResult = html`
  <dialog id="help-dialog" class="dialog" aria-labelledby="help-title">
    <header>
      <h2 id="help-title">Como jogar</h2>
      <form method="dialog" class="to-end">
        <button id="btn-close-help" class="icon-button" aria-label="Fechar">${icons.close}</button>
      </form>
    </header>
    <dl class="body help-touch">
      ${HELP_BY_TOUCH.map(([term, text]) => html`<dt class="quiet">${term}</dt><dd>${text}</dd>`)}
    </dl>
    <dl class="body help-keys">
      <dt class="quiet">Mover</dt>
      <dd>${keys(['←', ''], ['↑', ''], ['↓', ''], ['→', ''])}</dd>
      <dt class="quiet">Com a bola</dt>
      <dd>
        ${keys(['S', 'passe'], ['D', 'chute'], ['A', 'arrancada'], ['W', 'corte'], ['Q', 'finta'])}
      </dd>
      <dt class="quiet">Sem a bola</dt>
      <dd>${keys(['A', 'desarme'], ['D', 'carrinho'], ['S', 'pressão'], ['W', 'troca'])}</dd>
      <dt class="quiet">Pausa</dt>
      <dd>${keys(['P', ''], ['Esc', ''])}</dd>
    </dl>
  </dialog>
`;
