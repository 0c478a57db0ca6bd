import { html, type TemplateResult } from 'lit-html';
import { round } from '#common';
import { money } from './money.ts';

export const FORMATS = {
  money: (value: number) => money(round(value)),
  int: (value: number) => String(round(value)),
} as const;

/**
 * A number that counts up from the one last shown under its key, or from 0 the first time when it is
 * news.
 */
export const counting = (
  key: string,
  value: number,
  { format = 'int', from0 = false }: { format?: keyof typeof FORMATS; from0?: boolean } = {},
): TemplateResult => html`<span
  data-count=${key}
  data-v=${value}
  data-f=${format}
  ?data-from0=${from0}
  .textContent=${FORMATS[format](value)}
></span>`;
