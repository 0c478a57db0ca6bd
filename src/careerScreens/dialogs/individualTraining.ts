import { html } from 'lit-html';
import { Carreira, type FocusId } from '#carreira';
import { asCoach } from '../asCoach.ts';
import { portraitOf } from '../parts/index.ts';
import { save } from '../saving.ts';
import type { DialogView } from '../screen.ts';
import { closeButton, dialogBox } from './box.ts';

const { T } = Carreira;

/** What can be worked on alone; no focus at all ends it. */
const OFFERED: readonly (FocusId | '')[] = [
  ...(['finalizacao', 'passe', 'drible', 'velocidade', 'fisico', 'marcacao', 'tatica'] as const),
  ...(['bolasParadas', 'goleiros', ''] as const),
];
const labelOf = (focus: FocusId | ''): string => (focus ? T.FOCOS[focus].label : 'Nenhum');

/** An athlete works on something of his own in a part of every session. */
export const individualTraining: DialogView<'ind'> = {
  draw(c, { nome }) {
    if (!c.ath[nome]) return null;
    const current = c.trn.ind[nome] ?? '';
    return dialogBox({
      kicker: 'Treino individual',
      aside: `${T.RULES.individual * 100}% da sessão`,
      title: nome,
      picture: portraitOf(c, nome, c.user),
      body: html`<div class="choices">
        ${OFFERED.map(
          (focus) => html`<button
            class="car-chip"
            data-indset=${focus}
            aria-pressed=${focus === current}
          >
            ${labelOf(focus)}
          </button>`,
        )}
      </div>`,
      buttons: closeButton('Fechar'),
    });
  },

  actions: {
    'data-ind': asCoach((view, nome) => {
      view.dialog = { kind: 'ind', nome };
    }),
    'data-indset'(view, focus) {
      const { c, dialog } = view;
      if (dialog?.kind !== 'ind') return;
      const { nome } = dialog;
      view.dialog = null;
      if (!T.setIndividual(c, nome, focus).ok) return;
      save(view);
      view.toast = {
        title: focus ? `Individual · ${labelOf(focus as FocusId)}` : 'Sem treino individual',
        text: nome,
        kind: 'good',
      };
    },
  },
};
