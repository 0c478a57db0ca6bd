import { html, nothing, type TemplateResult } from 'lit-html';
import { uniformOf } from '#clubs';
import { icons } from '#look';
import { AthleteCard } from '#match';
import { moveFocus } from '../arrowKeys.ts';
import { clubDetail } from './clubDetail.ts';
import { clubGrid, pressInGrid } from './clubGrid.ts';
import { closeSheet, leave } from './covers.ts';
import type { Picker } from './picker.ts';
import { planEditor } from './planEditor/planEditor.ts';
import { preMatch } from './preMatch.ts';
import { confirm, goBack } from './steps.ts';
import './teamSelect.css';

/** The whole selection: the step, and what lies over it. */
export function page(p: Picker): TemplateResult {
  const { request, step, athlete, editing, home, plan } = p;
  return html`
    <section class="screen" ?inert=${editing || athlete !== null} aria-label=${titleOf(p)}>
      <header>
        <button class="icon-button" aria-label="Voltar" @click=${() => goBack(p)}>
          ${icons.back}
        </button>
        <h1>${titleOf(p)}</h1>
        ${request.single || request.fixed ? nothing : steps(p)}
      </header>
      ${
        step < 2 || request.single
          ? html`<div class="body clubs">${clubGrid(p)}${clubDetail(p)}</div>`
          : preMatch(p, request)
      }
    </section>
    ${editing && home && plan ? planEditor(p, home, plan) : nothing} ${athlete ? sheet(p) : nothing}
  `;
}

function titleOf({ request, step, managed }: Picker): string {
  if (request.single) return request.title ?? 'Seu clube';
  if (step === 2) return request.fixed ? (request.title ?? 'Pré-jogo') : 'Confirmação';
  if (step === 1) return managed ? 'Adversário' : 'Visitante';
  return managed ? 'Seu time' : 'Mandante';
}

const steps = ({ step }: Picker) => html`<ol class="steps to-end">
  ${['Seu time', 'Adversário', 'Confirmação'].map(
    (label, i) => html`<li
      class=${i <= step ? 'done' : ''}
      aria-current=${i === step ? 'step' : nothing}
    >
      <b class="figure">${i + 1}</b> <span>${label}</span>
    </li>`,
  )}
</ol>`;

function sheet(p: Picker): TemplateResult {
  const club = p.teams[p.focus]!;
  return html`
    <div class="scrim" @click=${() => closeSheet(p)}></div>
    <aside class="sheet" role="dialog" aria-modal="true" aria-label=${p.athlete!.nome}>
      <header>
        <button class="button plain" data-focus @click=${() => closeSheet(p)}>
          ${icons.back} Voltar
        </button>
      </header>
      <div class="body">
        ${AthleteCard.ficha(p.athlete!, club.abbr, { kit: uniformOf(club.abbr, 'home').base })}
      </div>
    </aside>
  `;
}

/** Keys that the browser doesn't already turn into presses of buttons. */
export function onKey(p: Picker, event: KeyboardEvent): void {
  if (!act(p, event)) return;
  // Nobody else answers it, not even for what the selection has just made way for.
  event.preventDefault();
  event.stopPropagation();
}

function act(p: Picker, event: KeyboardEvent): boolean {
  const { key, repeat, target } = event;
  const host = event.currentTarget as HTMLElement;
  // Held down, they would rush through the steps into the match or out to the menu.
  if (repeat && ['Enter', ' ', 'Escape'].includes(key)) return true;
  if (key === 'Escape') {
    leave(p);
    return true;
  }
  const covered = p.athlete !== null || p.editing;
  if (!covered && p.step < 2) return pressInGrid(p, event, host);
  if (!covered && key === 'Enter' && !(target as Element).closest('button')) {
    confirm(p);
    return true;
  }
  return moveFocus(host, event);
}
