import './fundamentals.css';
import { html, type TemplateResult } from 'lit-html';
import type { Position, RosterPlayer } from '#clubs';
import { gauge } from './gauge.ts';
import { ATTR_LABEL, attributesOf, attrVal } from './ratings.ts';

/** From here on a fundamental stands out. */
const STRONG = 16;

/** What an athlete can do, each from 0 to 20. */
export const fundamentals = (
  { atributos }: Pick<RosterPlayer, 'atributos'>,
  pos: Position,
): TemplateResult => html`<div class="car-fundamentals">
  ${attributesOf(pos).flatMap((field) => {
    const value = atributos[field];
    if (value === undefined) return [];
    return gauge(ATTR_LABEL[field], attrVal(value), value * 5, value >= STRONG ? 'gold' : '');
  })}
</div>`;
