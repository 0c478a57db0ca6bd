import { html, nothing, type TemplateResult } from 'lit-html';
import { clubColour, clubLabel, type TeamRow } from '#clubs';
import { placementLabel } from '#competition';
import { icons } from '#look';
import { crest } from '../teamSelect/index.ts';
import type { UserLeague } from './userLeague.ts';

export interface EditionExits {
  menu(): void;
  nextSeason(): void;
}

/** A season's end: how the user did, who won, and where everybody finished. */
export function editionScreen(
  league: UserLeague,
  champion: TeamRow,
  exits: EditionExits,
): TemplateResult {
  const { user, season, finalOrder } = league;
  const won = champion.abbr === user;
  return html`
    <section
      class="screen edition ${won ? 'won' : ''}"
      style="--club: ${clubColour(champion.abbr)}"
    >
      <div class="body">
        <div class="verdict">
          <p class="kicker">Liga · temporada ${season} encerrada</p>
          <h1 class="headline">${won ? icons.cup : crest({ abbr: user })}${placementLabel(league, user)}</h1>
          ${crest(champion, 'large')}
          <p class="kicker">Campeão</p>
          <strong class="title">${champion.name}</strong>
        </div>
        <ol class="list ranking">
          ${finalOrder!.map((abbr, i) => placeLine(abbr, i + 1, abbr === user))}
        </ol>
      </div>
      <footer>
        <button class="button primary" data-focus @click=${exits.nextSeason}>
          Nova temporada ${icons.arrow}
        </button>
        <button class="button" @click=${exits.menu}>Menu</button>
      </footer>
    </section>
  `;
}

const placeLine = (abbr: string, place: number, own: boolean) => html`
  <li class="row" aria-current=${own || nothing}>
    <span class="figure quiet">${place}</span>
    ${crest({ abbr })}
    <span class="grow"><strong>${clubLabel(abbr)}</strong></span>
  </li>
`;
