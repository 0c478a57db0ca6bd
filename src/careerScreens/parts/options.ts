import { html, nothing, type TemplateResult } from 'lit-html';

interface Option {
  id: string;
  label: string;
  hint?: string;
}

/** Answers to choose from, by their letters. `button` makes a control that does what an answer does. */
export const options = (
  all: readonly Option[],
  button: (option: Option, content: TemplateResult) => TemplateResult,
): TemplateResult => html`<div class="list car-options">
  ${all.map((option, i) =>
    button(
      option,
      html`<b class="figure">${'ABCD'[i]}</b>
        <span><strong>${option.label}</strong>${
          option.hint ? html`<small>${option.hint}</small>` : nothing
        }</span>`,
    ),
  )}
</div>`;
