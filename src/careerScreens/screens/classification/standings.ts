import { html, nothing, type TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import { cupTables, leagueTable, RULES, type StandingRow } from '#competition';
import { clubName, halves, resultMark, table } from '../../parts/index.ts';
import { movement } from './movement.ts';

const TITLES = ['#', 'Clube', 'J', 'V', 'D', 'SG', 'Pts'];

/** Where a place leads. The fourth of a group goes on only when the group has the advantage. */
const SEMIFINAL = ['top', 'Semifinal'] as const;
const PLAYOFFS = ['q', 'Quartas de final'] as const;
const WITH_ADVANTAGE = ['q4', 'Quartas só com vantagem'] as const;
const OUT = ['out', 'Fora dos playoffs'] as const;
type Zone = readonly [look: string, name: string];

function leagueZone(place: number): Zone {
  if (place === 1) return SEMIFINAL;
  return place <= RULES.playoffTeams ? PLAYOFFS : OUT;
}
function groupZone(place: number): Zone {
  if (place <= 3) return PLAYOFFS;
  return place === 4 ? WITH_ADVANTAGE : OUT;
}

/** What the bars beside the rows mean. */
export const legend = ({ comp }: CareerState): TemplateResult => html`<p class="legend">
  ${(comp.kind === 'league' ? [SEMIFINAL, PLAYOFFS] : [PLAYOFFS, WITH_ADVANTAGE]).map(
    ([look, name]) => html`<span class=${look}>${name}</span>`,
  )}
</p>`;

/** The League's table, or those of the Cup's groups. */
export function standings(c: CareerState): TemplateResult {
  const { comp, user } = c;
  if (comp.kind === 'league') {
    const moves = movement(comp);
    const rows = leagueTable(comp).map((club) =>
      row(club, leagueZone(club.pos), user, moves.get(club.abbr)),
    );
    return halves('places', TITLES, rows);
  }
  const groups = cupTables(comp);
  return html`<div class="car-halves">
    ${(['A', 'B'] as const).map(
      (group) => html`<section>
        <h2 class="kicker">Grupo ${group}${comp.advantage === group ? ' · vantajoso' : ''}</h2>
        ${table(
          'places',
          TITLES,
          groups[group].map((club) => row(club, groupZone(club.pos), user)),
        )}
      </section>`,
    )}
  </div>`;
}

const row = (
  { abbr, pos, j, v, d, sg, pts, form }: StandingRow,
  [zone, outlook]: Zone,
  user: string,
  moved?: number,
) => html`<button
  class="row ${zone}"
  title=${outlook}
  data-club=${abbr}
  aria-current=${abbr === user || nothing}
>
  <span class="figure">${pos}${moved ? arrow(moved) : nothing}</span>
  ${clubName(abbr, html`<span class="form">${form.map((result) => resultMark(result === 'V'))}</span>`)}
  <span>${j}</span><span>${v}</span><span>${d}</span><span>${sg > 0 ? '+' : ''}${sg}</span>
  <span class="key">${pts}</span>
</button>`;

const arrow = (moved: number) => html`<span
  class="moved ${moved > 0 ? 'up' : 'down'}"
  role="img"
  aria-label="${moved > 0 ? 'subiu' : 'caiu'} ${Math.abs(moved)}"
>
  ${Math.abs(moved)}
</span>`;
