import { html, type TemplateResult } from 'lit-html';
import type { SessionView } from '../session/matchSession.ts';
import type { Panel } from './panel.ts';
import { refusalText } from './texts.ts';

/** Why the president can't be called; null when he can. */
export function presidentRefusal(
  view: Pick<SessionView, 'presidentBlock' | 'phase'>,
): string | null {
  const [block] = view.presidentBlock;
  if (!block) return null;
  return refusalText(block === 'phase' || block === 'time' ? 'not-eligible' : block, view);
}

export function presidentSheet({ view, choices, choose, send }: Panel): TemplateResult {
  const names = view.presidents[0];
  const { president } = choices;
  const refusal = presidentRefusal(view);
  const call = () =>
    send({ kind: 'presidentPenalty', payload: { president }, done: 'Presidente em campo' });
  return html`
    <div class="body">
      <h2 class="kicker">Quem cobra</h2>
      ${names.length === 0 ? html`<p class="quiet">Sem presidente</p>` : ''}
      <div class="list">
        ${names.map(
          (name, i) => html`<button
            class="row"
            aria-pressed=${i === president}
            @click=${() => choose({ president: i })}
          >
            <span class="grow"><strong>${name}</strong><small>Presidente</small></span>
          </button>`,
        )}
      </div>
    </div>
    <footer>
      <p>${refusal ?? 'Disponível · uma vez por partida'}</p>
      <button class="button primary" ?disabled=${refusal !== null} @click=${call}>
        Chamar o presidente
      </button>
    </footer>
  `;
}
