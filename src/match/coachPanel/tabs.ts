import { html, type TemplateResult } from 'lit-html';
import { icons } from '#look';
import { athleteSheet } from './athleteSheet.ts';
import { boardTab } from './boardTab.ts';
import { numbersTab } from './numbersTab.ts';
import type { Panel, TabName } from './panel.ts';
import { substitutionTab } from './substitutionTab.ts';
import { tacticsTab } from './tacticsTab.ts';

interface Tab {
  name: TabName;
  label: string;
  show: (panel: Panel) => TemplateResult;
}
const TABS: readonly Tab[] = [
  { name: 'tatica', label: 'Tática', show: tacticsTab },
  { name: 'atletas', label: 'Atletas', show: boardTab },
  { name: 'troca', label: 'Troca', show: substitutionTab },
  { name: 'numeros', label: 'Números', show: numbersTab },
];

/** The panel's header and the tab that is open. */
export function tabs(panel: Panel, close: () => void): TemplateResult {
  const { view, choices, choose } = panel;
  const { formation } = view.coach[0];
  const open = TABS.find(({ name }) => name === choices.tab)!;
  const turnTo = ({ name }: Tab) => choose({ tab: name, athlete: null });
  const onKey = (event: KeyboardEvent) => {
    const way = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
    if (!way) return;
    // They steer nobody from here.
    event.preventDefault();
    event.stopPropagation();
    turnTo(TABS.at((TABS.indexOf(open) + way) % TABS.length)!);
    (event.currentTarget as Element).querySelector<HTMLElement>('[tabindex="0"]')!.focus();
  };
  return html`
    <header>
      <div class="grow">
        <h1>Técnico</h1>
        <p class="quiet in-play">
          ${formation?.label ? `${formation.label} · ${formation.name}` : ''}
        </p>
        <p class="in-pause">Partida pausada</p>
      </div>
      <div class="tabs" role="tablist" aria-label="Técnico" @keydown=${onKey}>
        ${TABS.map(
          (tab) => html`<button
            role="tab"
            aria-selected=${tab === open}
            tabindex=${tab === open ? 0 : -1}
            @click=${() => turnTo(tab)}
          >
            ${tab.label}
          </button>`,
        )}
      </div>
      ${closeButton(close)}
    </header>
    ${choices.athlete ? athleteSheet(panel) : open.show(panel)}
  `;
}

export const closeButton = (close: () => void): TemplateResult =>
  html`<button class="icon-button to-end" data-close aria-label="Fechar" @click=${close}>
    ${icons.close}
  </button>`;
