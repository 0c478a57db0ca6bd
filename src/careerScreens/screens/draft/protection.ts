import './draft.css';
import './protection.css';
import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { findClub, type Position, type RosterPlayer } from '#clubs';
import { show } from '../../navigation.ts';
import { facts, I, nota, portrait, score } from '../../parts/index.ts';
import { settle } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { squadCount } from './squadCount.ts';

const { A, D, M } = Carreira;

interface Draftee {
  p: RosterPlayer;
  pos: Position;
  score: number;
}

/** The user's athletes from the draft, the best first. */
const drafteesOf = (c: CareerState): Draftee[] =>
  D.draftsOf(findClub(c.world, c.user)!)
    .map(({ p, pos }) => ({ p, pos, score: A.score(c, c.user, p) }))
    .sort((a, b) => b.score - a.score);

/** Whom the user has chosen, if they are all his still; or else the best. */
function chosenOf({ c, prot }: View, draftees: readonly Draftee[]): ReadonlySet<string> {
  const isOwn = (nome: string) => draftees.some(({ p }) => p.nome === nome);
  const stands = prot?.draft === c.draft && [...prot.names].every(isOwn);
  return stands ? prot.names : new Set(D.suggest(c, c.user));
}

/** The user keeps a few of his athletes from the draft and lets the others go. */
export const protection: Screen = {
  rail: 'central',
  undisturbed: true,

  draw(c, view) {
    const draftees = drafteesOf(c);
    const chosen = chosenOf(view, draftees);
    return html`
      <section class="draftees car-columns">
        <p class="heads" aria-hidden="true">
          <span></span><span class="name">Draftado</span><span>Nota</span><span>Jogos</span><span>Gols</span>
          <span class="mean">Média</span>
        </p>
        <div class="list scrolls">
          ${draftees.map((draftee) => row(c, draftee, chosen.has(draftee.p.nome)))}
        </div>
      </section>
      ${outcome(c, draftees, chosen)}
    `;
  },

  actions: {
    'data-prot'(view, nome) {
      const { c } = view;
      const names = new Set(chosenOf(view, drafteesOf(c)));
      if (!names.delete(nome)) {
        if (names.size >= D.RULES.protect) {
          const title = `Já são ${D.RULES.protect} protegidos`;
          view.toast = { title, text: 'Tire um da lista', kind: 'bad' };
          return;
        }
        names.add(nome);
      }
      view.prot = { draft: c.draft, names };
    },
    'data-prot-ok'(view) {
      const { c } = view;
      const result = Carreira.draftProtect(c, [...chosenOf(view, drafteesOf(c))]);
      const done = settle(view, result, ({ cut }) => {
        return {
          title: 'Draftados protegidos',
          text: `${cut} atletas vão ao Draft`,
          kind: 'good',
        };
      });
      if (done) show(view, 'central');
    },
  },
};

function row(c: CareerState, { p, pos, score: value }: Draftee, kept: boolean): TemplateResult {
  const { j = 0, g = 0, def = 0, ns = 0, nn = 0 } = c.ath[p.nome]?.tot ?? {};
  return html`<button class="row" data-prot=${p.nome} aria-pressed=${kept}>
    <span class="mark">${kept ? I.check : ''}</span>
    <span class="who">
      ${portrait(p, c.user)}
      <span>
        <strong>${p.nome}</strong>
        <small><b>${pos}</b> ${kept ? 'Protegido' : 'Ao Draft'}</small>
      </span>
    </span>
    ${score({ known: true, score: value, range: null })}
    <span class="figure">${j}</span>
    <span class="figure">${pos === 'GOL' ? `${def} def.` : g}</span>
    <span class="figure mean">${nota(nn > 0 ? ns / nn : null)}</span>
  </button>`;
}

/** What the choice means for the squad, and the way to make it final. */
function outcome(c: CareerState, draftees: readonly Draftee[], chosen: ReadonlySet<string>) {
  const need = Math.min(D.RULES.protect, draftees.length);
  const [kept, leaving] = [true, false].map((stays) =>
    draftees.filter(({ p }) => chosen.has(p.nome) === stays),
  ) as [Draftee[], Draftee[]];
  const ready = kept.length === need;
  const count = `${kept.length} de ${need}`;
  return html`<aside class="card side">
    <div class="about scrolls">
      <h1 class="line">
        Proteção · ${Carreira.fmtShort(D.protectDate(c))}
        <span class="badge to-end ${ready ? 'teal' : 'gold'}">${count}</span>
      </h1>
      ${people('Protegidos', kept)} ${people('Vão ao Draft', leaving)}
      <h2 class="kicker">Elenco depois</h2>
      ${squadCount(c, leaving)}
      ${facts([
        ['Wildcards', String(M.wcOf(findClub(c.world, c.user)!).length)],
        ['Draft', Carreira.fmtDate(D.draftDate(c))],
        ['Escolhas no Draft', String(D.RULES.slots - need)],
      ])}
    </div>
    <button class="button primary" data-prot-ok ?disabled=${!ready}>
      Proteger${ready ? '' : ` · ${count}`}
    </button>
  </aside>`;
}

const people = (title: string, all: readonly Draftee[]) => html`
  <h2 class="kicker">${title}</h2>
  <p>${all.map(({ p }) => p.nome).join(', ') || 'Nenhum'}</p>
`;
