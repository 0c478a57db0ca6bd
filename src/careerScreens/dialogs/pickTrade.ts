import { html } from 'lit-html';
import { Carreira } from '#carreira';
import { crest, money } from '../parts/index.ts';
import { settle } from '../saving.ts';
import type { DialogView } from '../screen.ts';
import { closeButton, dialogBox } from './box.ts';
import { cashAfter } from './cashAfter.ts';

/** The user buys an earlier pick of the draft with his next one and money. */
export const pickTrade: DialogView<'trade'> = {
  draw(c, { n }) {
    const quote = Carreira.D.tradeQuote(c, n);
    if (!quote) return null;
    const { club, give, price } = quote;
    return dialogBox({
      kicker: 'Troca de escolha',
      title: `Subir para a escolha ${n}?`,
      picture: crest({ abbr: club }),
      body: html`<p>
        ${Carreira.teamName(c, club)} leva a sua escolha ${give} e <b class="figure">${money(price)}</b>.
        ${cashAfter(c, price)}
      </p>`,
      buttons: html`
        ${closeButton('Cancelar')}
        <button class="button primary" data-trade-ok=${n}>Trocar</button>
      `,
    });
  },

  actions: {
    'data-trade'(view, n) {
      view.dialog = { kind: 'trade', n: Number(n) };
    },
    'data-trade-ok'(view, n) {
      const { c } = view;
      view.dialog = null;
      settle(view, Carreira.draftTrade(c, Number(n)), ({ get, give, other }) => ({
        title: `Escolha ${get} é sua`,
        text: `${Carreira.teamName(c, other)} fica com a ${give}`,
        kind: 'good',
      }));
    },
  },
};
