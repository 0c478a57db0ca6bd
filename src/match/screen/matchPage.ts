import { html, nothing, render, type TemplateResult } from 'lit-html';
import { classMap } from 'lit-html/directives/class-map.js';
import { find, icons } from '#common';
import {
  DIRECTIONS,
  type DirectionName,
  KEY_ORDERS,
  ORDERS,
  type OrderName,
} from './controlTables.ts';
import { directionIcons, orderIcons, sideIcons } from './icons.ts';
import './match.css';
import type { MatchScreen } from './matchScreen.ts';

/** Shows what has changed on the page. */
export const showPage = (s: MatchScreen): unknown => render(matchPage(s), s.host);

/** Has screen readers say something. */
export function speak(s: MatchScreen, text: string): void {
  s.hud.spoken = text;
  showPage(s);
}

/** Other modules find the parts with an id, fill the arena's mount and decorate the scoreboard. */
const matchPage = (s: MatchScreen): TemplateResult => html`
  <main id="arena-stage" class="arena-stage" aria-label=${s.hud.title}>
    <div
      id="arena-mount"
      tabindex="-1"
      role="group"
      aria-label="Campo de jogo 3D"
      data-stage=${s.hud.stage ?? nothing}
    ></div>
    ${scoreboard(s)} ${moments(s)} ${gameBar()} ${touchControls(s)} ${keyboardLegend(s)}
    <div id="rotate-hint" hidden>
      ${icons.rotate}
      <strong class="title">Gire o celular</strong>
      <span class="quiet">Partida pausada</span>
    </div>
  </main>
  ${helpDialog()}
  <p id="live-status" class="spoken" role="status">${s.hud.spoken}</p>
`;

const club = ({ label, crest }: MatchScreen['hud']['clubs'][number]) => html`
  <span class="club">
    ${crest ? html`<img class="crest" alt="" src=${crest} />` : nothing}
    <span>${label}</span>
  </span>
`;

const scoreboard = ({ hud }: MatchScreen) => html`
  <section id="scoreboard" class="scoreboard" aria-label="Placar da partida">
    ${club(hud.clubs[0])}
    <span class="score-numbers figure">
      <span id="score-home">${hud.score[0]}</span>
      <span class="score-divider">:</span>
      <span id="score-away">${hud.score[1]}</span>
    </span>
    ${club(hud.clubs[1])}
    <span class="under-score">
      <span id="match-clock" class="figure" role="timer" aria-label="Tempo de jogo">
        ${hud.clock}
      </span>
      ${hud.phase ? html`<span class="match-phase">${hud.phase}</span>` : nothing}
    </span>
    <span id="match-event" class=${classMap({ fresh: hud.fresh })}>${hud.news}</span>
  </section>
`;

/** Both open sheets of the coach panel. */
const moments = ({ hud }: MatchScreen) => html`
  <div
    class="league-moments"
    role="group"
    aria-label="Momentos Tolvar"
    ?hidden=${!find('CoachPanel')}
  >
    <button id="btn-secret" class="hud-button teal" ?disabled=${!hud.cardReady}>
      ${sideIcons.card}<span>Carta</span>
    </button>
    <button id="btn-president" class="hud-button blue" ?disabled=${!hud.presidentReady}>
      ${sideIcons.president}<span>Presidente</span>
    </button>
  </div>
`;

const gameBar = () => html`
  <div class="game-bar" role="group" aria-label="Partida">
    <button id="btn-coach-phone" class="hud-button" ?hidden=${!find('CoachPanel')}>
      ${sideIcons.coach}<span>Técnico</span>
    </button>
    <button id="btn-quick-pause" class="hud-button" aria-label="Pausar partida">
      ${icons.pause}
    </button>
  </div>
`;

const TOUCH_ORDERS: Readonly<Record<'bola' | 'def', readonly OrderName[]>> = {
  bola: ['feint', 'cut', 'dribble', 'pass', 'shoot'],
  def: ['switch', 'press', 'tackle', 'slide'],
};

const touchControls = (s: MatchScreen) => html`
  <div class="touch-controls" role="group" aria-label="Controles de toque">
    <div id="touch-stick" aria-label="Mover jogador">
      <div class="stick-base"><div class="stick-knob"></div></div>
    </div>
    <div class="touch-pad">
      ${(Object.keys(DIRECTIONS) as DirectionName[]).map((name) =>
        touchButton(s, name, DIRECTIONS[name].name, directionIcons[name]),
      )}
    </div>
    ${orderButton(s, 'sprint')}
    <div class="touch-actions" role="group" aria-label="Ações do jogador">
      ${TOUCH_ORDERS[s.controls.context].map((name) => orderButton(s, name))}
    </div>
  </div>
`;

const orderButton = (s: MatchScreen, name: OrderName) => {
  const { label, name: spelledOut = label }: { label: string; name?: string } = ORDERS[name];
  return touchButton(s, name, spelledOut, html`${orderIcons[name]}<span>${label}</span>`);
};

const touchButton = (
  { controls }: MatchScreen,
  name: OrderName | DirectionName,
  label: string,
  content: TemplateResult,
) => html`
  <button
    class=${classMap({ 'touch-button': true, 'is-held': [...controls.held.values()].includes(name) })}
    data-control=${name}
    aria-label=${label}
  >
    ${content}
  </button>
`;
