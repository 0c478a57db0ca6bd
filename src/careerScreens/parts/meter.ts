import { html, type TemplateResult } from 'lit-html';
import { clamp } from '#common';

/** A share of a hundred as a bar; `look` colours it. */
export const meter = (value: number, look = ''): TemplateResult => html`<div
  class="progress ${look}"
  aria-hidden="true"
  style="--share: ${clamp(value / 100, 0, 1) || 0}"
></div>`;
