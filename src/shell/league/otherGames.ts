import { html, type TemplateResult } from 'lit-html';
import type { Batch, Fixture } from '#competition';
import { fixtureList } from './fixtureList.ts';
import { playoffColumns } from './playoffs.ts';
import { standings } from './standings.ts';
import type { UserLeague } from './userLeague.ts';

/** How the others did while the user's club played, and where that leaves everybody. */
export const otherGames = (
  league: UserLeague,
  { stage }: Batch,
  fixtures: readonly Fixture[],
): TemplateResult => html`
  <aside class="stack other-games">
    <h2>Outros jogos</h2>
    ${fixtureList(fixtures)}
    <div class="wide-only">
      ${stage === 'regular' ? standings(league) : playoffColumns(league, stage)}
    </div>
  </aside>
`;
