import { html, nothing, type TemplateResult } from 'lit-html';
import { scorers } from '#competition';
import { crest } from '../teamSelect/index.ts';
import type { UserLeague } from './userLeague.ts';

const SHOWN = 10;

export function scorerList(league: UserLeague): TemplateResult {
  const best = scorers(league).slice(0, SHOWN);
  if (best.length === 0) return html`<p class="quiet">Sem gols ainda</p>`;
  return html`
    <ol class="list ranking">
      ${best.map(
        ({ team, name, goals }, i) => html`
          <li class="row" aria-current=${team === league.user || nothing}>
            <span class="figure quiet">${i + 1}</span>
            ${crest({ abbr: team })}
            <span class="grow"><strong>${name}</strong></span>
            <span class="figure">${goals}</span>
          </li>
        `,
      )}
    </ol>
  `;
}
