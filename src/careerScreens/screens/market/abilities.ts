import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { empty, fundamentals, I, score } from '../../parts/index.ts';

/** What an athlete can do, which only a report or his games show. */
export function abilities(
  c: CareerState,
  seen: Carreira.M.TargetView,
  chosen: boolean,
): TemplateResult {
  const { known, w } = seen;
  const report = c.market.scout[w.p.nome];
  return html`<section class="card scrolls abilities" ?data-chosen=${chosen}>
    <h2 class="kicker line">
      Fundamentos <span class="to-end">${known ? '0 a 20' : 'sem relatório'}</span>
    </h2>
    <p class="overall">
      ${score(seen, 'large')}
      <small>${known ? 'nota · média dos fundamentos' : 'nota estimada'}</small>
    </p>
    ${
      known
        ? fundamentals(seen, w.pos)
        : empty(
            report ? `Relatório ${Carreira.fmtDate(report.ready)}` : 'Fundamentos ocultos',
            I.scout,
          )
    }
  </section>`;
}
