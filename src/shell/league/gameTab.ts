import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { currentBatch, type Fixture, type LeagueEdition, scorers, userFixture } from '#competition';
import { duel } from '../duel.ts';
import { campaignText, formMarks } from './campaign.ts';
import { fixtureList } from './fixtureLine.ts';

export interface GameExits {
  play(): void;
  coach(): void;
  /** Has the user's game decided at once. */
  simulate(): void;
  /** The same for games that he only watches. */
  simulateBatch(): void;
}

/** The user's next game, or what is played without him. */
export function gameTab(league: LeagueEdition): TemplateResult {
  const { label, fixtures, stage } = currentBatch(league)!;
  const user = league.user!;
  const fixture = userFixture(league);
  if (fixture) {
    return duel(
      [user, opponentOf(fixture, user)],
      html`<p class="kicker">${label}</p><span class="headline quiet">×</span>`,
      (abbr) => season(league, abbr),
    );
  }
  return html`
    <div class="stack">
      <p class="kicker">${label}</p>
      <h2>
        ${
          stage === 'regular'
            ? 'Sem jogo do seu time nesta rodada'
            : `${clubLabel(user)} fora desta fase`
        }
      </h2>
      ${fixtureList(fixtures, user)}
    </div>
  `;
}

export const opponentOf = ({ home, away }: Fixture, abbr: string): string =>
  home === abbr ? away : home;

/** A club's season at a glance. */
function season(league: LeagueEdition, abbr: string) {
  const best = scorers(league).find(({ team }) => team === abbr);
  return html`
    <p class="quiet">${campaignText(league, abbr)}</p>
    ${formMarks(league, abbr)}
    ${best ? html`<p class="wide-only quiet">${best.name} · ${best.goals} gols</p>` : nothing}
  `;
}

export function gameActions(league: LeagueEdition, exits: GameExits): TemplateResult {
  if (userFixture(league)) {
    return html`
      <button class="button primary" autofocus @click=${exits.play}>
        <span>Jogar<small>Você controla os atletas</small></span>
      </button>
      <button class="button" @click=${exits.coach}>
        <span>Comandar<small>Você é o técnico</small></span>
      </button>
      <button class="button" @click=${exits.simulate}>
        <span>Simular<small>Resultado na hora</small></span>
      </button>
    `;
  }
  return html`
    <button class="button primary" autofocus @click=${exits.simulateBatch}>
      Simular ${currentBatch(league)!.label.toLowerCase()}
    </button>
  `;
}
