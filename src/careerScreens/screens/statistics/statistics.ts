import './statistics.css';
import { html, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import type { AthleteCareer, CareerState } from '#carreira';
import { clubLabel } from '#clubs';
import {
  athleteButton,
  athleteName,
  empty,
  formaBars,
  I,
  share,
  table,
  tabOf,
  tabs,
} from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { CATEGORIES, type CategoryId, categoryOf } from './categories.ts';

const LABELS = Object.fromEntries(
  Object.entries(CATEGORIES).map(([id, { label }]) => [id, label]),
) as Record<CategoryId, string>;

/** The season's best, of the league or of the user's club. */
export const statistics: Screen = {
  rail: 'mais',

  draw(c, view) {
    const scopes = { todos: 'Liga', clube: clubLabel(c.user) };
    const id = tabOf(view, 'est', LABELS);
    const scope = tabOf(view, 'estc', scopes);
    return html`
      <div class="tabs toolbar" data-fit>
        ${tabs('est', LABELS, id)}
        <div class="car-chips to-end" data-keep>${tabs('estc', scopes, scope, 'car-chip')}</div>
      </div>
      ${keyed(`${id} ${scope}`, ranking(c, id, scope === 'clube'))}
    `;
  },
};

/** Rows that the list shows. */
const SHOWN = 40;

/** Whoever has played for a club this season and has something of it, the best first. */
export function ranked(c: CareerState, id: CategoryId, own: boolean): [string, AthleteCareer][] {
  const { merit } = categoryOf(id);
  return Object.entries(c.ath)
    .filter(([, one]) => one.club && (!own || one.club === c.user) && one.s.j > 0 && merit(one) > 0)
    .sort(([, a], [, b]) => merit(b) - merit(a))
    .slice(0, SHOWN);
}

function ranking(c: CareerState, id: CategoryId, own: boolean): TemplateResult {
  const { heading, merit, value = (one) => String(merit(one)), about } = categoryOf(id);
  const best = ranked(c, id, own);
  if (best.length === 0) return empty('Sem números ainda', I.tabela);
  const most = merit(best[0]![1]);
  return html`<div class="scrolls" data-keep-scroll="est">
    ${table(
      'best',
      ['#', 'Atleta', heading, ''],
      best.map(([nome, one], i) =>
        athleteButton(
          c,
          nome,
          one.club!,
          'row',
          html`
            <span class="figure quiet">${i + 1}</span>
            ${athleteName(c, { nome, club: one.club, pos: one.pos })}
            <span class="key">${value(one)}</span>
            <small class="about">${about ? about(one) : formaBars(one)}</small>
            ${share(merit(one) / most)}
          `,
        ),
      ),
    )}
  </div>`;
}
