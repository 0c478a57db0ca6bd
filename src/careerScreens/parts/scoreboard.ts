import './scoreboard.css';
import { html, type TemplateResult } from 'lit-html';
import { duel } from '#shell';

/** Two clubs against each other in one line; what there is to say of them stands at its ends. */
export const scoreboard = (...clubs: Parameters<typeof duel>): TemplateResult =>
  html`<div class="car-scoreboard">${duel(...clubs)}</div>`;
