import { html } from 'lit-html';
import { Carreira } from '#carreira';
import { asCoach } from '../asCoach.ts';
import { show } from '../navigation.ts';
import { money, portraitOf } from '../parts/index.ts';
import { settle } from '../saving.ts';
import type { DialogView } from '../screen.ts';
import { closeButton, dialogBox } from './box.ts';
import { cashAfter } from './cashAfter.ts';

const { M } = Carreira;

/** Ending a contract early costs the club. */
export const release: DialogView<'release'> = {
  draw(c, { nome }) {
    if (!c.ath[nome]) return null;
    const cost = (M.where(c, nome)?.p.salary ?? 0) * M.RULES.releaseMult;
    return dialogBox({
      kicker: 'Rescisão',
      aside: `${M.RULES.releaseMult}× o salário`,
      title: `Liberar ${nome}?`,
      picture: portraitOf(c, nome, c.user),
      body: html`<p>Custa <b class="figure">${money(cost)}</b>. ${cashAfter(c, cost)}</p>`,
      buttons: html`
        ${closeButton('Cancelar')}
        <button class="button primary" data-release-ok=${nome}>Liberar</button>
      `,
    });
  },

  actions: {
    'data-release': asCoach((view, nome) => {
      view.dialog = { kind: 'release', nome };
    }),
    'data-release-ok'(view, nome) {
      view.dialog = null;
      const released = Carreira.releaseInWindow(view.c, nome);
      if (settle(view, released, () => ({ title: 'Atleta liberado', text: nome }))) {
        show(view, 'elenco');
      }
    },
  },
};
