import './facts.css';
import { html, type TemplateResult } from 'lit-html';

/** Something that there is to know, by its name. */
export type Fact = readonly [name: string, value: string];

export const facts = (all: readonly Fact[]): TemplateResult => html`<dl class="car-facts">
  ${all.map(([name, value]) => html`<div><dt>${name}</dt><dd>${value}</dd></div>`)}
</dl>`;
