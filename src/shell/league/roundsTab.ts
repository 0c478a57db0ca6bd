import { html, type TemplateResult } from 'lit-html';
import { clamp } from '#common';
import { icons } from '#look';
import { fixtureList } from './fixtureList.ts';
import type { UserLeague } from './userLeague.ts';

/** The first round with a game to play, else the last; from 1. */
function openRound({ rounds }: UserLeague): number {
  const open = rounds.findIndex((games) => games.some(({ result }) => !result));
  return open < 0 ? rounds.length : open + 1;
}

/** One round at a time: the chosen one, or the League's own. */
export function roundsTab(
  league: UserLeague,
  chosen: number | null,
  choose: (round: number) => void,
): TemplateResult {
  const last = league.rounds.length;
  const round = clamp(chosen ?? openRound(league), 1, last);
  return html`
    <section class="round">
      <div class="round-choice">
        <button
          class="icon-button"
          aria-label="Rodada anterior"
          ?disabled=${round === 1}
          @click=${() => choose(round - 1)}
        >
          ${icons.back}
        </button>
        <h2 aria-live="polite">Rodada ${round} de ${last}</h2>
        <button
          class="icon-button"
          aria-label="Próxima rodada"
          ?disabled=${round === last}
          @click=${() => choose(round + 1)}
        >
          ${icons.chev}
        </button>
      </div>
      ${fixtureList(league.rounds[round - 1]!, league.user)}
    </section>
  `;
}
