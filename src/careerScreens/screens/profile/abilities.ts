import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { fundamentals, nota, nota2, ratingGain, type SquadRow } from '../../parts/index.ts';

/** What he can do, from 0 to 20. */
export function abilities(c: CareerState, { p, pos }: SquadRow, chosen: boolean): TemplateResult {
  const trend = Carreira.A.trend(c, p.nome);
  const trained = ratingGain(Carreira.T.recent(c, p.nome, 7), pos);
  return html`<section class="card scrolls" ?data-chosen=${chosen}>
    <h2 class="kicker line">Fundamentos <span class="to-end">0 a 20</span></h2>
    <p class="overall">
      <b class="figure">${nota(p.pontuacao)}</b>
      <small>
        nota · média dos
        fundamentos${trend ? html` · evolução ${trend.toLowerCase()}` : nothing}${
          trained > 0
            ? html`\u00a0· <b class="good">treino ${nota2(trained)} em 7 dias</b>`
            : nothing
        }
      </small>
    </p>
    ${fundamentals(p, pos)}
  </section>`;
}
