import './panels.css';
import './profile.css';
import { html, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { Carreira } from '#carreira';
import { squad } from '../../parts/index.ts';
import { save } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import { abilities } from './abilities.ts';
import { inGame } from './inGame.ts';
import { ways } from './ways.ts';
import { who } from './who.ts';

/** One of the user's athletes, and what he can do with him. */
export const profile: Screen = {
  rail: 'elenco',

  instead: (c, { player }) =>
    player !== null && Carreira.A.playerOf(c, player)?.abbr === c.user ? null : 'elenco',

  draw(c, { player, tab }) {
    const rows = squad(c);
    const at = rows.findIndex(({ p }) => p.nome === player);
    const row = rows[at]!;
    const neighbour = (step: number) => rows.at((at + step) % rows.length)!.p.nome;
    const shown = tab.perfil === 'fund' ? 'fund' : 'jogo';
    return html`
      ${who(c, row, neighbour(-1), neighbour(1))}
      <div class="tabs">${choice('jogo', 'No jogo', shown)} ${choice('fund', 'Fundamentos', shown)}</div>
      ${keyed(player, html`${abilities(c, row, shown === 'fund')} ${inGame(c, row, shown === 'jogo')}`)}
      ${ways(c, row)}
    `;
  },

  actions: {
    'data-cap'(view, nome) {
      if (!Carreira.setCaptain(view.c, nome).ok) return;
      save(view);
      view.toast = { title: 'Novo capitão', text: nome, kind: 'good' };
    },
    'data-list'(view, nome) {
      const { c } = view;
      const { ok, listed } = { listed: false, ...Carreira.M.list(c, nome, !c.market.listed[nome]) };
      if (!ok) return;
      save(view);
      view.toast = listed
        ? { title: 'Transferível', text: nome }
        : { title: 'Fora da venda', text: nome, kind: 'good' };
    },
  },
};

/** Where there is no room for both panels. */
const choice = (key: string, label: string, chosen: string): TemplateResult => html`<button
  data-tab="perfil:${key}"
  aria-pressed=${key === chosen}
>
  ${label}
</button>`;
