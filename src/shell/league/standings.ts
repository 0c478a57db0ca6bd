import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { leagueTable, RULES, type StandingRow } from '#competition';
import { crest } from '../teamSelect/index.ts';
import { formMarks } from './campaign.ts';
import type { UserLeague } from './userLeague.ts';

interface Column {
  title: string;
  name: string;
  value: (row: StandingRow) => number | string;
  /** Only where there is room. */
  wide?: boolean;
}

const COLUMNS: readonly Column[] = [
  { title: 'J', name: 'Jogos', value: ({ j }) => j },
  { title: 'V', name: 'Vitórias', value: ({ v }) => v },
  { title: 'D', name: 'Derrotas', value: ({ d }) => d },
  { title: 'GP', name: 'Gols pró', value: ({ gp }) => gp, wide: true },
  { title: 'GC', name: 'Gols contra', value: ({ gc }) => gc, wide: true },
  { title: 'SG', name: 'Saldo', value: ({ sg }) => (sg > 0 ? `+${sg}` : sg) },
  { title: 'Pts', name: 'Pontos', value: ({ pts }) => pts },
];

const widthClass = ({ wide }: Column) => (wide ? 'wide-only' : '');

/** Where a place in the table leads: straight to the semi-finals, to the playoffs or home. */
function outlook({ pos }: StandingRow): string {
  if (pos === 1) return 'to-semifinal';
  return pos <= RULES.playoffTeams ? 'to-playoffs' : 'out';
}

export const standings = (league: UserLeague): TemplateResult => html`
  <table class="table standings">
    <thead>
      <tr>
        <th>#</th>
        <th class="name">Clube</th>
        <th class="wide-only">Forma</th>
        ${COLUMNS.map(
          (column) =>
            html`<th class=${widthClass(column)} title=${column.name}>${column.title}</th>`,
        )}
      </tr>
    </thead>
    <tbody>
      ${leagueTable(league).map(
        (row) => html`
          <tr class=${outlook(row)} aria-current=${row.abbr === league.user || nothing}>
            <td class="figure">${row.pos}</td>
            <td class="name">
              <span class="line">${crest({ abbr: row.abbr })}<strong>${clubLabel(row.abbr)}</strong></span>
            </td>
            <td class="wide-only">${formMarks(league, row.abbr)}</td>
            ${COLUMNS.map((column) => html`<td class=${widthClass(column)}>${column.value(row)}</td>`)}
          </tr>
        `,
      )}
    </tbody>
  </table>
`;
