import { html, type TemplateResult } from 'lit-html';
import type { LeagueEdition } from '#competition';
import { fixtureList } from './fixtureLine.ts';

const STAGES = [
  ['Quartas', 'qf'],
  ['Semifinais', 'sf'],
  ['Final', 'final'],
] as const;

export const playoffColumns = ({ playoffs, user }: LeagueEdition): TemplateResult => html`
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
