import { html, nothing, type TemplateResult } from 'lit-html';
import { type Bid, type CareerState, Carreira } from '#carreira';
import { clubColour, type RosterPlayer } from '#clubs';
import { estimate, facts, money, portrait, score } from '../../parts/index.ts';
import type { Terms } from '../../view.ts';
import { stepper, term } from './controls.ts';

const { M } = Carreira;

/** What another club offers for the user's athlete. */
export function offerFor(c: CareerState, talk: Bid, terms: Terms): TemplateResult {
  const { to, fee, ask, swap, status } = talk;
  return html`
    ${term(`Oferta do ${Carreira.teamName(c, to)}`, money(fee), nothing, 'offer')}
    ${term('Valor pedido', money(ask))}
    ${swap && M.where(c, swap) ? term('Na troca', swap) : nothing}
    ${
      status === 'answer'
        ? term('Sua contraproposta', money(terms.fee), stepper('fee'), 'gold')
        : nothing
    }
  `;
}

/** Who would leave, and who would come for him; once they have, each of them at his new club. */
export function exchanged(c: CareerState, { nome, swap, to }: Bid): TemplateResult {
  const leaves = M.where(c, nome);
  const comes = swap ? M.where(c, swap) : null;
  return html`
    <h2 class="kicker">Quem sai</h2>
    ${leaves ? person(c, nome, leaves.p, leaves.abbr ?? c.user) : html`<strong>${nome}</strong>`}
    ${
      comes
        ? html`
            ${person(c, `${swap} chega`, comes.p, comes.abbr ?? to)}
            ${facts([['Salário dele', money(comes.p.salary || 0)]])}
          `
        : nothing
    }
  `;
}

const person = (
  c: CareerState,
  text: string,
  player: RosterPlayer,
  club: string,
): TemplateResult => html`<div class="exchanged" style="--club: ${clubColour(club)}">
  ${portrait(player, club)}<strong>${text}</strong>${score(estimate(c, player, club))}
</div>`;
