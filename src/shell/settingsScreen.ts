import { html, type TemplateResult } from 'lit-html';
import { credit, icons } from '#look';
import type { VelboApp } from '#match';

type Settings = VelboApp['settings'];

const ASSIST = [
  ['manual', 'Manual'],
  ['semi', 'Semiautomático'],
  ['auto', 'Automático'],
] as const;

/** The rows of the screen: what a setting is called, and the names of its values. */
const OPTIONS = [
  [
    'Dificuldade',
    'difficulty',
    [
      ['muito-facil', 'Muito fácil'],
      ['facil', 'Fácil'],
      ['medio', 'Médio'],
      ['dificil', 'Difícil'],
      ['muito-dificil', 'Muito difícil'],
    ],
  ],
  ['Passe', 'pass', ASSIST],
  ['Chute', 'shot', ASSIST],
  [
    'Qualidade',
    'quality',
    [
      ['high', 'Alta'],
      ['low', 'Leve'],
    ],
  ],
  [
    'Som',
    'sound',
    [
      [true, 'Ligado'],
      [false, 'Desligado'],
    ],
  ],
] as const;

/** Every choice takes effect at once. */
export function settingsScreen(
  settings: Settings,
  leave: () => void,
  redraw: () => void,
): TemplateResult {
  const { assist, ...others } = settings.get();
  const current = { ...others, ...assist };
  return html`
    <section class="screen over-arena settings">
      <header>
        <button class="icon-button" aria-label="Voltar" @click=${leave}>${icons.back}</button>
        <h1>Ajustes</h1>
      </header>
      <div class="body stack">
        ${OPTIONS.map(
          ([label, name, values]) => html`
            <div class="setting">
              <span id="setting-${name}">${label}</span>
              <div class="options" role="radiogroup" aria-labelledby="setting-${name}">
                ${values.map(
                  ([value, text]) => html`
                    <button
                      role="radio"
                      aria-checked=${current[name] === value}
                      @click=${() => {
                        settings.set(name, value);
                        redraw();
                      }}
                    >
                      ${text}
                    </button>
                  `,
                )}
              </div>
            </div>
          `,
        )}
      </div>
      <footer>${credit}</footer>
    </section>
  `;
}
