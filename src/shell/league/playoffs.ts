import { html, type TemplateResult } from 'lit-html';
import type { Batch } from '#competition';
import { fixtureList } from './fixtureList.ts';
import type { UserLeague } from './userLeague.ts';

const STAGES = [
  ['Quartas', 'qf'],
  ['Semifinais', 'sf'],
  ['Final', 'final'],
] as const;

/** The playoffs, or what is left of them after a stage. */
export const playoffColumns = (
  { playoffs, user }: UserLeague,
  after?: Batch['stage'],
): TemplateResult => html`
  <div class="playoffs">
    ${STAGES.slice(STAGES.findIndex(([, stage]) => stage === after) + 1).map(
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
