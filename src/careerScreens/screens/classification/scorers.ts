import { html, nothing, type TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import { scorers } from '#competition';
import { athleteName, empty, halves, I, share } from '../../parts/index.ts';

const SHOWN = 12;

/** Who has scored most in the edition, with bars as long as their goals are many. */
export function scorerList(c: CareerState): TemplateResult {
  const best = scorers(c.comp).slice(0, SHOWN);
  if (best.length === 0) return empty('Sem gols ainda', I.trofeu);
  return halves(
    'scorers',
    ['#', 'Atleta', 'Gols'],
    best.map(
      ({ name, team, goals }, i) => html`<div
        class="row"
        aria-current=${team === c.user || nothing}
      >
        <span class="figure quiet">${i + 1}</span>
        ${athleteName(c, { nome: name, club: team })}
        <span class="key">${goals}</span>
        ${share(goals / best[0]!.goals)}
      </div>`,
    ),
  );
}
