import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { counted } from '#common';
import { currentBatch, scorers } from '#competition';
import { duel } from '../duel.ts';
import { campaignText, formMarks } from './campaign.ts';
import { fixtureList } from './fixtureList.ts';
import { opponentOf, type UserLeague } from './userLeague.ts';

export interface GameExits {
  play(): void;
  coach(): void;
  /** Has the user's game decided at once. */
  simulate(): void;
  /** The same for games that he only watches. */
  simulateBatch(): void;
}

/** The user's next game, or what is played without him. */
export function gameTab(league: UserLeague): TemplateResult {
  const { user } = league;
  const { label, fixtures, stage } = currentBatch(league)!;
  const opponent = opponentOf(league);
  if (opponent) {
    return duel(
      [user, opponent],
      html`<p class="kicker">${label}</p><span class="headline quiet">×</span>`,
      (abbr) => season(league, abbr),
    );
  }
  const absence =
    stage === 'regular'
      ? 'Sem jogo do seu time nesta rodada'
      : `${clubLabel(user)} fora desta fase`;
  const waits = stage === 'qf' && league.seeds?.[0] === user;
  return html`
    <div class="round">
      <div>
        <p class="kicker">${label}</p>
        <h2>${absence}</h2>
        ${waits ? html`<p class="quiet">Já classificado para as semifinais</p>` : nothing}
      </div>
      ${fixtureList(fixtures, user)}
    </div>
  `;
}

/** A club's season at a glance. */
function season(league: UserLeague, abbr: string) {
  const best = scorers(league).find(({ team }) => team === abbr);
  return html`
    <p class="quiet">${campaignText(league, abbr)}</p>
    ${formMarks(league, abbr)}
    ${best ? html`<p class="wide-only quiet">${best.name} · ${counted(best.goals, 'gol', 'gols')}</p>` : nothing}
  `;
}

export function gameActions(league: UserLeague, exits: GameExits): TemplateResult {
  if (opponentOf(league)) {
    return html`
      <button class="button primary" data-focus @click=${exits.play}>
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
    <button class="button primary" data-focus @click=${exits.simulateBatch}>
      Simular ${currentBatch(league)!.label.toLowerCase()}
    </button>
  `;
}
