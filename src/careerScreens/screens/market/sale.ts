import { html, nothing, type TemplateResult } from 'lit-html';
import { clubColour } from '#arena';
import { type Bid, type CareerState, Carreira } from '#carreira';
import type { RosterPlayer } from '#clubs';
import { type Estimate, facts, money, portrait, score } from '../../parts/index.ts';
import type { Terms } from '../../view.ts';
import { stepper, term } from './controls.ts';

const { A, M } = Carreira;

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

/** Who would leave, and who would come for him. */
export function exchanged(c: CareerState, { nome, swap, to }: Bid): TemplateResult {
  const leaves = M.where(c, nome);
  const comes = swap ? M.where(c, swap) : null;
  return html`
    <h2 class="kicker">Quem sai</h2>
    ${person(nome, c.user, leaves?.p, {
      known: true,
      score: leaves && A.score(c, c.user, leaves.p),
      range: null,
    })}
    ${
      comes
        ? html`
            ${person(`${swap} chega`, to, comes.p, {
              known: M.known(c, comes.p.nome),
              score: A.score(c, to, comes.p),
              range: M.range(c, comes.p.nome),
            })}
            ${facts([['Salário dele', money(comes.p.salary || 0)]])}
          `
        : nothing
    }
  `;
}

const person = (
  text: string,
  club: string,
  player: RosterPlayer | undefined,
  estimate: Estimate,
): TemplateResult => html`<div class="exchanged" style="--club: ${clubColour(club)}">
  ${player ? portrait(player, club) : nothing}<strong>${text}</strong>${score(estimate)}
</div>`;
