import { html, type SVGTemplateResult, svg, type TemplateResult } from 'lit-html';
import type { SecretCardType } from '#engine';
import { cardIconSvg } from './cardIcon.ts';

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

const CROWN = 'M27 53L37 62 46 45 55 62 65 53 60 79H32zM33 82H59V86H33z';

export const cardBack = (): TemplateResult =>
  card(svg`<path d=${CROWN} fill="currentColor" opacity=".8"></path>`);

export const cardFront = (type: SecretCardType): TemplateResult =>
  card(svg`<g transform="translate(16 37) scale(.6)">${cardIconSvg(type)}</g>`);

const card = (picture: SVGTemplateResult) => html`
  <svg class="secret-card" viewBox="0 0 92 134" aria-hidden="true">
    <path
      d="M46 3L85 16 88 21V119L46 131 4 119V21L7 16z"
      fill="#0d1d21"
      stroke="currentColor"
      stroke-width="2.5"
    ></path>
    <path
      d="M46 10L81 22V113L46 124 11 113V22z"
      fill="none"
      stroke="currentColor"
      opacity=".6"
    ></path>
    ${picture}
  </svg>
`;
