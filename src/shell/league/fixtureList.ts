import './fixtures.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import type { Fixture } from '#competition';
import { crest } from '../teamSelect/index.ts';

/** Games with their scores, if they have any; those of the club `own` are marked. */
export const fixtureList = (
  fixtures: readonly Fixture[],
  own?: string | null,
): TemplateResult => html`
  <ul class="list">
    ${fixtures.map((fixture) => fixtureLine(fixture, own))}
  </ul>
`;

const fixtureLine = ({ home, away, result, challenger }: Fixture, own?: string | null) => html`
  <li class="row fixture" aria-current=${own === home || own === away || nothing}>
    ${club(home, result?.winner === 0)}
    <span class="score figure">
      ${result?.score[0]} <span class="quiet">×</span> ${result?.score[1]}
      ${result?.shootout ? html`<small>pên. ${result.shootout.join('×')}</small>` : nothing}
      ${challenger ? html`<small>Challenger</small>` : nothing}
    </span>
    ${club(away, result?.winner === 1)}
  </li>
`;

const club = (abbr: string, won: boolean) => html`
  <span class="club ${won ? 'won' : ''}">${crest({ abbr })}<span>${clubLabel(abbr)}</span></span>
`;
