import { html, type TemplateResult } from 'lit-html';
import { I } from './icons.ts';

/** Stands where a list has nothing, and says so. */
export const empty = (text: string, icon: TemplateResult = I.vazio): TemplateResult =>
  html`<p class="car-empty quiet">${icon}<span>${text}</span></p>`;

/** The same in place of a whole list, with what leads on from there. */
export const emptyCard = (
  text: string,
  icon: TemplateResult,
  next: TemplateResult,
): TemplateResult => html`<div class="card car-empty-card">${empty(text, icon)} ${next}</div>`;
