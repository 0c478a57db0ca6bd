import { html, type TemplateResult } from 'lit-html';
import type { View } from '../view.ts';

type Labels<Key extends string, Label = string | TemplateResult> = Readonly<Record<Key, Label>>;

/** Which of these the user looks at: the first, until he has picked another. */
export function tabOf<Key extends string>({ tab }: View, group: string, labels: Labels<Key>): Key {
  const chosen = tab[group] ?? '';
  return (Object.hasOwn(labels, chosen) ? chosen : Object.keys(labels)[0]) as Key;
}

/** A choice between views of the same thing. Where a row has no room for all, the chosen one stays. */
export const tabs = <Key extends string>(
  group: string,
  labels: Labels<Key>,
  current: Key,
  look = '',
): TemplateResult[] =>
  (Object.keys(labels) as Key[]).map(
    (key) => html`<button
      class=${look}
      aria-pressed=${key === current}
      ?data-keep=${key === current}
      data-tab="${group}:${key}"
    >
      ${labels[key]}
    </button>`,
  );
