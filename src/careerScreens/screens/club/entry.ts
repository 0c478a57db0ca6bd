import { html, type TemplateResult } from 'lit-html';

/** An amount, what it is for, and a note about it. */
export const entry = (
  label: string,
  note: string,
  amount: string,
  look = '',
): TemplateResult => html`<p class="car-entry">
  <span><strong>${label}</strong><small>${note}</small></span>
  <b class="figure ${look}">${amount}</b>
</p>`;

/** Marks what comes in and what goes out. */
export function signLook(value: number): string {
  if (value === 0) return '';
  return value > 0 ? 'good' : 'bad';
}
