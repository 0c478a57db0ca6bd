import './draft.css';
import './thirteenth.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import { show } from '../../navigation.ts';
import { empty, facts, money, positionChips, positionOf, score } from '../../parts/index.ts';
import { settle } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import { face, originOf, type Prospect, prospectCard, prospectsOf } from './prospects.ts';
import { squadCount } from './squadCount.ts';

const { D, M } = Carreira;
type Candidate = Prospect<Carreira.D.Candidate13>;

/** Rows that the list has at most. */
const MOST = 60;

/** The user may take one more athlete for the season, whom nobody has. */
export const thirteenth: Screen = {
  rail: 'central',
  undisturbed: true,

  draw(c, view) {
    const filter = positionOf(view, 'd13pos');
    const all = prospectsOf(c, D.candidates13(c, c.user));
    const chosen = all.find(({ nome }) => nome === view.d13) ?? all[0];
    const shown = all.filter(({ pos }) => filter === 'todos' || pos === filter);
    return html`
      <section class="candidates car-columns">
        <header>
          <h1>13º jogador</h1>
          <p class="quiet">${all.length} disponíveis · ${Carreira.fmtDate(c.date)}</p>
        </header>
        <div class="car-chips">${positionChips('d13pos', filter)}</div>
        <p class="heads" aria-hidden="true">
          <span class="name">Atleta</span><span>Nota</span><span class="salary">Salário</span>
        </p>
        ${keyed(
          filter,
          html`<div class="list scrolls" data-keep-scroll="d13">
            ${shown.slice(0, MOST).map((candidate) => row(candidate, candidate === chosen))}
            ${shown.length === 0 ? empty('Ninguém nesta posição') : nothing}
          </div>`,
        )}
      </section>
      ${side(c, chosen)}
    `;
  },

  actions: {
    'data-d13'(view, nome) {
      view.d13 = nome;
    },
    'data-d13ok'(view, nome) {
      const { c } = view;
      const text = `Liga a partir de ${Carreira.fmtDate(c.compStart)}`;
      const title = nome ? `${nome} é o 13º` : 'Sem 13º';
      const done = settle(view, Carreira.draft13(c, nome), () => ({ title, text, kind: 'good' }));
      if (done) show(view, 'central');
    },
  },
};

function originOfCandidate(candidate: Candidate): string {
  const { kind, gen, from } = candidate;
  if (gen) return originOf(candidate);
  const last = from ? ` · ex-${clubLabel(from)}` : '';
  return (kind === 'pool' ? 'Draft livre' : 'Wildcard livre') + last;
}

/** A thirteenth man earns no more than all wildcards of a club together. */
const salaryOf = ({ kind, p }: Candidate): string =>
  kind === 'free' && p.salary > 0 ? money(Math.min(p.salary, M.RULES.maxSalary)) : '–';

const row = (candidate: Candidate, chosen: boolean): TemplateResult => html`<button
  class="row"
  data-d13=${candidate.nome}
  aria-current=${chosen}
>
  <span class="who">
    ${face(candidate)}
    <span>
      <strong>${candidate.nome}</strong>
      <small><b>${candidate.pos}</b> ${originOfCandidate(candidate)}</small>
    </span>
  </span>
  ${score(candidate)}
  <span class="figure salary">${salaryOf(candidate)}</span>
</button>`;

const side = (c: CareerState, chosen: Candidate | undefined) => html`<aside class="card side">
  <div class="about scrolls">
    ${chosen ? prospectCard(c, chosen) : nothing}
    ${facts([
      ['Jogos no turno', `até ${D.RULES.thirteenth.reg}`],
      ['Playoff', `até ${D.RULES.thirteenth.po}`],
      ['Folha', 'fora do teto'],
      ['Vínculo', 'esta temporada'],
    ])}
    <h2 class="kicker">Seu elenco</h2>
    ${squadCount(c)}
  </div>
  <div class="ways">
    <button class="button" data-d13ok="">Seguir sem 13º</button>
    ${
      chosen
        ? html`<button class="button primary" data-d13ok=${chosen.nome}>
            Escolher ${chosen.nome.split(' ')[0]}
          </button>`
        : nothing
    }
  </div>
</aside>`;
