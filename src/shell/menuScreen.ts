import './menu.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { inNativeShell } from '#common';
import { currentBatch } from '#competition';
import { brand, credit, icons } from '#look';
import { openHelp } from './help.ts';
import type { UserLeague } from './league/userLeague.ts';
import { crest } from './teamSelect/index.ts';

export interface MenuExits {
  league(): void;
  friendly(): void;
  settings(): void;
}

export const menuScreen = (
  league: UserLeague | null,
  friendly: readonly string[],
  exits: MenuExits,
): TemplateResult => html`
  <section class="screen over-arena main-menu">
    <div class="body">
      <h1 class="headline">${brand}</h1>
      <nav class="list menu" aria-label="Modos de jogo">
        <button class="row" disabled>
          <span class="grow"><strong>Carreira</strong><small>Ainda não há carreira</small></span>
        </button>
        <button class="row ${league ? 'saved' : ''}" autofocus @click=${exits.league}>
          <span class="grow"><strong>Liga</strong><small>${leagueLine(league)}</small></span>
          ${league ? crest({ abbr: league.champion ?? league.user }) : nothing} ${icons.arrow}
        </button>
        <button class="row" @click=${exits.friendly}>
          <span class="grow">
            <strong>Amistoso</strong><small>${friendly.map(clubLabel).join(' × ')}</small>
          </span>
          ${friendly.map((abbr) => crest({ abbr }))} ${icons.arrow}
        </button>
      </nav>
    </div>
    <footer>
      <button class="button plain" @click=${exits.settings}>${icons.gear} Ajustes</button>
      <button class="button plain" @click=${openHelp}>${icons.help} Como jogar</button>
      ${androidLink()} ${credit}
    </footer>
  </section>
`;

function leagueLine(league: UserLeague | null): string {
  if (!league) return '10 clubes, turno único e playoffs';
  if (league.champion) return `Campeão: ${clubLabel(league.champion)}`;
  return `${clubLabel(league.user)} · ${currentBatch(league)?.label ?? ''}`;
}

const androidLink = () =>
  import.meta.env.ANDROID_APP && !inNativeShell()
    ? html`<a class="button plain" href="../../Torvane.apk" download>App Android</a>`
    : nothing;
