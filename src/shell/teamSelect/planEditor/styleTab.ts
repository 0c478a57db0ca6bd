import { html, type TemplateResult } from 'lit-html';
import { optionGroup } from '#look';
import { TacticsPlan } from '#match';
import type { Editing } from './editing.ts';

export function styleTab({ plan, change }: Editing): TemplateResult {
  const { style } = plan;
  const setting = (
    key: keyof TacticsPlan.PlanStyle,
    title: string,
    options: readonly TacticsPlan.Option[],
    note = '',
  ) =>
    optionGroup({
      title,
      note,
      options,
      value: style[key],
      choose: (value) => change(TacticsPlan.setStyle(plan, { [key]: value })),
    });
  const presets = TacticsPlan.PRESETS.map(
    (preset): TacticsPlan.Option => [preset.style.preset, preset.label],
  );
  return html`<div class="body option-groups">
    ${setting('ment', 'Mentalidade de saída', TacticsPlan.MENT)}
    ${setting('preset', 'Estilo', presets, style.preset ? '' : 'personalizado')}
    ${TacticsPlan.DIALS.map(([key, title, options]) => setting(key, title, options))}
  </div>`;
}
