import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { resultMark } from '#shell';

/** How a club's last five games of the edition went, the oldest first. */
export function form(c: CareerState, abbr: string): TemplateResult {
  const results = Carreira.form(c, abbr);
  return results.length > 0
    ? html`<span class="form">${results.map((result) => resultMark(result === 'V'))}</span>`
    : html`<span class="quiet">sem jogos</span>`;
}
