import '../profile/panels.css';
import './target.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import { counted } from '#common';
import { asCoach } from '../../asCoach.ts';
import { show } from '../../navigation.ts';
import { type Fact, facts, I, identity, money, tabOf, tabs } from '../../parts/index.ts';
import { settle } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { abilities } from './abilities.ts';
import { contractText, seasonsText, whose } from './athletes.ts';
import { clubOf, windowLine } from './window.ts';

const { D, M } = Carreira;
type Target = Carreira.M.TargetView;

/** Length of a promoted athlete's contract. */
const lengthOf = ({ tab }: View): number => Number(tab.promo ?? 2);

/** The panels of which a small window shows one. */
const PANELS = { jogo: 'Mercado', fund: 'Fundamentos' } as const;

/** An athlete whom the user may want. */
export const target: Screen = {
  rail: 'mercado',
  instead: (c, { alvo }) => (alvo !== null && M.view(c, alvo) ? null : 'mercado'),

  draw(c, view) {
    const seen = M.view(c, view.alvo!)!;
    const shown = tabOf(view, 'perfil', PANELS);
    return html`
      ${person(c, seen)}
      <div class="tabs">${tabs('perfil', PANELS, shown)}</div>
      ${abilities(c, seen, shown === 'fund')}
      <section class="card deal" ?data-chosen=${shown === 'jogo'}>${deal(c, view, seen)}</section>
    `;
  },

  actions: {
    'data-observe': asCoach((view, nome) => {
      const sent = settle(view, M.observe(view.c, nome), ({ ready }) => ({
        title: 'Observação marcada',
        text: `Relatório ${Carreira.fmtDate(ready)}`,
        kind: 'good',
      }));
      if (!sent) view.toast!.title = 'Observação';
    }),
    'data-promote': asCoach((view, nome) => {
      const result = Carreira.promoteDraft(view.c, nome, lengthOf(view));
      const isHis = settle(view, result, ({ seasons }) => ({
        title: `${nome} é wildcard`,
        text: `${seasonsText(seasons)} · salário zero na primeira`,
        kind: 'good',
      }));
      if (!isHis) return;
      view.player = nome;
      show(view, 'perfil');
    }),
  },
};

function person(c: CareerState, { w, ask, known }: Target): TemplateResult {
  const { p, pos, abbr, free, pool } = w;
  const { tot, perfil } = c.ath[p.nome] ?? {};
  const about: Fact[] = [
    ['Salário', money(p.salary || 0)],
    ['Preço', abbr === null ? 'sem taxa' : money(ask)],
    ['Contrato', contractText(p, abbr)],
    [
      'Carreira',
      tot ? `${counted(tot.j, 'jogo', 'jogos')} · ${counted(tot.g, 'gol', 'gols')}` : '–',
    ],
  ];
  if (pool?.gen && perfil) {
    about.push(
      ['Idade', `${perfil.idade} anos`],
      ['Potencial', known ? D.potLabel(perfil.pot) : 'sem relatório'],
    );
  }
  const isWildcard = p.category === 'WILDCARD';
  return identity(p, abbr ?? free?.from ?? '', {
    tags: html`
      <span class="badge quiet">${pos}</span>
      ${whose({ abbr, pool: pool !== undefined, gen: pool?.gen ?? false })}
      <span class="badge ${isWildcard ? 'teal' : 'quiet'}">${isWildcard ? 'Wildcard' : 'Draft'}</span>
    `,
    about,
  });
}

/** Why the user can't get him now. */
function obstacle(c: CareerState, { w }: Target): string | null {
  const { p, abbr } = w;
  const { open, text } = windowLine(c);
  if (!open) return text;
  if (abbr === null) {
    return M.vacancy(clubOf(c)) > 0 ? null : 'Sem vaga de wildcard: libere um do seu elenco';
  }
  const error = M.canBuy(c, p.nome);
  return error !== null || M.hasRoomFor(c, w)
    ? error
    : `O ${clubLabel(abbr)} não quer nenhum dos seus wildcards na troca: libere uma vaga antes`;
}

/** What he would be in the user's squad, and the way to get him. */
function deal(c: CareerState, view: View, seen: Target): TemplateResult {
  const { w, role, buried, demand, seasons, known } = seen;
  const { nome } = w.p;
  const talk = M.openNegs(c).find((one) => one.nome === nome);
  const why = obstacle(c, seen);
  const isObserved = known || c.market.scout[nome] !== undefined;
  return html`
    <h2 class="kicker line">
      No seu elenco <span class="to-end">${w.pool ? 'promoção a wildcard' : role}</span>
    </h2>
    <div class="scrolls">
      ${
        w.pool
          ? promotion(c, view, seen)
          : facts([
              ['Salário que pede', money(demand)],
              ['Contrato', seasonsText(seasons)],
            ])
      }
      ${
        buried
          ? html`<p class="bad">Posição disputada demais no seu elenco: tende a recusar</p>`
          : nothing
      }
      ${talk ? html`<p>${talk.last || 'Em negociação'}</p>` : why ? html`<p class="quiet">${why}</p>` : nothing}
    </div>
    <footer>
      ${
        isObserved
          ? nothing
          : html`<button class="button" data-observe=${nome}>
              ${I.scout} Observar · ${M.RULES.scout.days}\u00a0dias
            </button>`
      }
      ${talk ? html`<button class="button primary" data-neg=${talk.id}>Abrir negociação</button>` : nothing}
      ${talk || why ? nothing : approach(w)}
    </footer>
  `;
}

const approach = ({ p: { nome }, pool }: Target['w']): TemplateResult =>
  pool
    ? html`<button class="button primary" data-promote=${nome}>Promover a wildcard</button>`
    : html`<button class="button primary" data-negociar=${nome}>Negociar</button>`;

function promotion(c: CareerState, view: View, { w }: Target): TemplateResult {
  const chosen = lengthOf(view);
  return html`
    ${facts([
      ['Salário na 1ª temporada', money(0)],
      ['Cláusula', money(M.promotedClause(c, w))],
      ['Contrato', seasonsText(chosen)],
    ])}
    <div class="options" role="group" aria-label="Temporadas de contrato">
      ${[1, 2, 3].map(
        (n) => html`<button data-tab="promo:${n}" aria-pressed=${n === chosen}>${n}</button>`,
      )}
    </div>
  `;
}
