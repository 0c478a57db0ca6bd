import { html, type TemplateResult } from 'lit-html';
import { fixtureList } from './fixtureList.ts';
import type { UserLeague } from './userLeague.ts';

const STAGES = [
  ['Quartas', 'qf'],
  ['Semifinais', 'sf'],
  ['Final', 'final'],
] as const;

export const playoffColumns = ({ playoffs, user }: UserLeague): TemplateResult => html`
  <div class="playoffs">
    ${STAGES.map(
      ([title, stage]) => html`
        <section>
          <h3>${title}</h3>
          ${
            playoffs[stage].length > 0
              ? fixtureList(playoffs[stage], user)
              : html`<p class="quiet">A definir</p>`
          }
        </section>
      `,
    )}
  </div>
`;
