import './duel.css';
import { html, type TemplateResult } from 'lit-html';
import { clubColour, clubLabel } from '#clubs';
import type { Pair, Side } from '#engine';
import { crest } from './teamSelect/index.ts';

/** Two clubs against each other, in their colours. */
export const duel = (
  clubs: Readonly<Pair<string>>,
  between: TemplateResult,
  about: (abbr: string) => TemplateResult,
  winner?: Side,
): TemplateResult => {
  const half = (side: Side) => {
    const abbr = clubs[side];
    return html`
    <div class="side ${side === winner ? 'won' : ''}" style="--club: ${clubColour(abbr, side)}">
      ${crest({ abbr }, 'large')}
      <h2 class="title">${clubLabel(abbr)}</h2>
      <div class="about">${about(abbr)}</div>
    </div>
  `;
  };
  return html`
    <div class="duel">
      ${half(0)}
      <div class="middle">${between}</div>
      ${half(1)}
    </div>
  `;
};
