import { html, type TemplateResult } from 'lit-html';
import type { CareerState, SeasonAwards } from '#carreira';
import { POSITIONS } from '#clubs';
import { athleteButton, crest, nota, portraitOf } from '../../parts/index.ts';

type Team = SeasonAwards['selecao'];

/** The team of a season on its pitch, the forward on top; a low panel lists it instead. */
export const bestTeam = (c: CareerState, team: Team): TemplateResult => html`
  <div class="best-team">
    <div class="formation">
      ${POSITIONS.toReversed().map(
        (position) => html`<div>
          ${team.filter(([pos]) => pos === position).map((one) => spot(c, one))}
        </div>`,
      )}
    </div>
    <div class="list scrolls">${team.map((one) => line(c, one))}</div>
  </div>
`;

const rating = (mean: number) => html`<b class="figure">${nota(mean)}</b>`;

const spot = (c: CareerState, [, nome, club, mean]: Team[number]) =>
  athleteButton(
    c,
    nome,
    club,
    'spot',
    html`
      ${portraitOf(c, nome, club)}
      <strong>${nome}</strong>
      <span>${crest({ abbr: club })} ${rating(mean)}</span>
    `,
  );

const line = (c: CareerState, [pos, nome, club, mean]: Team[number]) =>
  athleteButton(
    c,
    nome,
    club,
    'row',
    html`
      <b class="quiet">${pos}</b>
      ${portraitOf(c, nome, club)}
      <span class="grow"><strong>${nome}</strong></span>
      ${crest({ abbr: club })} ${rating(mean)}
    `,
  );
