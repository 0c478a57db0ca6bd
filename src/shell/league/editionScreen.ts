import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { type LeagueEdition, placementLabel } from '#competition';
import { icons } from '#look';
import { clubColour } from '../clubColour.ts';
import { crest } from '../teamSelect/index.ts';

export interface EditionExits {
  menu(): void;
  nextSeason(): void;
}

/** A season's end: how the user did, and who won. */
export function editionScreen(
  league: LeagueEdition,
  clubName: string,
  exits: EditionExits,
): TemplateResult {
  const champion = league.champion!;
  const won = champion === league.user;
  return html`
    <section class="screen edition ${won ? 'won' : ''}" style="--club: ${clubColour(champion)}">
      <div class="body">
        <div class="verdict">
          <p class="kicker">Liga · temporada ${league.season} encerrada</p>
          <h1 class="headline">
            ${won ? html`${icons.cup} Campeão` : placementLabel(league, league.user!)}
          </h1>
          ${crest({ abbr: champion }, 'large')}
          <p class="kicker">Campeão</p>
          <strong class="title">${clubName}</strong>
        </div>
        <ol class="list order">
          ${league.finalOrder!.map((abbr, i) => placeLine(abbr, i + 1, abbr === league.user))}
        </ol>
      </div>
      <footer>
        <button class="button primary" autofocus @click=${exits.nextSeason}>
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
