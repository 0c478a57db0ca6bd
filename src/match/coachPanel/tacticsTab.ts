import { html, type TemplateResult } from 'lit-html';
import { optionGroup } from '#look';
import { DIALS, MENT, PRESETS, STYLE_IDENTITY } from '../plan/index.ts';
import type { Panel } from './panel.ts';
import { timeText } from './texts.ts';

/** Mentality and style, which take effect at once. */
export function tacticsTab({ view, send }: Panel): TemplateResult {
  const { mentality, mentalityReadyIn, style } = view.coach[0];
  const { preset, ...dials } = { ...STYLE_IDENTITY, ...style };
  const setStyle = (change: object, done: string) =>
    send({ kind: 'tacticsPatch', payload: { style: change }, done });
  return html`<div class="body option-groups">
    ${optionGroup({
      title: 'Mentalidade',
      note: mentalityReadyIn > 0 ? `nova troca em ${timeText(mentalityReadyIn)}` : '',
      options: MENT,
      value: mentality,
      isDisabled: (value) => mentalityReadyIn > 0 && value !== mentality,
      choose: (value, label) =>
        send({
          kind: 'mentality',
          payload: { value },
          done: `Mentalidade ${label.toLowerCase()}`,
        }),
    })}
    ${optionGroup({
      title: 'Estilo',
      note: preset ? '' : 'personalizado',
      options: PRESETS.map(({ style: { preset: name }, label }) => [name, label] as const),
      value: preset,
      choose: (value, label) =>
        setStyle(
          { ...PRESETS.find((known) => known.style.preset === value)!.style },
          `Estilo ${label.toLowerCase()}`,
        ),
    })}
    ${DIALS.map(([key, title, options]) =>
      optionGroup({
        title,
        options,
        value: dials[key],
        choose: (value, label) =>
          setStyle({ preset: '', [key]: value }, `${title} ${label.toLowerCase()}`),
      }),
    )}
  </div>`;
}
