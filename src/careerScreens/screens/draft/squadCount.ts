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
      const gone = leaving.filter((athlete) => athlete.pos === pos).length;
      return html`<div><dt>${pos}</dt><dd class="figure">${roster[pos].length - gone}</dd></div>`;
    })}
  </dl>`;
}
