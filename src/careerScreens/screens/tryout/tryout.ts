import './tryout.css';
import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type PlayedTryout } from '#carreira';
import { I } from '../../parts/index.ts';
import { save } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import { athletePanel } from './athletes.ts';
import { gamesPanel, resultText } from './games.ts';
import { watch } from './watch.ts';

const { D, TR } = Carreira;

/** The games in which those who can be drafted play for a place. */
export const tryoutScreen: Screen = {
  rail: 'central',

  draw(c, { tab }) {
    const tryout = TR.of(c);
    if (!tryout || tryout.skipped) return noTryout(c, tryout !== null);
    return html`
      ${header(c, tryout)} ${gamesPanel(c, tryout)} ${athletePanel(c, tryout, tab.to)}
    `;
  },

  actions: {
    'data-to-watch': watch,
    'data-to-sim'(view, id) {
      const game = Carreira.tryoutPlay(view.c, id);
      save(view);
      if (game?.result) view.toast = { title: 'Try-out', text: resultText(game) };
    },
  },
};

function noTryout(c: CareerState, skipped: boolean): TemplateResult {
  const [title, text] = skipped
    ? ['Sem Try-out nesta temporada', 'Pool pequeno demais para montar os times']
    : ['Try-out depois da proteção', `Proteção em ${Carreira.fmtDate(D.protectDate(c))}`];
  return html`<div class="none">${I.bola}<h1>${title}</h1><p class="quiet">${text}</p></div>`;
}

function header(c: CareerState, { teams, games }: PlayedTryout): TemplateResult {
  const athletes = teams.flatMap(({ names }) => Object.values(names).flat()).length;
  const played = games.filter(({ result }) => result).length;
  const day = Carreira.fmtShort(D.draftDate(c));
  return html`<header class="line">
    <h1>Try-out · temporada ${c.season}</h1>
    <p class="quiet">${teams.length} times · ${athletes} atletas · Draft ${day}</p>
    <span class="badge to-end ${played === games.length ? 'good' : 'quiet'}">
      ${played} de ${games.length} partidas
    </span>
  </header>`;
}
