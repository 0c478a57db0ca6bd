import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clamp } from '#common';
import { isPlayed } from '#competition';
import { icons } from '#look';
import { fixtureList } from '../../parts/index.ts';

/** One round, with the ways to those beside it: the chosen one, or else the one being played. */
export function roundOf(c: CareerState, chosen: number | null): TemplateResult {
  const { rounds } = c.comp;
  const last = rounds.length - 1;
  const open = rounds.findIndex((games) => !games.every(isPlayed));
  const shown = clamp(chosen ?? (open < 0 ? last : open), 0, last);
  const games = rounds[shown]!;
  return html`<section class="one-round">
    <header>
      ${step(shown - 1, shown === 0, 'Rodada anterior', icons.back)}
      <h2 aria-live="polite">
        Rodada ${shown + 1} de ${rounds.length}
        <small>· ${Carreira.fmtDate(Carreira.fixtureDate(c, games[0]!))}</small>
      </h2>
      ${step(shown + 1, shown === last, 'Próxima rodada', icons.chev)}
    </header>
    ${fixtureList(games, c.user)}
  </section>`;
}

const step = (round: number, none: boolean, label: string, icon: TemplateResult) => html`<button
  class="icon-button"
  data-round=${round}
  aria-label=${label}
  ?disabled=${none}
>
  ${icon}
</button>`;
