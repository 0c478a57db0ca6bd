import './duel.css';
import { html, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import type { Pair, Side } from '#competition';
import { clubColour } from './clubColour.ts';
import { crest } from './teamSelect/index.ts';

/** Two clubs against each other, in their colours. */
export const duel = (
  clubs: Readonly<Pair<string>>,
  between: TemplateResult,
  about: (abbr: string) => TemplateResult,
  winner?: Side,
): TemplateResult => {
  const side = (abbr: string, won: boolean) => html`
    <div class="side ${won ? 'won' : ''}" style="--club: ${clubColour(abbr)}">
      ${crest({ abbr }, 'large')}
      <h2 class="title">${clubLabel(abbr)}</h2>
      <div class="about">${about(abbr)}</div>
    </div>
  `;
  return html`
    <div class="duel">
      ${side(clubs[0], winner === 0)}
      <div class="middle">${between}</div>
      ${side(clubs[1], winner === 1)}
    </div>
  `;
};
