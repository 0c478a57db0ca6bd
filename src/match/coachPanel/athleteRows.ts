import { html, type TemplateResult } from 'lit-html';
import { repeat } from 'lit-html/directives/repeat.js';
import type { LiveMatchStats, ViewPlayer } from '#engine';
import { fmt } from '../athleteCard/index.ts';
import type { SessionView } from '../session/matchSession.ts';

/** An athlete to be chosen. */
export interface AthleteRow {
  id: string;
  number: number;
  name: string;
  /** What helps to decide about him. */
  line: string;
  leaving: boolean;
}

/** `place` is his position, and his club where that says something. */
export function athleteRow(
  { coach }: Pick<SessionView, 'coach'>,
  { id, number, name, pos, subOut }: ViewPlayer,
  stats: LiveMatchStats | null,
  place: string = pos,
): AthleteRow {
  // A club knows its own athletes' minutes only.
  const seconds = coach[0].seconds[id];
  const numbers = stats?.players.find((athlete) => athlete.id === id);
  const line = [subOut ? 'saindo' : place];
  if (seconds !== undefined) line.push(`${Math.floor(seconds / 60)} min`);
  if (numbers && numbers.stats.segundos > 0) line.push(`nota ${fmt(numbers.nota, 1)}`);
  return { id, number, name, line: line.join(' · '), leaving: subOut };
}

export const athleteRows = (
  rows: readonly AthleteRow[],
  chosen: string | null,
  choose: (id: string) => void,
  none: string,
): TemplateResult =>
  rows.length === 0
    ? html`<p class="quiet">${none}</p>`
    : html`<div class="list">
        ${repeat(
          rows,
          ({ id }) => id,
          ({ id, number, name, line, leaving }) => html`<button
            class="row"
            aria-pressed=${id === chosen}
            ?disabled=${leaving}
            @click=${() => choose(id)}
          >
            <span class="figure quiet">${number}</span>
            <span class="grow"><strong>${name}</strong><small>${line}</small></span>
          </button>`,
        )}
      </div>`;
