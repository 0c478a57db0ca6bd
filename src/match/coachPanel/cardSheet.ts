import { html, nothing, type TemplateResult } from 'lit-html';
import { CARD_FACES, cardFront } from '#broadcast';
import { holdPresses, optionGroup } from '#look';
import { athleteRows } from './athleteRows.ts';
import type { Panel } from './panel.ts';
import { type CardPlay, cardPlay, jokerOptions, rivalCard } from './secretCard.ts';

export function cardSheet(panel: Panel): TemplateResult {
  const { view, choices, services, stats, choose } = panel;
  const play = cardPlay(view, choices, stats());
  const { targets, missing } = play;
  return html`<div class="body lists joker">
    ${
      play.isJoker
        ? html`<div class="scrolls">
            ${optionGroup({
              title: 'Coringa',
              options: jokerOptions(view),
              value: choices.as,
              choose(as) {
                choose({ as, target: null });
                // The list of athletes moves the options.
                holdPresses();
              },
            })}
          </div>`
        : nothing
    }
    ${
      targets
        ? html`<section class="scrolls">
            <h2 class="kicker">${targets.title}</h2>
            ${athleteRows(
              targets.rows,
              choices.target,
              (target) => choose({ target }),
              'Ninguém disponível',
            )}
          </section>`
        : nothing
    }
    <div class="decisions">
      ${face(play)}
      <div>
        <p class="quiet">${rivalCard(view, services.concealsCard())}</p>
        <p>${missing ?? 'Pronto'}</p>
        <button
          class="button primary"
          ?disabled=${missing !== null}
          @click=${() => useCard(panel, play)}
        >
          Usar carta
        </button>
      </div>
    </div>
  </div>`;
}

function face({ card, state }: CardPlay): TemplateResult {
  const type = card?.type;
  const { label, effect } = type ? CARD_FACES[type] : { label: 'Sem carta', effect: '' };
  return html`<div class="face" ?data-used=${card?.used}>
    ${type ? cardFront({ cardType: type }) : nothing}
    <div>
      <h2>${label}</h2>
      <p>${effect}</p>
      ${card ? html`<p class="quiet">${state}</p>` : nothing}
    </div>
  </div>`;
}

function useCard({ choices, choose, send }: Panel, { card, isJoker, targets }: CardPlay): void {
  const { as, target } = choices;
  const payload = {
    cardId: card!.id,
    ...(isJoker && { as }),
    ...(targets && { playerId: target }),
  };
  const done =
    isJoker && as === 'steal'
      ? 'Coringa: carta roubada'
      : `Carta usada: ${CARD_FACES[card!.type!].label}`;
  if (send({ kind: 'playCard', payload, done })) choose({ as: null, target: null });
}
