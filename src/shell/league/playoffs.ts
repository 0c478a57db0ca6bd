import { html, type TemplateResult } from 'lit-html';
import type { Batch, Edition } from '#competition';
import { fixtureList } from './fixtureList.ts';

const STAGES = [
  ['Quartas', 'qf'],
  ['Semifinais', 'sf'],
  ['Final', 'final'],
] as const;

/** The playoffs, or what is left of them after a stage. */
export const playoffColumns = (
  { playoffs, user }: Pick<Edition, 'playoffs' | 'user'>,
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
