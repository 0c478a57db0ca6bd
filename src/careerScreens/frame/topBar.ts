import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { counted } from '#common';
import { crest, I } from '../parts/index.ts';
import { isNew } from '../screens/senders.ts';
import type { View } from '../view.ts';
import { clubLine, phaseLabel } from './labels.ts';

/**
 * Who, when, what waits, and the button that brings the career forward; whoever is dismissed, to the
 * hub, where other clubs make their offers.
 */
export const topBar = (
  { c, screen, advancing }: View,
  next: Carreira.NextStop,
): TemplateResult => html`
  <header class="car-bar">
    <div class="club">
      ${
        screen === 'central'
          ? crest({ abbr: c.user })
          : html`<button class="icon-button" data-back aria-label="Voltar">${I.volta}</button>`
      }
      <p><strong>${Carreira.teamName(c, c.user)}</strong><small>${clubLine(c)}</small></p>
    </div>
    <p class="day">
      <strong>${Carreira.fmtDate(c.date)}</strong><small class="phase">${phaseLabel(c)}</small>
    </p>
    ${inboxButton(c)}
    <button
      class="button primary car-go ${advancing ? 'busy' : ''}"
      data-go
      data-focus
      ?disabled=${c.phase === 'fired' && screen === 'central'}
    >
      <span>
        ${next.kind === 'jogo' && next.today ? 'Jogar' : 'Avançar'}
        <small>${next.blocked && !next.draft ? 'responda a Caixa' : next.label}</small>
      </span>
      ${I.seta}
    </button>
  </header>
`;

function inboxButton(c: CareerState): TemplateResult {
  const unread = c.inbox.filter((message) => isNew(c, message)).length;
  return html`<button
    class="icon-button car-inbox"
    data-nav="caixa"
    aria-label=${unread > 0 ? `Caixa, ${counted(unread, 'nova', 'novas')}` : 'Caixa'}
  >
    ${I.caixa}${unread > 0 ? html`<span class="count">${unread}</span>` : nothing}
  </button>`;
}
