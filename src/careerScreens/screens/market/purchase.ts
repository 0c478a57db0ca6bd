import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type Purchase } from '#carreira';
import { clubLabel } from '#clubs';
import { meter, money, nota, portrait } from '../../parts/index.ts';
import type { Terms } from '../../view.ts';
import { seasonsText } from './athletes.ts';
import { amount, stepper, term, values, worth } from './controls.ts';
import { clubOf } from './window.ts';

const { A, M } = Carreira;
const { cap, extras } = M.RULES;

/** What the club asks, and what the user pays. */
export const price = ({ from, ask, fee, status }: Purchase, terms: Terms): TemplateResult => html`
  ${term(`Valor pedido pelo ${clubLabel(from!)}`, money(ask), nothing, 'offer')}
  ${
    status === 'answer'
      ? term(
          'Sua proposta',
          money(terms.fee),
          html`${stepper('fee')}<button class="button" data-step="fee:ask">Pedido</button>`,
          'gold',
        )
      : term('Sua proposta', money(fee), nothing, 'gold')
  }
`;

/** With the club: what else may be part of the deal. */
export const clubTerms = (terms: Terms): TemplateResult => html`
  ${term(
    'Parcelas',
    `${terms.parcelas}×`,
    values(terms, 'parcelas', [
      [1, '1'],
      [2, '2'],
      [3, '3'],
    ]),
  )}
  ${term(
    'Venda futura',
    `${terms.sellOn}%`,
    values(
      terms,
      'sellOn',
      extras.sellOn.map((share) => [share, share > 0 ? `${share}%` : '0']),
    ),
  )}
  ${term('Bônus por 10 jogos', money(terms.bonusJogos), stepper('bonusJogos'))}
  ${term('Bônus por 10 gols', money(terms.bonusGols), stepper('bonusGols'))}
`;

/** Without a free place somebody has to go; whoever was offered can be taken back. */
function exchange(c: CareerState, { nome, from }: Purchase, { swap }: Terms) {
  const isFull = M.vacancy(clubOf(c)) === 0;
  const wanted = M.where(c, nome);
  if ((!isFull && !swap) || wanted?.abbr !== from) return nothing;
  return html`<section>
    <h2 class="kicker line">
      Na troca ${isFull ? html`<span class="to-end">sem vaga de wildcard</span>` : nothing}
    </h2>
    <div class="exchange">
      ${M.exchanges(c, wanted).map(
        ({ p, pos, abbr, fault }, i) => html`<button
          class="car-chip"
          data-swap=${p.nome}
          aria-pressed=${p.nome === swap}
          ?data-focus=${i === 0}
          ?disabled=${fault !== null && p.nome !== swap}
        >
          ${portrait(p, abbr)}
          <span>
            ${p.nome}
            <small>
              ${
                fault ??
                html`${pos} ${nota(A.score(c, abbr, p))} · ${money(p.salary || 0).replace('R$ ', '')}`
              }
            </small>
          </span>
        </button>`,
      )}
    </div>
  </section>`;
}

/** With the athlete: what was settled before. */
export const settled = ({ from, fee, swap }: Purchase): TemplateResult => html`
  ${term('Taxa acertada', from === null ? 'sem taxa' : money(fee), nothing, 'offer')}
  ${swap ? term('Na troca', swap) : nothing}
`;

/** What the user's proposal is worth to whom he talks with. */
export function verdict(c: CareerState, talk: Purchase, terms: Terms) {
  const seen = talk.status === 'answer' ? M.preview(c, talk.id, terms) : null;
  if (!seen) return nothing;
  const { clubValue, ask, want, playerValue } = seen;
  return talk.stage === 'club'
    ? worth(html`Vale para o clube: ${amount(clubValue)} de ${amount(ask)}`, clubValue, ask)
    : worth(
        html`Ele pede ${amount(want)} · sua oferta vale ${amount(playerValue)}`,
        playerValue,
        want,
      );
}

/** What the athlete gets, and what that does to the payroll. */
export function contract(c: CareerState, talk: Purchase, terms: Terms): TemplateResult {
  const { stage, status, pround, salary } = talk;
  const withHim = stage === 'player';
  const mine = withHim && status === 'answer';
  const asks = pround > 0 ? ` · ele pede ${money(salary)}` : '';
  return html`
    <div class="scrolls" data-keep-scroll="contrato">
    ${!withHim && status === 'answer' ? exchange(c, talk, terms) : nothing}
    <h2 class="kicker line">
      O atleta <span class="to-end">${withHim ? 'etapa 2' : 'depois do clube'}</span>
    </h2>
    ${term(
      withHim ? `Salário oferecido${asks}` : 'Salário que ele pede',
      money(terms.salary),
      mine ? stepper('salary') : nothing,
      'gold',
    )}
    ${term('Contrato', seasonsText(terms.seasons), mine ? lengths(terms) : nothing)}
    ${mine ? athleteControls(terms) : nothing}
    </div>
    ${status === 'dead' ? nothing : payrollLine(payrollAfter(c, talk, terms))}
  `;
}

const payrollLine = (payroll: number): TemplateResult => html`
  <div class="worth ${payroll > cap ? 'bad' : ''}">
    <p>Folha depois: ${amount(payroll)} de ${money(cap)}</p>
    ${payroll > cap ? html`<p>Acima do teto ele não assina</p>` : nothing}
    ${meter((100 * payroll) / cap, payroll > cap ? 'red' : 'teal')}
  </div>
`;

const lengths = ({ seasons }: Terms): TemplateResult => html`<span class="options">
  ${[1, 2, 3].map(
    (n) => html`<button data-seasons=${n} aria-pressed=${n === seasons}>${n}</button>`,
  )}
</span>`;

const ROLES = Object.entries(M.ROLE);
const athleteControls = (terms: Terms): TemplateResult => html`
  ${term('Luvas (pagas na assinatura)', money(terms.luvas), stepper('luvas'))}
  ${term('Papel prometido', M.ROLE[terms.role!], values(terms, 'role', ROLES), 'role')}
`;

/** Of the user's club, once the athlete has come and whoever is exchanged has left. */
function payrollAfter(c: CareerState, { status }: Purchase, { swap, salary }: Terms): number {
  const now = Carreira.payroll(clubOf(c));
  if (status === 'done') return now;
  const leaves = swap ? M.where(c, swap)?.p.salary : 0;
  return now - (leaves || 0) + salary;
}
