import './share.css';
import { html, type TemplateResult } from 'lit-html';

/** Underlines a row by how much its value is of the greatest, 0 to 1. `look` colours the line. */
export const share = (part: number, look = ''): TemplateResult =>
  html`<i class="car-share ${look}" style="--share: ${part}"></i>`;
