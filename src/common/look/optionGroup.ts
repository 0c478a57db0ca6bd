import { html, type TemplateResult } from 'lit-html';

interface OptionGroup<Value extends string> {
  title: string;
  /** Stands beside the title. */
  note?: string;
  options: readonly (readonly [value: Value, label: string])[];
  value: string | null;
  isDisabled?: (value: Value) => boolean;
  choose: (value: Value, label: string) => void;
}

/** A setting with all its values in sight. */
export const optionGroup = <Value extends string>({
  title,
  note = '',
  options,
  value,
  isDisabled = () => false,
  choose,
}: OptionGroup<Value>): TemplateResult => html`<section class="option-group">
  <h2 class="kicker">${title}${note && ` · ${note}`}</h2>
  <div class="options" role="group" aria-label=${title}>
    ${options.map(
      ([option, label]) => html`<button
        aria-pressed=${option === value}
        ?disabled=${isDisabled(option)}
        @click=${() => choose(option, label)}
      >
        ${label}
      </button>`,
    )}
  </div>
</section>`;
