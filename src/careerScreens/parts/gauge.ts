import './gauge.css';
import { html, type TemplateResult } from 'lit-html';
import { meter } from './meter.ts';

/** A named value over its bar, which is filled to `share` of a hundred. */
export const gauge = (
  name: string,
  value: string,
  share: number,
  look = '',
): TemplateResult => html`<div class="car-gauge ${look}">
  <span>${name}</span><b class="figure">${value}</b>${meter(share)}
</div>`;
