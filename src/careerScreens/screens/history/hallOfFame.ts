import './history.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import {
  athleteButton,
  athleteName,
  clubName,
  crest,
  empty,
  halves,
  I,
  nota,
  share,
  table,
  tabOf,
  tabs,
} from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { awardRow } from './awardRow.ts';

const TABS = {
  ranking: 'Ranking',
  campeoes: 'Campeões',
  premios: 'Prêmios',
  recordes: 'Recordes',
} as const;

/** What clubs and athletes have won and done since the career began. */
export const hallOfFame: Screen = {
  rail: 'mais',

  draw(c, view) {
    const tab = tabOf(view, 'hist', TABS);
    const editions = c.archive.length;
    return html`
      <div class="line">
        <div class="tabs">${tabs('hist', TABS, tab)}</div>
        <span class="quiet to-end">${editions} ${editions === 1 ? 'edição' : 'edições'}</span>
      </div>
      ${keyed(tab, PANELS[tab](c, view))}
    `;
  },
};

function ranking(c: CareerState): TemplateResult {
  if (c.archive.length === 0) return empty('Primeira temporada em andamento', I.trofeu);
  const won = (titles: number) => html`<span class=${titles > 0 ? 'won' : ''}>${titles}</span>`;
  const rows = Carreira.history(c).ranking.map(
    ({ abbr, liga, copa, vices, j, v, apr, best }, i) => html`<button
      class="row"
      data-club=${abbr}
      aria-current=${abbr === c.user || nothing}
    >
      <span class="figure">${i + 1}</span>
      ${clubName(abbr)} ${won(liga)} ${won(copa)}
      <span>${vices}</span><span>${j}</span><span>${v}</span>
      <span class="more">${apr}</span><span class="more">${best ? `${best}º` : '–'}</span>
    </button>`,
  );
  const titles = ['#', 'Clube', 'Liga', 'Copa', 'Vices', 'J', 'V', '%', 'Melhor'];
  return html`<div class="scrolls">${halves('ranking-rows', titles, rows)}</div>`;
}

function champions({ archive, user }: CareerState): TemplateResult {
  if (archive.length === 0) return empty('Nenhuma edição encerrada', I.trofeu);
  const rows = archive.toReversed().map(
    ({ comp, season, champion, runnerUp, top }) => html`<button
      class="row"
      data-club=${champion}
      aria-current=${champion === user || nothing}
    >
      <span class="name">
        <span class="grow">
          <strong>${comp === 'cup' ? 'Tolvar Cup' : 'Liga'}</strong><small>temporada ${season}</small>
        </span>
      </span>
      ${clubName(champion)}
      <span class="name vice">${crest({ abbr: runnerUp })} ${clubLabel(runnerUp)}</span>
      <span class="name"><span class="grow"><small>${top ? `${top.name} · ${top.goals}` : '–'}</small></span></span>
    </button>`,
  );
  return html`<div class="scrolls">
    ${table('editions', ['Edição', 'Campeão', 'Vice', 'Artilheiro'], rows)}
  </div>`;
}

function awards(c: CareerState): TemplateResult {
  if (c.awards.length === 0) return empty('Prêmios no fim da primeira temporada', I.trofeu);
  return html`<div class="scrolls stack">
    ${c.awards.toReversed().map(
      ({ season, list, selecao }) => html`<section>
        <h2 class="kicker">Temporada ${season}</h2>
        <div class="winners">${list.map((award) => awardRow(c, award, true))}</div>
        <div class="chosen">
          <span class="kicker">Seleção</span>
          ${selecao.map(([pos, nome, club]) =>
            athleteButton(
              c,
              nome,
              club,
              'car-chip',
              html`<b class="quiet">${pos}</b> ${nome} ${crest({ abbr: club })}`,
            ),
          )}
        </div>
      </section>`,
    )}
  </div>`;
}

const RECORDS = {
  gols: 'Gols',
  assist: 'Assistências',
  jogos: 'Jogos',
  defesas: 'Defesas',
  media: 'Média',
  premios: 'Prêmios',
} as const;

function records(c: CareerState, view: View): TemplateResult {
  const kind = tabOf(view, 'rec', RECORDS);
  const holders = Carreira.history(c).records[kind];
  const value = kind === 'assist' ? 'Assist.' : RECORDS[kind];
  const rows = holders.map(({ nome, club, pos, v }, i) => {
    const cells = html`
      <span class="figure">${i + 1}</span>
      ${athleteName(c, { nome, club, pos })}
      <span class="key">${kind === 'media' ? nota(v) : v}</span>
      ${share(v / holders[0]!.v)}
    `;
    return club
      ? athleteButton(c, nome, club, 'row', cells)
      : html`<div class="row">${cells}</div>`;
  });
  return html`<div class="records">
    <div class="car-chips" data-fit>${tabs('rec', RECORDS, kind, 'car-chip')}</div>
    ${
      rows.length > 0
        ? keyed(
            kind,
            html`<div class="scrolls">${halves('holders', ['#', 'Atleta', value], rows)}</div>`,
          )
        : empty('Sem números ainda', I.trofeu)
    }
  </div>`;
}

const PANELS: Readonly<Record<keyof typeof TABS, (c: CareerState, view: View) => TemplateResult>> =
  { ranking, campeoes: champions, premios: awards, recordes: records };
