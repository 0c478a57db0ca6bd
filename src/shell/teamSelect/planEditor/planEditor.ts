import { html, type TemplateResult } from 'lit-html';
import { clubLabel, type TeamRow } from '#clubs';
import { icons } from '#look';
import { TacticsPhases, TacticsPlan } from '#match';
import { closePlan } from '../covers.ts';
import type { Picker, PlanView } from '../picker.ts';
import { setPlan } from '../plans.ts';
import { athletesTab } from './athletesTab.ts';
import type { Editing } from './editing.ts';
import { lineupTab } from './lineupTab.ts';
import './planEditor.css';
import { styleTab } from './styleTab.ts';

const phasesTab = ({ club, plan, view, change }: Editing): TemplateResult =>
  html`<div class="body">${TacticsPhases.render(club, plan, view.phases, change)}</div>`;

interface Tab {
  name: PlanView['tab'];
  label: string;
  show: (editing: Editing) => TemplateResult;
}
const TABS: readonly Tab[] = [
  { name: 'escalacao', label: 'Escalação', show: lineupTab },
  { name: 'atletas', label: 'Atletas', show: athletesTab },
  { name: 'estilo', label: 'Estilo', show: styleTab },
  { name: 'fases', label: 'Fases', show: phasesTab },
];

export function planEditor(p: Picker, club: TeamRow, plan: TacticsPlan.GamePlan): TemplateResult {
  const view = p.editor;
  const change: Editing['change'] = (edited) => {
    if (edited) setPlan(p, edited);
    p.show();
  };
  const turnTo = (tab: PlanView['tab']) => {
    view.tab = tab;
    view.leaver = null;
    change(plan);
  };
  const standard = () => {
    view.leaver = null;
    change(TacticsPlan.defaultPlan(club, plan.formation));
  };
  return html`<section class="screen plan-editor" aria-label="Plano de jogo">
    <header>
      <button class="icon-button" aria-label="Voltar" @click=${() => closePlan(p, false)}>
        ${icons.back}
      </button>
      <h1>Plano de jogo</h1>
      <span class="quiet">${clubLabel(club.abbr)}</span>
    </header>
    <div class="tabs" role="tablist">
      ${TABS.map(
        ({ name, label }) => html`<button
          role="tab"
          aria-selected=${name === view.tab}
          ?data-focus=${name === view.tab}
          @click=${() => turnTo(name)}
        >
          ${label}
        </button>`,
      )}
    </div>
    ${TABS.find(({ name }) => name === view.tab)!.show({ club, plan, view, change })}
    <footer>
      <button class="button" @click=${standard}>Plano padrão</button>
      <button class="button primary" @click=${() => closePlan(p, true)}>Pronto</button>
    </footer>
  </section>`;
}
