import { html } from 'lit-html';
import type { DialogView } from '../screen.ts';
import { closeButton, dialogBox } from './box.ts';

/** The button carries the mark of what is asked about, which then knows that it was confirmed. */
export const confirm: DialogView<'confirm'> = {
  draw: (_, { title, text, ok, act }) =>
    dialogBox({
      role: 'alertdialog',
      title,
      body: html`<p class="quiet">${text}</p>`,
      buttons: html`
        ${closeButton('Voltar')}
        <button class="button warning" data-confirmed ?data-withdraw=${act === 'withdraw'}>
          ${ok}
        </button>
      `,
    }),
};
