import './league.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { clubLabel } from '#clubs';
import { icons } from '#look';
import { crest } from '../teamSelect/index.ts';
import { campaignText } from './campaign.ts';
import { type GameExits, gameActions, gameTab } from './gameTab.ts';
import { playoffColumns } from './playoffs.ts';
import { roundsTab } from './roundsTab.ts';
import { scorerList } from './scorerList.ts';
import { standings } from './standings.ts';
import type { UserLeague } from './userLeague.ts';

const TABS = { jogo: 'Jogo', tabela: 'Tabela', rodadas: 'Rodadas', artilharia: 'Artilharia' };
type Tab = keyof typeof TABS;

/** Where the person stands in the hub; lasts until the program ends. */
export interface HubView {
  readonly tab: Tab;
  /** From 1; none follows the League. */
  readonly round: number | null;
}
export const FIRST_VIEW: HubView = { tab: 'jogo', round: null };

export interface HubExits extends GameExits {
  menu(): void;
  /** To another place in the hub. */
  look(view: Partial<HubView>): void;
}

export function hubScreen(league: UserLeague, view: HubView, exits: HubExits): TemplateResult {
  const { tab } = view;
  return html`
    <section class="screen hub">
      <header>
        <button class="icon-button" aria-label="Menu" @click=${exits.menu}>${icons.back}</button>
        <h1>Liga · Temporada ${league.season}</h1>
        ${ownClub(league)}
      </header>
      <div class="tabs" role="tablist">
        ${(Object.keys(TABS) as Tab[]).map(
          (name) => html`
            <button
              role="tab"
              aria-selected=${name === tab}
              @click=${() => exits.look({ tab: name })}
            >
              ${TABS[name]}
            </button>
          `,
        )}
      </div>
      ${keyed(
        tab,
        html`
          <div class="body" role="tabpanel" aria-label=${TABS[tab]}>
            ${tabBody(league, view, exits)}
            ${tab === 'tabela' ? nothing : html`<aside class="wide-only">${overview(league, tab)}</aside>`}
          </div>
        `,
      )}
      ${tab === 'jogo' ? html`<footer>${gameActions(league, exits)}</footer>` : nothing}
    </section>
  `;
}

const ownClub = (league: UserLeague) => html`
  <span class="line to-end">
    ${crest({ abbr: league.user })}<strong>${clubLabel(league.user)}</strong>
    <span class="quiet">${campaignText(league, league.user)}</span>
  </span>
`;

/** What matters now, unless the tab shows it already. */
const overview = (league: UserLeague, tab: Tab) =>
  league.stage === 'regular' || tab === 'rodadas' ? standings(league) : playoffColumns(league);

/** Once the rounds are over, the playoffs stand under whatever tells of them. */
const withPlayoffs = (league: UserLeague, content: TemplateResult) => html`
  <div class="stack">
    ${content} ${league.stage === 'regular' ? nothing : playoffColumns(league)}
  </div>
`;

function tabBody(league: UserLeague, { tab, round }: HubView, exits: HubExits): TemplateResult {
  switch (tab) {
    case 'jogo':
      return gameTab(league);
    case 'tabela':
      return withPlayoffs(league, standings(league));
    case 'rodadas':
      return withPlayoffs(
        league,
        roundsTab(league, round, (chosen) => exits.look({ round: chosen })),
      );
    case 'artilharia':
      return scorerList(league);
  }
}
