import { html, type TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import { findClub, POSITIONS, type Position } from '#clubs';

/** How many the user has for each position, once those who are `leaving` have left. */
export function squadCount(
  { world, user }: CareerState,
  leaving: readonly { pos: Position }[] = [],
): TemplateResult {
  const { roster } = findClub(world, user)!;
  return html`<dl class="squad-count">
    ${POSITIONS.map((pos) => {
      const left = roster[pos].length - leaving.filter((athlete) => athlete.pos === pos).length;
      return html`<div class=${left > 0 ? '' : 'bad'}>
        <dt>${pos}</dt><dd class="figure">${left}</dd>
      </div>`;
    })}
  </dl>`;
}
