import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { counted } from '#common';
import type { SquadRow } from '../../parts/index.ts';

/** All that the user can do with one of his athletes. */
export function ways(c: CareerState, { p, listed }: SquadRow): TemplateResult {
  const { nome, isThirteenth, category } = p;
  const tradable = category === 'WILDCARD' && !isThirteenth;
  const captain = c.clubs[c.user]!.captain === nome;
  const renewal = Carreira.openDecisions(c).find(
    ({ def, data }) => def === 'renewal' && data?.nome === nome,
  );
  const focus = c.trn.ind[nome];
  return html`<div class="car-chips" data-fit>
    ${talk(c, nome)}
    ${
      renewal
        ? html`<button class="car-chip" data-msg=${renewal.id}>Renovar contrato</button>`
        : nothing
    }
    ${captain || isThirteenth ? nothing : html`<button class="car-chip" data-cap=${nome}>Capitão</button>`}
    <button class="car-chip" data-ind=${nome}>
      ${focus ? `Individual · ${Carreira.T.FOCOS[focus].label}` : 'Treino individual'}
    </button>
    ${
      tradable
        ? html`<button class="car-chip" data-list=${nome}>
            ${listed ? 'Tirar da venda' : 'Transferível'}
          </button>`
        : nothing
    }
    ${
      tradable && Carreira.M.windowNow(c)
        ? html`<button class="car-chip" data-release=${nome}>Liberar</button>`
        : nothing
    }
  </div>`;
}

function talk(c: CareerState, nome: string): TemplateResult {
  const wait = Carreira.A.talkWait(c, nome);
  return html`<button
    class="car-chip ${wait > 0 ? '' : 'primary'}"
    aria-disabled=${wait > 0}
    data-keep
    data-talk=${nome}
  >
    ${wait > 0 ? `Conversa em ${counted(wait, 'dia', 'dias')}` : 'Conversar'}
  </button>`;
}
