import { html, type TemplateResult } from 'lit-html';
import { I } from './icons.ts';

/** Stands where a list has nothing, and says so. */
export const empty = (text: string, icon: TemplateResult = I.vazio): TemplateResult =>
  html`<p class="car-empty quiet">${icon}<span>${text}</span></p>`;
