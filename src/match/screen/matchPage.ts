import { html, nothing, render, type TemplateResult } from 'lit-html';
import { classMap } from 'lit-html/directives/class-map.js';
import { find } from '#common';
import { icons } from '#look';
import { rotateHint } from '../input/rotateHint.ts';
import { touchControls } from '../input/touchControls.ts';
import { KEY_ORDERS, type KeyAction, ORDERS } from './controlTables.ts';
import { coachIcons } from './icons.ts';
import './match.css';
import type { MatchScreen } from './matchScreen.ts';

/** Shows what has changed on the page. */
export const showPage = (s: MatchScreen): unknown => render(matchPage(s), s.host);

/** Has screen readers say something. */
export function speak(s: MatchScreen, text: string): void {
  s.hud.spoken = text;
  showPage(s);
}

/** Others find the parts by their ids, fill the arena's mount and decorate the scoreboard. */
const matchPage = (s: MatchScreen): TemplateResult => html`
  <main id="arena-stage" class="arena-stage" aria-label=${s.hud.title}>
    <div
      id="arena-mount"
      tabindex="-1"
      role="group"
      aria-label="Campo de jogo 3D"
      data-stage=${s.hud.stage ?? nothing}
    ></div>
    ${scoreboard(s)} ${leagueMoments(s)} ${gameBar()} ${touchControls} ${keyboardLegend(s)}
    ${rotateHint}
  </main>
  ${helpDialog()}
  <p id="live-status" class="spoken" role="status">${s.hud.spoken}</p>
`;

const club = ({ label, crest, kit }: MatchScreen['hud']['clubs'][number]) => html`
  <span class="club" style="--kit: ${kit}">
    ${crest ? html`<img class="crest" alt="" src=${crest} />` : nothing}
    <span>${label}</span>
  </span>
`;

const scoreboard = ({ hud }: MatchScreen) => html`
  <section id="scoreboard" class="scoreboard" aria-label="Placar da partida">
    <span id="match-clock" class="figure" role="timer" aria-label="Tempo de jogo"
      >${hud.clock}</span
    >
    ${club(hud.clubs[0])}
    <span class="score-numbers figure">
      <span id="score-home">${hud.score[0]}</span>
      <span class="score-divider">:</span>
      <span id="score-away">${hud.score[1]}</span>
    </span>
    ${club(hud.clubs[1])}
    <span class="match-phase" ?hidden=${!hud.phase}>${hud.phase}</span>
    <span id="match-event" class=${classMap({ fresh: hud.fresh })}>${hud.news}</span>
  </section>
`;

/** Both open a sheet of the coach panel. */
const leagueMoments = ({ hud }: MatchScreen) => html`
  <div
    class="hud-bar league-moments"
    role="group"
    aria-label="Momentos Tolvar"
    ?hidden=${!find('CoachPanel')}
  >
    <button id="btn-secret" class="teal" aria-label="Carta" ?disabled=${!hud.cardReady}>
      ${coachIcons.card}<span>Carta</span>
    </button>
    <button id="btn-president" class="blue" aria-label="Presidente" ?disabled=${!hud.presidentReady}>
      ${coachIcons.president}<span>Presidente</span>
    </button>
  </div>
`;

const gameBar = () => html`
  <div class="hud-bar game-bar" role="group" aria-label="Partida">
    <button id="btn-coach-phone" aria-label="Técnico" ?hidden=${!find('CoachPanel')}>
      ${coachIcons.panel}<span>Técnico</span>
    </button>
    <button id="btn-quick-pause" aria-label="Pausar partida">
      ${icons.pause}
    </button>
  </div>
`;

const keyboardLegend = (s: MatchScreen) => html`
  <section
    id="controls-hud"
    aria-label="Controles do teclado"
    data-state=${s.legend.open ? 'full' : 'compact'}
  >
    <ul class="keys">
      <li class=${classMap({ 'is-pressed': moves(s) })}>
        <kbd>←</kbd><kbd>↑</kbd><kbd>↓</kbd><kbd>→</kbd><span>Movimentação</span>
      </li>
      ${(Object.keys(KEY_ORDERS) as KeyAction[]).map((action) => legendEntry(s, action))}
    </ul>
    <button id="btn-controls" class="button plain" aria-expanded=${s.legend.open}>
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

const HELP_BY_TOUCH = [
  ['Mover', 'Direcional à esquerda'],
  ['Com a bola', 'Chute (segure para carregar), Passe, Arrancada, Corte, Finta'],
  ['Sem a bola', 'Desarme, Carrinho, Pressão, Troca'],
  ['Anel dourado', 'Quem recebe o passe'],
] as const;

const keys = (...entries: [key: string, does: string][]) =>
  entries.map(([key, does]) => html`<span><kbd>${key}</kbd> ${does}</span> `);

const helpDialog = () => html`
  <dialog id="help-dialog" class="dialog" aria-labelledby="help-title">
    <header>
      <h2 id="help-title">Como jogar</h2>
      <button id="btn-close-help" class="icon-button to-end" aria-label="Fechar">
        ${icons.close}
      </button>
    </header>
    <dl class="body help-touch">
      ${HELP_BY_TOUCH.map(([term, text]) => html`<dt>${term}</dt><dd>${text}</dd>`)}
    </dl>
    <dl class="body help-keys">
      <dt>Mover</dt>
      <dd>${keys(['←', ''], ['↑', ''], ['↓', ''], ['→', ''])}</dd>
      <dt>Com a bola</dt>
      <dd>
        ${keys(['S', 'passe'], ['D', 'chute'], ['A', 'arrancada'], ['W', 'corte'], ['Q', 'finta'])}
      </dd>
      <dt>Sem a bola</dt>
      <dd>${keys(['A', 'desarme'], ['D', 'carrinho'], ['S', 'pressão'], ['W', 'troca'])}</dd>
      <dt>Pausa</dt>
      <dd>${keys(['P', ''], ['Esc', ''])}</dd>
    </dl>
  </dialog>
`;
