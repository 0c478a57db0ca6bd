import { html, nothing, type TemplateResult } from 'lit-html';
import { icons } from '#look';
import { ficha } from '../athleteCard/index.ts';
import type { Panel } from './panel.ts';

/** All about one athlete, in place of the tabs' contents. */
export function athleteSheet({ view, choices, services, stats, choose }: Panel): TemplateResult {
  const athlete = view.players.find(({ id }) => id === choices.athlete);
  const side = athlete?.team ?? 0;
  const known = athlete && services.roster(side, athlete.name);
  const live = stats()?.players.find(({ id }) => id === choices.athlete);
  return html`<div class="body">
    <button class="button" data-focus @click=${() => choose({ athlete: null })}>${icons.back}Voltar</button>
    ${
      known
        ? ficha(known, view.teams[side].abbr, { kit: services.kit(side) ?? undefined, live })
        : nothing
    }
  </div>`;
}
