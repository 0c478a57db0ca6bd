import './rotateHint.css';
import { html } from 'lit-html';
import { icons } from '#look';

/** Covers a match that waits for the phone to be turned; `MobileUI` shows it. */
export const rotateHint = html`<div id="rotate-hint" role="status" hidden>
  ${icons.rotate}
  <p class="title">Gire o celular</p>
  <p class="quiet">Partida pausada</p>
</div>`;
