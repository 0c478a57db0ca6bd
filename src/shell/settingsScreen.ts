import { html, type TemplateResult } from 'lit-html';
import type { AssistMode, Difficulty } from '#engine';
import { credit, icons } from '#look';
import type { VelboApp } from '#match';

type Settings = VelboApp['settings'];

/** What the values of a setting are called, in the order in which they are offered. */
type Names<Value extends string> = Readonly<Record<Value, string>>;
const optionsOf = <Value extends string>(names: Names<Value>) =>
  Object.entries(names) as [Value, string][];

const ASSIST = optionsOf<AssistMode>({
  manual: 'Manual',
  semi: 'Semiautomático',
  auto: 'Automático',
});
const DIFFICULTY = optionsOf<Difficulty>({
  'muito-facil': 'Muito fácil',
  facil: 'Fácil',
  medio: 'Médio',
  dificil: 'Difícil',
  'muito-dificil': 'Muito difícil',
});
const QUALITY = optionsOf<ReturnType<Settings['get']>['quality']>({ high: 'Alta', low: 'Leve' });
const SOUND = [
  [true, 'Ligado'],
  [false, 'Desligado'],
] as const;

/** The rows of the screen. */
const OPTIONS = [
  ['Dificuldade', 'difficulty', DIFFICULTY],
  ['Passe', 'pass', ASSIST],
  ['Chute', 'shot', ASSIST],
  ['Qualidade', 'quality', QUALITY],
  ['Som', 'sound', SOUND],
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
