/*
 * Holds the wording of the secret cards and draws them as SVG templates. Front and back share one
 * frame and differ only in the picture set inside it; the front's picture is the icon that iconOf
 * picks. Everything but the card's dark ground is drawn in `currentColor`, so the surrounding CSS
 * decides the colour.
 */
import { html, nothing, type SVGTemplateResult, svg, type TemplateResult } from 'lit-html';
import type { SecretCardType } from '#engine';
import { CARD, type CardSign, ICON_LINES, iconOf } from './cardArt.ts';

/** What the screens call the secret cards, and what they do. */
export const CARD_FACES: Readonly<Record<SecretCardType, { label: string; effect: string }>> = {
  'gol-duplo': { label: 'Gol Duplo', effect: '4 min · gol vale 2' },
  suspensao: { label: 'Expulsão Temporária', effect: 'adversário fora 4 min' },
  'penalti-shootout': { label: 'Disputa de Pênalti', effect: 'corrida do meio-campo' },
  'jogador-estrela': { label: 'Jogador Estrela', effect: 'gol dele vale 2' },
  penalti: { label: 'Pênalti', effect: 'parado na marca dos 9 m' },
  'penalti-reverso': { label: 'Pênalti Reverso', effect: 'adversário cobra; errou = seu gol' },
  coringa: { label: 'Coringa', effect: 'vira outra ou rouba' },
};

export const cardBack = (): TemplateResult =>
  card(svg`<path d=${CARD.back} fill="currentColor" opacity=".8"></path>`);

/**
 * The icon's 100 units shrink to 60, which leaves 16 on either side of the 92 and 37 above and
 * below in the 134.
 */
export const cardFront = (sign: CardSign): TemplateResult =>
  card(svg`<g transform="translate(16 37) scale(.6)">${cardIconSvg(sign)}</g>`);

/**
 * Hidden from screen readers, so the card's name has to stand in text elsewhere.
 */
const card = (picture: SVGTemplateResult) => html`
  <svg class="secret-card" viewBox="0 0 92 134" aria-hidden="true">
    <path d=${CARD.edge} fill="#0d1d21" stroke="currentColor" stroke-width="2.5"></path>
    <path d=${CARD.inset} fill="none" stroke="currentColor" opacity=".6"></path>
    ${picture}
  </svg>
`;

/** A secret card's sign, for a drawing of one's own: 100 units wide and high, in its colour. */
function cardIconSvg(sign: CardSign): SVGTemplateResult {
  const icon = iconOf(sign);
  const line = (layer: keyof typeof ICON_LINES) => {
    // An empty dash list joins to an empty string and becomes 'none'; [5] becomes '5'.
    const { width, opacity, dash } = ICON_LINES[layer];
    return icon[layer]
      ? svg`<path d=${icon[layer]} fill="none" stroke="currentColor" stroke-width=${width}
          stroke-linejoin="round" stroke-dasharray=${dash.join() || 'none'} opacity=${opacity}></path>`
      : nothing;
  };
  const { fill, text } = icon;
  // Later layers cover earlier ones: fill, then lines, then text. Nested pieces need the `svg` tag
  // too, or their elements would be created as HTML.
  return svg`
    ${fill ? svg`<path d=${fill} fill="currentColor"></path>` : nothing}
    ${line('stroke')} ${line('thin')} ${line('dash')}
    ${
      text
        ? svg`<text class="figure" x=${text.x} y=${text.y} font-size=${text.size} fill="currentColor"
            text-anchor="middle" dominant-baseline="central">${text.says}</text>`
        : nothing
    }
  `;
}
