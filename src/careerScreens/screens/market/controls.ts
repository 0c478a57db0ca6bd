import { html, nothing, type TemplateResult } from 'lit-html';
import { meter, money } from '../../parts/index.ts';
import type { Terms } from '../../view.ts';
import type { Amount } from './terms.ts';

/** One of the terms, and what changes it. */
export const term = (
  label: string,
  value: string,
  controls: TemplateResult | typeof nothing = nothing,
  look = '',
): TemplateResult => html`<div class="term ${controls === nothing ? 'settled' : ''} ${look}" role="group" aria-label=${label}>
  <p><small>${label}</small><b class="figure">${value}</b></p>
  ${controls}
</div>`;

/** Raises and lowers an amount. */
export const stepper = (field: Amount): TemplateResult => html`
  <button class="button" data-step="${field}:-1" aria-label="Menos">−</button>
  <button class="button" data-step="${field}:1" aria-label="Mais">+</button>
`;

/** The values that a term can have. */
export const values = (
  terms: Terms,
  field: 'parcelas' | 'sellOn' | 'role',
  all: readonly (readonly [value: string | number, label: string])[],
): TemplateResult => html`<span class="options">
  ${all.map(
    ([value, label]) => html`<button
      data-ex="${field}:${value}"
      aria-pressed=${terms[field] === value}
    >
      ${label}
    </button>`,
  )}
</span>`;

/** How close a proposal comes to what is wanted. */
export const worth = (
  text: TemplateResult,
  value: number,
  wanted: number,
): TemplateResult => html`<div class="worth ${value >= wanted ? 'ok' : ''}">
  <p>${text}</p>
  ${meter(wanted > 0 ? (100 * value) / wanted : 100, value >= wanted ? 'teal' : 'gold')}
</div>`;

export const amount = (value: number): TemplateResult =>
  html`<b class="figure">${money(value)}</b>`;
