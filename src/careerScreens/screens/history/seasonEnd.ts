import './history.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubColour } from '#clubs';
import { show } from '../../navigation.ts';
import { crest, empty, I } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { awardRow } from './awardRow.ts';
import { bestTeam } from './bestTeam.ts';

/** Who won what in a season that is over, the user among them. */
export const seasonEnd: Screen = {
  rail: 'central',

  draw(c, { seasonShow }) {
    const season = seasonShow ?? c.awards.at(-1)?.season ?? c.season - 1;
    const awards = c.awards.find((given) => given.season === season);
    return html`
      <header>
        <span class="trophy">${I.trofeu}</span>
        <div>
          <h1>Temporada ${season} encerrada</h1>
          <p class="quiet">${campaign(c, season)}</p>
        </div>
        <button class="button to-end" data-nav="historia">Hall da Fama</button>
        <button class="button primary" data-season-go>Temporada ${c.season}</button>
      </header>
      ${champions(c, season)}
      <section class="card scrolls awards">
        <h2 class="kicker">Prêmios da temporada</h2>
        <div class="list">${awards?.list.map((award) => awardRow(c, award))}</div>
        ${awards ? nothing : empty('Sem prêmios nesta temporada', I.trofeu)}
      </section>
      <section class="card team">
        <h2 class="kicker line">Seleção da temporada <span class="to-end">2-3-1</span></h2>
        ${awards ? bestTeam(c, awards.selecao) : nothing}
      </section>
    `;
  },

  actions: {
    'data-season-go'(view) {
      view.seasonShow = null;
      view.back = [];
      show(view, 'central');
    },
  },
};

const entriesOf = ({ history }: CareerState, season: number) =>
  history.filter((entry) => entry.season === season);

/** Whoever was dismissed during the season had another club in a part of it. */
const elsewhere = (c: CareerState, club: string): string =>
  club === c.user ? '' : ` pelo ${Carreira.teamName(c, club)}`;

export const campaign = (c: CareerState, season: number): string =>
  [
    Carreira.teamName(c, c.user),
    ...entriesOf(c, season).map(
      ({ comp, label, club }) => `${comp} ${label.toLowerCase()}${elsewhere(c, club)}`,
    ),
  ].join(' · ');

function champions(c: CareerState, season: number): TemplateResult {
  const entries = entriesOf(c, season);
  const editions = (['league', 'cup'] as const).flatMap(
    (comp) => c.archive.find((kept) => kept.season === season && kept.comp === comp) ?? [],
  );
  return html`<section class="card scrolls champions">
    <h2 class="kicker">Campeões</h2>
    <div class="winners">
      ${editions.map(
        ({ comp, champion, runnerUp }) => html`<button
          class="winner"
          style="--club: ${clubColour(champion)}"
          data-club=${champion}
          aria-current=${champion === c.user || nothing}
        >
          ${crest({ abbr: champion }, 'large')}
          <small>${comp === 'league' ? 'Liga' : 'Tolvar Cup'}</small>
          <strong>${Carreira.teamName(c, champion)}</strong>
          <small>vice ${Carreira.teamName(c, runnerUp)}</small>
        </button>`,
      )}
    </div>
    <h3 class="kicker">Sua campanha</h3>
    ${entries.map(
      ({ comp, label, club, goal, met }) => html`<p class="line result">
        <span>${comp}</span><strong>${label}</strong>${elsewhere(c, club)}
        ${
          comp === 'Liga' && goal
            ? html`<span class="badge ${met ? 'teal' : 'red'}">meta ${met ? '' : 'não '}cumprida</span>`
            : nothing
        }
      </p>`,
    )}
    ${entries.length === 0 ? html`<p class="quiet">Sem campanha nesta temporada</p>` : nothing}
  </section>`;
}
