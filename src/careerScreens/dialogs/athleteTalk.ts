import { html } from 'lit-html';
import { Carreira } from '#carreira';
import { asCoach } from '../asCoach.ts';
import { options, portraitOf } from '../parts/index.ts';
import { save } from '../saving.ts';
import type { DialogView } from '../screen.ts';
import { closeButton, dialogBox } from './box.ts';

const { A } = Carreira;

/** The user talks to one of his athletes. */
export const athleteTalk: DialogView<'talk'> = {
  draw(c, { nome }) {
    const record = c.ath[nome];
    if (!record) return null;
    return dialogBox({
      kicker: 'Conversa individual',
      aside: A.bondLabel(record.bond),
      title: `Conversar com ${nome}`,
      picture: portraitOf(c, nome, c.user),
      body: options(
        A.TONES,
        ({ id }, content) => html`<button class="row" data-tone=${id}>${content}</button>`,
      ),
      buttons: closeButton('Agora não'),
    });
  },

  actions: {
    'data-talk': asCoach((view, nome) => {
      view.dialog = { kind: 'talk', nome };
    }),
    'data-tone'(view, id) {
      const { c, dialog } = view;
      if (dialog?.kind !== 'talk') return;
      const { nome } = dialog;
      view.dialog = null;
      const talked = A.talk(c, nome, id);
      if (!talked) return;
      save(view);
      view.toast =
        talked.tone.morale > 0
          ? { title: 'Conversa feita', text: `${nome} saiu bem da sala`, kind: 'good' }
          : { title: 'Conversa feita', text: `${nome} ouviu a cobrança` };
    },
  },
};
