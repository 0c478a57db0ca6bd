import { html, type TemplateResult } from 'lit-html';
import { holdPresses, icons } from '#look';
import { type Context, keyFor, ORDERS, type OrderName } from '../input/controlTables.ts';

/** The orders that a beginner needs, the most important first. */
const TO_LEARN: Readonly<Record<Context, readonly OrderName[]>> = {
  bola: ['shoot', 'pass', 'dribble', 'cut', 'feint'],
  def: ['tackle', 'slide', 'press', 'switch'],
};
const listed = (context: Context, hint = (_: OrderName) => '') =>
  TO_LEARN[context].map((order) => ORDERS[order].label + hint(order)).join(', ');

const HELP_BY_TOUCH = [
  ['Mover', 'Direcional à esquerda'],
  ['Com a bola', listed('bola', (order) => (order === 'shoot' ? ' (segure para carregar)' : ''))],
  ['Sem a bola', listed('def')],
  ['Anel dourado', 'Quem recebe o passe'],
] as const;

const keys = (...names: string[]) => names.map((key) => html`<span><kbd>${key}</kbd></span> `);

const orders = (context: Context, ...names: OrderName[]) =>
  names.map(
    (order) => html`<span>
      <kbd>${keyFor(order, context)}</kbd> ${ORDERS[order].label.toLowerCase()}
    </span> `,
  );

/** Its lists are for thumbs or for keys; the shell opens and closes it. */
export const helpDialog: TemplateResult = html`
  <dialog id="help-dialog" class="dialog" aria-labelledby="help-title">
    <header>
      <h2 id="help-title">Como jogar</h2>
      <form method="dialog" class="to-end" @submit=${() => holdPresses()}>
        <button id="btn-close-help" class="icon-button" aria-label="Fechar">${icons.close}</button>
      </form>
    </header>
    <dl class="body help-touch">
      ${HELP_BY_TOUCH.map(([term, text]) => html`<dt class="quiet">${term}</dt><dd>${text}</dd>`)}
    </dl>
    <dl class="body help-keys">
      <dt class="quiet">Mover</dt>
      <dd>${keys('←', '↑', '↓', '→')}</dd>
      <dt class="quiet">Com a bola</dt>
      <dd>
        ${orders('bola', 'pass', 'shoot', 'dribble', 'cut', 'feint')}
      </dd>
      <dt class="quiet">Sem a bola</dt>
      <dd>${orders('def', 'tackle', 'slide', 'press', 'switch')}</dd>
      <dt class="quiet">Pausa</dt>
      <dd>${keys('P', 'Esc')}</dd>
    </dl>
  </dialog>
`;
