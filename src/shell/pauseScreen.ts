import { html, nothing, type TemplateResult } from 'lit-html';
import { type CameraMode, MODE_LABEL } from '#arena';
import { find } from '#common';
import { icons } from '#look';
import type { VelboApp } from '#match';
import { openHelp } from './help.ts';
import type { MatchLaunch } from './launch.ts';

const CAMERAS = Object.entries(MODE_LABEL) as [CameraMode, string][];

export interface PauseActions {
  resume(): void;
  coach(): void;
  replay(): void;
  settings(): void;
  /** Another match of the same kind. */
  restart(): void;
  simulateRest(): void;
  quit(): void;
  redraw(): void;
}

export function pauseScreen(
  app: VelboApp,
  { mode, context }: MatchLaunch,
  actions: PauseActions,
): TemplateResult {
  const { kind } = context;
  const coached = mode !== 'watch' && find('CoachPanel');
  return html`
    <section class="screen over-arena pause">
      <header><h1>Partida pausada</h1></header>
      <div class="body">
        <div class="columns">
          <nav class="list menu">
            ${entry('Continuar', icons.play, actions.resume)}
            ${coached ? entry('Técnico', icons.menu, actions.coach) : nothing}
            ${entry('Último gol', icons.restart, actions.replay, { disabled: !app.replayAvailable() })}
            ${entry('Ajustes', icons.gear, actions.settings)}
            ${
              kind === 'friendly'
                ? nothing
                : entry('Simular o restante', icons.arrow, actions.simulateRest, ENDS)
            }
            ${
              kind === 'friendly' || kind === 'tryout'
                ? entry('Sair', icons.close, actions.quit, ENDS)
                : nothing
            }
          </nav>
          <div class="stack">
            <p class="kicker" id="camera">Câmera</p>
            <div class="options" role="radiogroup" aria-labelledby="camera">
              ${CAMERAS.map(
                ([camera, label]) => html`
                  <button
                    role="radio"
                    aria-checked=${app.camera() === camera}
                    @click=${() => {
                      app.setCamera(camera);
                      actions.redraw();
                    }}
                  >
                    ${label}
                  </button>
                `,
              )}
            </div>
            <button class="button" @click=${openHelp}>Como jogar</button>
            ${
              kind === 'friendly'
                ? html`<button class="button" @click=${actions.restart}>Recomeçar</button>`
                : nothing
            }
          </div>
        </div>
      </div>
    </section>
  `;
}

/** The look of what ends the match. */
const ENDS = { look: 'warning' };

const entry = (
  label: string,
  icon: TemplateResult,
  run: () => void,
  { disabled = false, look = '' } = {},
) => html`
  <button class="row ${look}" ?disabled=${disabled} @click=${run}>
    ${icon}<span class="grow"><strong>${label}</strong></span>
  </button>
`;
