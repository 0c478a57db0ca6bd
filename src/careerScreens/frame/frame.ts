import '../parts/parts.css';
import './frame.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { Carreira } from '#carreira';
import { clubColour } from '#clubs';
import { icons } from '#look';
import { drawDialog } from '../dialogs/index.ts';
import { drawnKey, screenOf } from '../screens/index.ts';
import { filterSheet } from '../screens/market/filterSheet.ts';
import type { Toast, View } from '../view.ts';
import { moreSheet } from './moreSheet.ts';
import { rail } from './rail.ts';
import { topBar } from './topBar.ts';

/** The whole career as it stands: bar, rail, the screen itself and whatever lies over it. */
export function frame(view: View): TemplateResult {
  const { c, sheet, dialog, toast, visit } = view;
  const screen = screenOf(view);
  const next = Carreira.nextStop(c);
  return html`
    <div
      class="car-frame"
      style="--club: ${clubColour(c.user)}"
      ?inert=${sheet !== null || dialog !== null}
    >
      ${topBar(view, next)} ${rail(screen.rail, next)}
      <main class="car-stage">
        ${keyed(visit, html`<div class="car-screen ${drawnKey(view)}">${screen.draw(c, view)}</div>`)}
      </main>
    </div>
    ${sheet === 'mais' ? moreSheet(c) : nothing}
    ${sheet === 'filtros' ? filterSheet(view.filters) : nothing} ${dialog ? drawDialog(c, dialog) : nothing}
    <div role="status">${toast ? toastBox(toast) : nothing}</div>
    <div class="screen notice car-rotate">
      ${icons.rotate}<strong class="title">Gire o celular</strong>
      <p class="quiet">Carreira deitada</p>
    </div>
  `;
}

const toastBox = ({ title, text, kind = undefined }: Toast) => html`
  <div class="toast ${kind ?? ''}">
    <strong>${title}</strong>${text ? html`<p class="quiet">${text}</p>` : nothing}
  </div>
`;
