import { html, nothing, type TemplateResult } from 'lit-html';
import { share } from '../../parts/index.ts';

/** An amount, what it is for, and a note about it; `part` is its share of the greatest. */
export const entry = (
  label: string,
  note: string,
  amount: string,
  look = '',
  part = 0,
): TemplateResult => html`<p class="car-entry">
  <span><strong>${label}</strong><small>${note}</small></span>
  <b class="figure ${look}">${amount}</b>
  ${part > 0 ? share(part, look) : nothing}
</p>`;

/** Marks what comes in and what goes out. */
export function signLook(value: number): string {
  if (value === 0) return '';
  return value > 0 ? 'good' : 'bad';
}
