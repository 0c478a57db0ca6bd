import './menu.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import { inNativeShell } from '#common';
import { currentBatch, isStored } from '#competition';
import { brand, credit, icons } from '#look';
import { openHelp } from './help.ts';
import type { UserLeague } from './league/userLeague.ts';
import type { Shell } from './shell.ts';
import { crest } from './teamSelect/index.ts';

export interface MenuExits {
  career(): void;
  league(): void;
  friendly(): void;
  saves(): void;
  settings(): void;
}

export const menuScreen = (
  { career, league, friendly }: Pick<Shell, 'career' | 'league' | 'friendly'>,
  exits: MenuExits,
): TemplateResult => html`
  <section class="screen over-arena main-menu">
    <div class="body">
      <h1 class="headline">${brand}</h1>
      <nav class="list menu" aria-label="Modos de jogo">
        <button class="row ${career ? 'saved' : ''}" data-focus @click=${exits.career}>
          <span class="grow"><strong>Carreira</strong><small>${careerLine(career)}</small></span>
          ${career ? crest({ abbr: career.user }) : nothing} ${icons.arrow}
        </button>
        <button class="row ${league ? 'saved' : ''}" @click=${exits.league}>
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
      <button class="button plain" @click=${exits.saves}>${icons.save} Saves</button>
      <button class="button plain" @click=${exits.settings}>${icons.gear} Ajustes</button>
      <button class="button plain" @click=${openHelp}>${icons.help} Como jogar</button>
      ${androidLink()} ${credit}
    </footer>
  </section>
`;

const DAMAGED = 'O save está danificado';

function careerLine(career: CareerState | null): string {
  if (!career) return Carreira.saveSlots().length > 0 ? DAMAGED : 'Escolha um clube';
  const { user, phase, season, comp } = career;
  if (phase === 'fired') return `${Carreira.teamName(career, user)} · demitido`;
  const competition = comp.kind === 'cup' ? 'Tolvar Cup' : 'Liga';
  return `${clubLabel(user)} · temporada ${season} · ${competition}`;
}

function leagueLine(league: UserLeague | null): string {
  if (!league) return isStored('league') ? DAMAGED : '10 clubes, turno único e playoffs';
  if (league.champion) return `Campeão: ${clubLabel(league.champion)}`;
  return `${clubLabel(league.user)} · ${currentBatch(league)?.label ?? ''}`;
}

const androidLink = () =>
  import.meta.env.ANDROID_APP && !inNativeShell()
    ? html`<a class="button plain" href="../../Torvane.apk" download>App Android</a>`
    : nothing;
