import { html, nothing, type TemplateResult } from 'lit-html';
import { clamp } from '#common';
import type { Panel } from './panel.ts';

/** Asks for a yes or no to a rotation; it comes when nobody answers. */
export function rotationBanner({ view, waiting, send }: Panel): TemplateResult | typeof nothing {
  const request = view.rotationPending;
  if (request?.team !== 0) return nothing;
  const nameOf = (id: string) => view.players.find((athlete) => athlete.id === id)?.name ?? '';
  // Silence means yes; an answer given in a pause stands until another.
  const given = waiting.find(({ kind }) => kind === 'rotationAnswer')?.payload.ok ?? true;
  const answer = (ok: boolean, label: string, done: string) =>
    html`<button
      class="button ${given === ok ? 'primary' : ''}"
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
    <div class="time" style="--share: ${clamp(request.timer / request.total, 0, 1)}"></div>
  </section>`;
}
