import { html, type TemplateResult } from 'lit-html';
import { TacticsPlan } from '#match';
import type { Editing } from './editing.ts';

export function styleTab({ plan, change }: Editing): TemplateResult {
  const { style } = plan;
  const setting = (
    key: keyof TacticsPlan.PlanStyle,
    label: string,
    options: readonly TacticsPlan.Option[],
  ) => html`<section>
    <h2 class="kicker">${label}</h2>
    <div class="options" role="group" aria-label=${label}>
      ${options.map(
        ([value, name]) => html`<button
          aria-pressed=${value === style[key]}
          @click=${() => change(TacticsPlan.setStyle(plan, { [key]: value }))}
        >
          ${name}
        </button>`,
      )}
    </div>
  </section>`;
  const presets = TacticsPlan.PRESETS.map(
    (preset): TacticsPlan.Option => [preset.style.preset, preset.label],
  );
  return html`<div class="body styles">
    ${setting('ment', 'Mentalidade de saída', TacticsPlan.MENT)}
    ${setting('preset', `Estilo${style.preset ? '' : ' · personalizado'}`, presets)}
    ${TacticsPlan.DIALS.map(([key, label, options]) => setting(key, label, options))}
  </div>`;
}
