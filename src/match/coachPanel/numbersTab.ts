import { html, type TemplateResult } from 'lit-html';
import { repeat } from 'lit-html/directives/repeat.js';
import type { LiveMatchStats, LivePlayerStats } from '#engine';
import { fmt, portrait } from '../athleteCard/index.ts';
import type { Panel } from './panel.ts';

/** The side's athletes who have a part in the match: who plays, keepers and the most used first. */
export const ranked = ({ players }: Pick<LiveMatchStats, 'players'>): LivePlayerStats[] =>
  players
    .filter(({ team, active, stats }) => team === 0 && (active || stats.segundos > 0))
    .sort(
      (a, b) =>
        Number(b.active) - Number(a.active) ||
        Number(b.gk) - Number(a.gk) ||
        b.stats.segundos - a.stats.segundos,
    );

const COLUMNS = [
  ['Min', 'Minutos'],
  ['G', 'Gols'],
  ['A', 'Assistências'],
  ['Fin', 'Finalizações certas / total'],
  ['Pas', 'Passes certos / total'],
  ['Des', 'Desarmes'],
  ['Nota', 'Nota'],
] as const;

export function numbersTab({ view, choices, services, stats, choose }: Panel): TemplateResult {
  const live = stats();
  if (!live) return html`<div class="body"></div>`;
  const { abbr } = view.teams[0];
  return html`<div class="body numbers">
    <p>${totals(live)}</p>
    <table class="table">
      <thead>
        <tr>
          <th class="name" colspan="2">Atleta</th>
          ${COLUMNS.map(([label, hint]) => html`<th title=${hint}>${label}</th>`)}
        </tr>
      </thead>
      <tbody>
        ${repeat(
          ranked(live),
          ({ id }) => id,
          (athlete) => {
            const { id, name, number, active } = athlete;
            const open = () => choose({ athlete: id, seen: id });
            return html`<tr ?data-off=${!active} @click=${open}>
              <td class="figure quiet">${number}</td>
              <td class="name">
                <button ?data-focus=${id === choices.seen}>
                  ${portrait(services.roster(0, name) ?? { nome: name }, abbr)}
                  <span>${name}</span>
                </button>
              </td>
              ${cells(athlete)}
            </tr>`;
          },
        )}
      </tbody>
    </table>
  </div>`;
}

function totals({ teams: [club] }: LiveMatchStats): string {
  const { posse, finalizacoesCertas, finalizacoes, passesCertos, passes, desarmes } = club;
  return [
    `Posse ${posse === null ? '–' : `${Math.round(posse * 100)}%`}`,
    `Finalizações ${finalizacoesCertas}/${finalizacoes}`,
    `Passes ${passesCertos}/${passes}`,
    `Desarmes ${desarmes}`,
  ].join(' · ');
}

function cells({ gk, nota, stats }: LivePlayerStats): TemplateResult {
  const played = stats.segundos > 0;
  const praise = played && nota >= 8 ? 'high' : played && nota <= 5 ? 'low' : '';
  return html`
    <td>${Math.floor(stats.segundos / 60)}</td>
    <td>${stats.gols}</td>
    <td>${stats.assistencias}</td>
    <td>${gk ? '–' : `${stats.finalizacoesCertas}/${stats.finalizacoes}`}</td>
    <td>${stats.passesCertos}/${stats.passes}</td>
    <td>${gk ? stats.defesas : stats.desarmes}</td>
    <td class="figure ${praise}">${played ? fmt(nota, 1) : '–'}</td>
  `;
}
