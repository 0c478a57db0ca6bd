import { html, nothing, type TemplateResult } from 'lit-html';
import type { Panel } from './panel.ts';

/** Asks for a yes or no to a rotation; it comes when nobody answers. */
export function rotationBanner({ view, waiting, send }: Panel): TemplateResult | typeof nothing {
  const request = view.rotationPending;
  if (request?.team !== 0) return nothing;
  const nameOf = (id: string) => view.players.find((athlete) => athlete.id === id)?.name ?? '';
  const given = waiting.find(({ kind }) => kind === 'rotationAnswer')?.payload.ok;
  const answer = (ok: boolean, label: string, done: string) =>
    html`<button
      class="button ${ok ? 'primary' : ''}"
      aria-pressed=${given === ok}
      @click=${() => send({ kind: 'rotationAnswer', payload: { ok }, done })}
    >
      ${label}
    </button>`;
  return html`<section class="rotation-request" role="alert">
    <div class="grow">
      <h2>Rodízio</h2>
      <p>Sai ${nameOf(request.out)} · Entra ${nameOf(request.in)}</p>
    </div>
    ${answer(true, 'Aprovar', 'Rodízio aprovado')} ${answer(false, 'Recusar', 'Rodízio recusado')}
    <div class="time" style="--share: ${request.timer / request.total}"></div>
  </section>`;
}
