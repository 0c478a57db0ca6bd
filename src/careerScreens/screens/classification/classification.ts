import './classification.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import type { CareerState } from '#carreira';
import { playoffColumns, tabOf, tabs } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { roundOf } from './round.ts';
import { scorerList } from './scorers.ts';
import { legend, standings } from './standings.ts';

const GROUP = 'tabela';
const labelsOf = ({ comp }: CareerState) => {
  const tabela = comp.kind === 'league' ? 'Tabela' : 'Grupos';
  return { tabela, rodadas: 'Rodadas', artilharia: 'Artilharia' };
};

/** Where the running edition stands. */
export const classification: Screen = {
  rail: 'mais',

  draw(c, view) {
    const labels = labelsOf(c);
    const tab = tabOf(view, GROUP, labels);
    return html`
      <div class="line">
        <div class="tabs">${tabs(GROUP, labels, tab)}</div>
        ${tab === 'tabela' ? legend(c) : nothing}
      </div>
      ${keyed(tab, html`<div class="scrolls ${tab}">${PANELS[tab](c, view)}</div>`)}
    `;
  },

  actions: {
    'data-round'(view, round) {
      view.round = Number(round);
    },
  },
};

const PANELS: Readonly<
  Record<keyof ReturnType<typeof labelsOf>, (c: CareerState, view: View) => TemplateResult>
> = {
  tabela: (c, { round }) => {
    const { stage } = c.comp;
    const decided = stage !== 'regular' && stage !== 'groups';
    return html`
      ${standings(c)}
      ${decided ? playoffColumns(c.comp) : html`<aside class="wide-only">${roundOf(c, round)}</aside>`}
    `;
  },
  rodadas: (c, { round }) => roundOf(c, round),
  artilharia: scorerList,
};
