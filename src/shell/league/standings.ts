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

/** Where a place in the table leads: its style and its name. */
const SEMIFINAL = ['to-semifinal', 'Semifinal'] as const;
const PLAYOFFS = ['to-playoffs', 'Quartas de final'] as const;
const OUT = ['out', 'Fora dos playoffs'] as const;

function outlookOf({ pos }: StandingRow) {
  if (pos === 1) return SEMIFINAL;
  return pos <= RULES.playoffTeams ? PLAYOFFS : OUT;
}

/** Explains the marks of the rows; every row also says it by itself. */
const legend = html`<span class="legend" aria-hidden="true">
  ${[SEMIFINAL, PLAYOFFS].map(([look, name]) => html`<span class=${look}>${name}</span>`)}
</span>`;

export const standings = (league: UserLeague): TemplateResult => html`
  <table class="table standings">
    <thead>
      <tr>
        <th>#</th>
        <th class="name">Clube ${legend}</th>
        <th class="wide-only">Forma</th>
        ${COLUMNS.map(
          (column) =>
            html`<th class=${widthClass(column)} title=${column.name}>${column.title}</th>`,
        )}
      </tr>
    </thead>
    <tbody>
      ${leagueTable(league).map((row) => {
        const [look, outlook] = outlookOf(row);
        return html`
          <tr class=${look} aria-current=${row.abbr === league.user || nothing}>
            <td class="figure" title=${outlook}>${row.pos}</td>
            <td class="name">
              <span class="line">${crest({ abbr: row.abbr })}<strong>${clubLabel(row.abbr)}</strong></span>
            </td>
            <td class="wide-only">${row.j > 0 ? formMarks(league, row.abbr) : nothing}</td>
            ${COLUMNS.map((column) => html`<td class=${widthClass(column)}>${column.value(row)}</td>`)}
          </tr>
        `;
      })}
    </tbody>
  </table>
`;
