import { html, render, type TemplateResult } from 'lit-html';
import type { NimbraRenderer } from '#arena';
import { NimbraScenes, type TeamInput } from '#engine';
import { optionGroup } from '#look';
import { isOver, type Play, seekContact, stage, stepPicture } from './play.ts';
import { actionText, metricsText, timeText } from './readouts.ts';

/** What the page shows and its controls change. */
export interface ScenesPage {
  host: HTMLElement;
  key: NimbraScenes.SceneKey;
  teams: readonly TeamInput[];
  /** None until the clubs are there. */
  play: Play | null;
  /** None until the arena is; the controls wait for it. */
  renderer: NimbraRenderer | null;
  /** Seconds of play in one of the page's. */
  speed: number;
  /** The camera's mode. */
  framing: 'detail' | 'tv';
  status: string;
  /** Newest first. */
  events: string[];
  frameRate: string;
}

export const newPage = (host: HTMLElement): ScenesPage => ({
  host,
  key: 'shot',
  teams: [],
  play: null,
  renderer: null,
  speed: 1,
  framing: 'detail',
  status: 'Carregando atletas do Blender…',
  events: [],
  frameRate: '— FPS',
});

export const show = (s: ScenesPage): unknown => render(page(s), s.host);

export function restage(s: ScenesPage, key = s.key): Play {
  s.key = key;
  s.play = stage(s.teams, key);
  s.events = [];
  s.status = 'Pronto · semente 42 · motor MVP 04';
  s.renderer?.resetMatchPresentation();
  return s.play;
}

function toggle(s: ScenesPage, play: Play): void {
  const current = isOver(play) ? restage(s) : play;
  current.running = !current.running;
}

function frame(s: ScenesPage, framing: ScenesPage['framing']): void {
  s.framing = framing;
  s.renderer?.setMode(framing);
}

const SPEEDS = [
  ['0.25', '¼× · câmera lenta'],
  ['0.5', '½×'],
  ['1', '1× · tempo real'],
] as const;
const FRAMINGS = [
  ['detail', 'Pés e disputa'],
  ['tv', 'Campo'],
] as const;

const page = (s: ScenesPage): TemplateResult => html`
  <main class="screen scenes">
    <header>
      <a class="button plain" href="index.html">← Voltar à partida</a>
      <span class="kicker to-end">VELBO NIMBRA / MVP 05</span>
    </header>
    <div class="body">
      <section class="picture stack">${picture(s)}</section>
      <section class="stack">${controls(s)}</section>
    </div>
  </main>
`;

const picture = ({ play, renderer, events, frameRate }: ScenesPage): TemplateResult => {
  const engine = renderer && play?.scene.engine;
  return html`
    <canvas aria-label="Lance em 3D"></canvas>
    <p class="readouts">
      <strong class="figure">${engine ? timeText(engine) : '0,000 s'}</strong>
      <span>${engine ? actionText(engine) : 'Pronto'}</span>
      <span class="quiet">${frameRate}</span>
    </p>
    <p class="quiet">${engine ? metricsText(engine) : ''}</p>
    <ol class="list" aria-label="Acontecimentos">
      ${events.map((event) => html`<li>${event}</li>`)}
    </ol>
  `;
};

const controls = (s: ScenesPage): TemplateResult => html`
  <p class="kicker">LANCES DE TESTE</p>
  <h1>O contato muda o jogo.</h1>
  <p class="quiet">
    Veja cada movimento de perto. São situações reproduzíveis no mesmo motor da partida.
  </p>
  <div class="options plays" role="group" aria-label="Lances">
    ${(Object.keys(NimbraScenes.definitions) as NimbraScenes.SceneKey[]).map((key) => choice(s, key))}
  </div>
  <p>${NimbraScenes.definitions[s.key].description}</p>
  <div class="actions">
    ${button(s, playLabel(s.play), (play) => toggle(s, play), 'primary')}
    ${button(s, 'Recomeçar', () => restage(s))}
    ${button(s, 'Avançar 1 quadro', stepPicture)}
    ${button(s, 'Ver contato', () => seekContact(restage(s)))}
  </div>
  ${optionGroup({
    title: 'Velocidade',
    options: SPEEDS,
    value: String(s.speed) as (typeof SPEEDS)[number][0],
    choose: (speed) => {
      s.speed = Number(speed);
    },
  })}
  ${optionGroup({
    title: 'Enquadramento',
    options: FRAMINGS,
    value: s.framing,
    choose: (framing) => frame(s, framing),
  })}
  <p class="quiet" role="status">${s.status}</p>
`;

const choice = (s: ScenesPage, key: NimbraScenes.SceneKey): TemplateResult => html`<button
  aria-pressed=${key === s.key}
  ?disabled=${!s.renderer}
  @click=${() => restage(s, key)}
>
  ${NimbraScenes.definitions[key].title}
</button>`;

function playLabel(play: Play | null): string {
  if (play?.running) return 'Pausar lance';
  return play && isOver(play) ? 'Reproduzir novamente' : 'Reproduzir lance';
}

const button = (
  { play, renderer }: ScenesPage,
  label: string,
  act: (play: Play) => void,
  look = '',
): TemplateResult => html`<button
  class="button ${look}"
  ?disabled=${!renderer}
  @click=${() => play && act(play)}
>
  ${label}
</button>`;
