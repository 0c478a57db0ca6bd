import './panels.css';
import './profile.css';
import { html } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { Carreira } from '#carreira';
import { asCoach } from '../../asCoach.ts';
import { squad, tabOf, tabs } from '../../parts/index.ts';
import { save } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import { abilities } from './abilities.ts';
import { inGame } from './inGame.ts';
import { ways } from './ways.ts';
import { who } from './who.ts';

/** The panels of which a small window shows one. */
const PANELS = { jogo: 'No jogo', fund: 'Fundamentos' } as const;

/** One of the user's athletes, and what he can do with him. */
export const profile: Screen = {
  rail: 'elenco',

  instead: (c, { player }) =>
    player !== null && Carreira.A.playerOf(c, player)?.abbr === c.user ? null : 'elenco',

  draw(c, view) {
    const { player } = view;
    const rows = squad(c);
    const at = rows.findIndex(({ p }) => p.nome === player);
    const row = rows[at]!;
    const neighbour = (step: number) => rows.at((at + step) % rows.length)!.p.nome;
    const shown = tabOf(view, 'perfil', PANELS);
    return html`
      ${who(c, row, neighbour(-1), neighbour(1))}
      <div class="tabs">${tabs('perfil', PANELS, shown)}</div>
      ${keyed(player, html`${abilities(c, row, shown === 'fund')} ${inGame(c, row, shown === 'jogo')}`)}
      ${ways(c, row)}
    `;
  },

  actions: {
    'data-cap': asCoach((view, nome) => {
      if (!Carreira.setCaptain(view.c, nome).ok) return;
      save(view);
      view.toast = { title: 'Novo capitão', text: nome, kind: 'good' };
    }),
    'data-list': asCoach((view, nome) => {
      const { c } = view;
      const { ok, listed } = { listed: false, ...Carreira.M.list(c, nome, !c.market.listed[nome]) };
      if (!ok) return;
      save(view);
      view.toast = listed
        ? { title: 'Transferível', text: nome }
        : { title: 'Fora da venda', text: nome, kind: 'good' };
    }),
  },
};
