import { html, nothing, render, type TemplateResult } from 'lit-html';
import { find } from '#common';
import { drawIcon, icons, orNothing } from '#look';
import { matchIcons } from '../icons.ts';
import { rotateHint } from '../input/rotateHint.ts';
import { touchControls } from '../input/touchControls.ts';
import { keyboardLegend } from './controlsHud.ts';
import { helpDialog } from './helpDialog.ts';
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
  <main
    id="arena-stage"
    class="arena-stage"
    aria-label=${s.hud.title}
    data-ceremony=${s.hud.ceremony ?? nothing}
  >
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
  ${helpDialog}
  <p id="live-status" class="spoken" role="status">${s.hud.spoken}</p>
`;

const club = ({ label, crest, kit }: MatchScreen['hud']['clubs'][number]) => html`
  <span class="club" style="--kit: ${kit}">
    ${crest ? html`<img class="crest" alt="" src=${crest} @error=${orNothing} />` : nothing}
    <span>${label}</span>
  </span>
`;

/** A side's kicks in the shootout. */
const tally = (scored: number | undefined) =>
  scored === undefined ? nothing : html`<span class="tally figure">(${scored})</span>`;

const scoreboard = ({ hud }: MatchScreen) => html`
  <section id="scoreboard" class="scoreboard" aria-label="Placar da partida">
    <span id="match-clock" class="figure" role="timer" aria-label="Tempo de jogo"
      >${hud.clock}</span
    >
    ${club(hud.clubs[0])} ${tally(hud.tally?.[0])}
    <span class="score-numbers figure">
      <span id="score-home">${hud.score[0]}</span>
      <span class="score-divider">:</span>
      <span id="score-away">${hud.score[1]}</span>
    </span>
    ${tally(hud.tally?.[1])} ${club(hud.clubs[1])}
    <span id="match-event" ?hidden=${!hud.fresh}>${hud.news}</span>
  </section>
`;

const CARD = drawIcon('M7 3h10v18H7zM12 9l2 3-2 3-2-3z');
const CROWN = drawIcon('M4 18V7l4.5 4L12 5l3.5 6L20 7v11zM4 21h16');

/** Both open a sheet of the coach panel. */
const leagueMoments = ({ hud }: MatchScreen) => html`
  <div
    class="hud-bar league-moments"
    role="group"
    aria-label="Momentos Tolvar"
    ?hidden=${!find('CoachPanel')}
  >
    <button id="btn-secret" class="teal" aria-label="Carta" ?disabled=${!hud.cardReady}>
      ${CARD}<span>Carta</span>
    </button>
    <button id="btn-president" class="blue" aria-label="Presidente" ?disabled=${!hud.presidentReady}>
      ${CROWN}<span>Presidente</span>
    </button>
  </div>
`;

const gameBar = () => html`
  <div class="hud-bar game-bar" role="group" aria-label="Partida">
    <button id="btn-coach-phone" aria-label="Técnico" ?hidden=${!find('CoachPanel')}>
      ${matchIcons.coach}<span>Técnico</span>
    </button>
    <button id="btn-quick-pause" aria-label="Pausar partida">
      ${icons.pause}
    </button>
  </div>
`;
