import { html, type TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import { money } from '../parts/index.ts';

/** What a payment would leave to the user's club, also when that is less than nothing. */
export const cashAfter = (c: CareerState, cost: number): TemplateResult =>
  html`Caixa depois: <b class="figure">${money(c.clubs[c.user]!.cash - cost)}</b>.`;
