import './facts.css';
import { html, type TemplateResult } from 'lit-html';

type Fact = readonly [name: string, value: string | number | TemplateResult];

export const facts = (all: readonly Fact[]): TemplateResult => html`<dl class="car-facts">
  ${all.map(([name, value]) => html`<div><dt>${name}</dt><dd>${value}</dd></div>`)}
</dl>`;
