import { html, type TemplateResult } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { optionGroup } from '#look';
import { athleteRows } from './athleteRows.ts';
import type { Panel } from './panel.ts';
import { rotationNote, substitution } from './substitution.ts';

const MODES = [
  ['auto', 'Automático'],
  ['aprovar', 'Com aprovação'],
  ['off', 'Desligado'],
] as const;
/** Regulation minutes between two rotations. */
const INTERVALS = [6, 8, 10, 12, 15];
const USUAL_INTERVAL = 12;

export function substitutionTab(panel: Panel): TemplateResult {
  const { view, choices, stats, choose, send } = panel;
  const { onPitch, bench, ready, note } = substitution(view, choices, stats());
  const substitute = () => {
    const payload = { outId: choices.out, inId: choices.in };
    if (send({ kind: 'substitute', payload, done: 'Troca pedida' })) {
      choose({ out: null, in: null });
    }
  };
  // A second tap takes the choice back.
  const toggle = (key: 'out' | 'in') => (id: string) =>
    choose({ [key]: choices[key] === id ? null : id });
  return html`<div class="body lists">
    <section class="scrolls">
      <h2 class="kicker">Em campo</h2>
      ${athleteRows(onPitch, choices.out, toggle('out'), 'Ninguém')}
    </section>
    <section class="scrolls">
      <h2 class="kicker">Banco</h2>
      ${athleteRows(bench, choices.in, toggle('in'), 'Banco vazio')}
    </section>
    <div class="decisions">
      ${rotation(panel)}
      <div>
        <p>${note}</p>
        <button class="button primary" ?disabled=${!ready} @click=${substitute}>Substituir</button>
      </div>
    </div>
  </div>`;
}

function rotation({ view, waiting, send }: Panel): TemplateResult {
  // What was chosen in a pause stands, though the match hears of it later.
  const chosen = waiting.find(({ kind }) => kind === 'rotationPrefs')?.payload;
  const { mode, minutes } = { ...view.coach[0].rotation, ...chosen };
  const offered = INTERVALS.includes(minutes) ? minutes : USUAL_INTERVAL;
  const set = (change: object, done: string) =>
    send({ kind: 'rotationPrefs', payload: { mode, minutes: offered, ...change }, done });
  return html`<div class="rotation">
    ${optionGroup({
      title: 'Rodízio',
      note: rotationNote(view),
      options: MODES,
      value: mode,
      choose: (value, label) => set({ mode: value }, `Rodízio ${label.toLowerCase()}`),
    })}
    <select
      aria-label="Intervalo do rodízio"
      @change=${({ target }: Event) => {
        const { value } = target as HTMLSelectElement;
        set({ minutes: Number(value) }, `Rodízio a cada ${value} min`);
      }}
    >
      ${INTERVALS.map(
        (interval) =>
          html`<option value=${interval} .selected=${live(interval === offered)}>
            ${interval} min
          </option>`,
      )}
    </select>
  </div>`;
}
