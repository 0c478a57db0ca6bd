import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { money } from '../../parts/index.ts';
import { entry } from './entry.ts';

const sum = (all: readonly { value: number }[]): number =>
  all.reduce((total, { value }) => total + value, 0);

/** What the user's club still has to pay or may get for transfers of the past. */
export function commitments(c: CareerState): TemplateResult | typeof nothing {
  const { pay, bonus, sellOn } = Carreira.M.commitments(c, c.user);
  if (pay.length + bonus.length + sellOn.length === 0) return nothing;
  const next = pay.map(({ due }) => due).sort()[0];
  return html`
    <h3 class="kicker">Compromissos</h3>
    ${
      next
        ? entry(
            'Parcelas a pagar',
            `${pay.length} ${pay.length === 1 ? 'parcela' : 'parcelas'} · próxima ${Carreira.fmtShort(next)}`,
            money(-sum(pay)),
            'bad',
          )
        : nothing
    }
    ${
      bonus.length > 0
        ? entry(
            'Bônus possíveis',
            bonus.map(({ nome, kind }) => `${nome} (10 ${kind})`).join(', '),
            money(sum(bonus)),
          )
        : nothing
    }
    ${
      sellOn.length > 0
        ? entry(
            'Venda futura a receber',
            sellOn.map(({ nome, pct }) => `${nome} ${pct}%`).join(', '),
            String(sellOn.length),
          )
        : nothing
    }
  `;
}
