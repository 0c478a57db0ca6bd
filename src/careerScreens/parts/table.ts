import './table.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { crest } from '#shell';

/** They stand over names, which begin at the left. */
const NAMES: ReadonlySet<string> = new Set(['Clube', 'Atleta']);

/** Rows under their titles. The screen's own style gives `look` its columns. */
export const table = (
  look: string,
  titles: readonly string[],
  rows: readonly TemplateResult[],
): TemplateResult => html`<div class="list car-table ${look}">
  <p class="titles">
    ${titles.map((title) => html`<span class=${NAMES.has(title) ? 'name' : ''}>${title}</span>`)}
  </p>
  ${rows}
</div>`;

/** The same in two halves, so that a phone held sideways shows ten rows that a thumb can hit. */
export const halves = (
  look: string,
  titles: readonly string[],
  rows: readonly TemplateResult[],
): TemplateResult => {
  const half = Math.ceil(rows.length / 2);
  return html`<div class="car-halves joined">
    ${table(look, titles, rows.slice(0, half))} ${table(look, titles, rows.slice(half))}
  </div>`;
};

/** A club as the cell that names its row. */
export const clubName = (
  abbr: string,
  more: TemplateResult | typeof nothing = nothing,
): TemplateResult => html`<span class="name">
  ${crest({ abbr })}<strong class="grow">${clubLabel(abbr)}</strong>${more}
</span>`;
