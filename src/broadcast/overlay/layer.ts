import { html, nothing, svg, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { CROWN } from '../cardArt.ts';
import { cardBack, cardFront } from '../cardFaces.ts';
import type { CeremonyMoment, WatchedView } from '../moment.ts';
import { type BroadcastPresentation, ease } from '../presentation.ts';
import { score } from '../theme.ts';
import { RELEASED } from './countdown.ts';

export const crown = html`<svg class="tlb-crown" viewBox="0 0 40 36" aria-hidden="true">
  ${svg`<path d=${CROWN}></path>`}
</svg>`;

/** What lies over the picture. */
export function layer(
  view: WatchedView,
  moment: CeremonyMoment | null,
  on: BroadcastPresentation,
  countdown: string,
): TemplateResult {
  const { theme } = on;
  const final = theme.kind === 'final' && (view.finished || moment?.preview);
  return html`
    ${moment?.kind === 'card' && on.cardFade > 0 ? cardFan(moment, on) : nothing}
    ${on.replay ? html`<p class="tlb-replay"><span>REPLAY</span></p>` : nothing}
    ${moment?.kind === 'matchball' ? matchballCard(view, on) : nothing}
    ${final ? finalCard(view, theme.detail) : nothing}
    ${
      countdown
        ? keyed(
            countdown,
            html`<p class="tlb-countdown ${countdown === RELEASED ? 'is-released' : ''}">${countdown}</p>`,
          )
        : nothing
    }
  `;
}

/** Seconds in which the fan opens once the card is turned. */
const OPENING = 0.65;

/** The turned card on top of four others. */
function cardFan(
  card: CeremonyMoment<'card'>,
  { cardFade, seconds }: BroadcastPresentation,
): TemplateResult {
  const open = ease((seconds - card.revealAt) / OPENING);
  const place = (slot: number) =>
    `transform: translate(${38 * slot * open}px, ${8 * Math.abs(slot) * open}px) rotate(${9 * slot * open}deg)`;
  return html`
    <div class="tlb-fan" style="opacity: ${cardFade}">
      ${[-2, 2, -1, 1].map((slot) => html`<div style=${place(slot)}>${cardBack()}</div>`)}
      <div>${cardFront(card)}<span>${card.headline}</span></div>
    </div>
  `;
}

const matchballCard = (view: WatchedView, { theme, fade, seconds }: BroadcastPresentation) => html`
  <div class="tlb-matchball" style="opacity: ${fade}; scale: ${0.92 + 0.08 * ease(seconds / 0.5)}">
    <p class="tlb-kicker">${crown} MOMENTO TOLVAR</p>
    <p class="tlb-title">MATCHBALL</p>
    <p class="tlb-target">${theme.detail}</p>
    <p class="tlb-score">${score(view, ['  ', '  ×  '])}</p>
  </div>
`;

const finalCard = (view: WatchedView, detail: string) => html`
  <div class="tlb-final">
    <p class="tlb-kicker">FIM DE JOGO</p>
    <p class="tlb-title tlb-score">${score(view, ['  ', '  ×  '])}</p>
    <p class="tlb-target">${detail}</p>
  </div>
`;
