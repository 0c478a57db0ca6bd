import { html } from 'lit-html';
import { Carreira } from '#carreira';
import { counted } from '#common';
import { asCoach } from '../asCoach.ts';
import { options } from '../parts/index.ts';
import { settle } from '../saving.ts';
import type { DialogView } from '../screen.ts';
import type { Toast } from '../view.ts';
import { closeButton, dialogBox } from './box.ts';

const { AM } = Carreira;

/** The user talks to his whole squad. */
export const teamTalk: DialogView<'team'> = {
  draw(c) {
    const wait = AM.talkWait(c);
    return dialogBox({
      kicker: 'Conversa com o elenco',
      aside: Carreira.moraleLabel(c.clubs[c.user]!.morale),
      title: 'O grupo está reunido',
      body:
        wait > 0
          ? html`<p>Próxima conversa com o grupo em ${counted(wait, 'dia', 'dias')}.</p>`
          : options(
              AM.TALKS,
              ({ id }, content) => html`<button class="row" data-ttone=${id}>${content}</button>`,
            ),
      buttons: closeButton(wait > 0 ? 'Fechar' : 'Agora não'),
    });
  },

  actions: {
    'data-teamtalk': asCoach((view) => {
      view.dialog = { kind: 'team' };
    }),
    'data-ttone'(view, tone) {
      view.dialog = null;
      settle(view, Carreira.teamTalk(view.c, tone), ({ delta }) => reaction(delta));
    },
  },
};

function reaction(delta: number): Toast {
  const text = `Moral ${delta > 0 ? '+' : ''}${delta} por 7 dias`;
  if (delta > 0) return { title: 'O grupo saiu motivado', text, kind: 'good' };
  if (delta < 0) return { title: 'O grupo não gostou', text, kind: 'bad' };
  return { title: 'O grupo ouviu', text };
}
