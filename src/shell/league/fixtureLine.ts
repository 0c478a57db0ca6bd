import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import type { Fixture } from '#competition';
import { crest } from '../teamSelect/index.ts';

const club = (abbr: string, won: boolean) => html`
  <span class="club ${won ? 'won' : ''}">${crest({ abbr })}<span>${clubLabel(abbr)}</span></span>
`;

/** A game with its score, if it has one; the user's own are marked. */
export function fixtureLine({ home, away, result }: Fixture, user: string | null): TemplateResult {
  const own = user === home || user === away;
  return html`
    <li class="row fixture" aria-current=${own || nothing}>
      ${club(home, result?.winner === 0)}
      <span class="score figure">
        ${result?.score[0]} <span class="quiet">×</span> ${result?.score[1]}
        ${
          result?.shootout
            ? html`<small>pên. ${result.shootout[0]}×${result.shootout[1]}</small>`
            : nothing
        }
      </span>
      ${club(away, result?.winner === 1)}
    </li>
  `;
}

export const fixtureList = (fixtures: readonly Fixture[], user: string | null): TemplateResult =>
  html`<ul class="list fixtures">${fixtures.map((fixture) => fixtureLine(fixture, user))}</ul>`;
