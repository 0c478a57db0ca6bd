import { html, nothing, type TemplateResult } from 'lit-html';
import { classMap } from 'lit-html/directives/class-map.js';
import { store } from '#common';
import { KEY_ORDERS, type KeyAction, ORDERS } from '../input/controlTables.ts';
import type { MatchScreen } from './matchScreen.ts';

/** Whether the keyboard legend is spelled out, and why. */
export interface Legend {
  open: boolean;
  /** The person opened or closed it himself, now or in an earlier visit. */
  chosen: boolean;
  /** When the match began, in milliseconds of the page's clock. */
  since: number;
  /** Actions that he has used since. */
  used: Set<KeyAction>;
}

const STORED = 'velboNimbra.controls';
/** Milliseconds after which everybody has read it. */
const READ = 12_000;
/** Who has used these needs it no more. */
const BASICS: readonly KeyAction[] = [
  'ACTION_SWITCH',
  'ACTION_DRIBBLE',
  'ACTION_PASS',
  'ACTION_SHOOT',
];

export function readLegend(): Legend {
  const stored = store.get(STORED);
  const chosen = stored === 'full' || stored === 'compact';
  return { open: stored !== 'compact', chosen, since: 0, used: new Set() };
}

/** For a match that begins. */
export function startLegend(legend: Legend, now: number): void {
  legend.open ||= !legend.chosen;
  legend.since = now;
  legend.used.clear();
}

export function toggleLegend(legend: Legend): void {
  legend.open = !legend.open;
  legend.chosen = true;
  store.set(STORED, legend.open ? 'full' : 'compact');
}

/** Closes it by itself once it is known, unless the person wants it open. */
export function foldLegend(legend: Legend, now: number): void {
  if (legend.chosen || !legend.open) return;
  const known = BASICS.every((action) => legend.used.has(action));
  if (known || now - legend.since >= READ) legend.open = false;
}

export const keyboardLegend = (s: MatchScreen): TemplateResult => html`
  <section
    id="controls-hud"
    aria-label="Controles do teclado"
    data-state=${s.legend.open ? 'full' : 'compact'}
  >
    <ul>
      <li class=${classMap({ 'is-pressed': moves(s) })}>
        <kbd>←</kbd><kbd>↑</kbd><kbd>↓</kbd><kbd>→</kbd><span>Movimentação</span>
      </li>
      ${(Object.keys(KEY_ORDERS) as KeyAction[]).map((action) => legendEntry(s, action))}
    </ul>
    <button id="btn-controls" aria-expanded=${s.legend.open}>
      ${s.legend.open ? 'Ocultar controles' : 'Mostrar controles'}
    </button>
  </section>
`;

function moves({ controls }: MatchScreen): boolean {
  const { x, y } = controls.keys.axis();
  return x !== 0 || y !== 0;
}

function legendEntry({ controls, hud }: MatchScreen, action: KeyAction) {
  const { key, [controls.context]: order } = KEY_ORDERS[action];
  if (!order) return nothing;
  const charging = order === 'shoot' && hud.charge > 0.02;
  return html`
    <li
      class=${classMap({ 'is-pressed': controls.keys.isDown(action), 'is-charging': charging })}
    >
      <kbd>${key}</kbd><span>${ORDERS[order].label}</span>
      ${
        order === 'shoot'
          ? html`<span id="charge-fill" style="width: ${Math.round(hud.charge * 100)}%"></span>`
          : nothing
      }
    </li>
  `;
}
