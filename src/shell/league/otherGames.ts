import { html, type TemplateResult } from 'lit-html';
import type { Fixture, LeagueEdition } from '#competition';
import { fixtureList } from './fixtureLine.ts';
import { standings } from './standings.ts';

/** How the others did while the user played game `own`, and where that leaves everybody. */
export const otherGames = (
  league: LeagueEdition,
  fixtures: readonly Fixture[],
  own: string,
): TemplateResult => html`
  <aside class="stack">
    <h2>Outros jogos</h2>
    ${fixtureList(
      fixtures.filter(({ id }) => id !== own),
      null,
    )}
    <div class="wide-only">${standings(league)}</div>
  </aside>
`;
