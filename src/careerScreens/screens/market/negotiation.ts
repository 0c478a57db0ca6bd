import './negotiation.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type MarketNegotiation, type Purchase } from '#carreira';
import { clubLabel } from '#clubs';
import { asCoach } from '../../asCoach.ts';
import { openTalk } from '../../navigation.ts';
import { crest, I, identity, money, portraitOf, scoreText } from '../../parts/index.ts';
import { save, settle } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import type { Terms, View } from '../../view.ts';
import { contractText } from './athletes.ts';
import { clubTerms, contract, price, settled, verdict } from './purchase.ts';
import { exchanged, offerFor } from './sale.ts';
import { isOpen, otherClub, TOO_LATE } from './talks.ts';
import { type Amount, stepped, termsOf } from './terms.ts';

const { M } = Carreira;

/** For the notice that something was sent, when nobody will answer it. */
const inVain = (c: CareerState, talk: MarketNegotiation) =>
  M.comesTooLate(c, talk) && ({ text: TOO_LATE, kind: 'bad' } as const);

const talkOf = ({ c, neg }: View): MarketNegotiation | null => (neg ? M.negOf(c, neg) : null);

/** Changes what the user is about to propose. */
function edit(view: View, change: (terms: Terms, talk: MarketNegotiation) => Partial<Terms>): void {
  const talk = talkOf(view);
  if (!talk) return;
  const terms = termsOf(view, talk);
  view.terms = { ...terms, ...change(terms, talk) };
}

/** One talk about one athlete. */
export const negotiation: Screen = {
  rail: 'mercado',
  instead: (_, view) => (talkOf(view) ? null : 'mercado'),

  draw(c, view) {
    const talk = talkOf(view)!;
    const terms = termsOf(view, talk);
    return html`
      ${person(c, talk)}
      <div class="talk ${talk.stage}">
        <section class="card">
          ${steps(talk)} ${standing(c, talk)}
          ${withClub(talk) ? price(talk, terms) : nothing}
          <div class="scrolls" data-keep-scroll="negociacao">
            ${offers(c, talk, terms)} ${history(c, talk)}
          </div>
        </section>
        <section class="card">
          ${talk.dir === 'buy' ? contract(c, talk, terms) : exchanged(c, talk)}
        </section>
        ${ways(c, talk, terms)}
      </div>
    `;
  },

  actions: {
    'data-negociar': asCoach((view, nome) => {
      const result = M.start(view.c, nome);
      if (settle(view, result, () => null)) openTalk(view, result.neg.id);
    }),
    'data-step'(view, value) {
      const [field, direction] = value.split(':') as [Amount, string];
      edit(view, (terms, { ask }) => ({
        [field]: direction === 'ask' ? ask : stepped(terms, field, Number(direction)),
      }));
    },
    'data-ex'(view, value) {
      const [field, choice] = value.split(':') as [string, string];
      edit(view, () => ({ [field]: /^\d+$/.test(choice) ? Number(choice) : choice }));
    },
    'data-seasons'(view, seasons) {
      edit(view, () => ({ seasons: Number(seasons) }));
    },
    'data-swap'(view, nome) {
      edit(view, ({ swap }) => ({ swap: swap === nome ? null : nome }));
    },
    'data-send': asCoach((view) => {
      const talk = talkOf(view)!;
      const sent = settle(view, M.offer(view.c, talk.nome, termsOf(view, talk)), ({ neg }) => ({
        title: 'Proposta enviada',
        text: `Resposta ${Carreira.fmtDate(neg.due!)}`,
        kind: 'good',
        ...inVain(view.c, neg),
      }));
      if (sent) view.terms = null;
    }),
    'data-withdraw': asCoach((view, _, control) => {
      const { id, nome } = talkOf(view)!;
      if (!control.hasAttribute('data-confirmed')) {
        view.dialog = {
          kind: 'confirm',
          title: 'Desistir da negociação?',
          text: `${nome}: a proposta sai da mesa`,
          ok: 'Desistir',
          act: 'withdraw',
        };
        return;
      }
      M.withdraw(view.c, id);
      save(view);
      view.toast = { title: 'Negociação encerrada' };
      view.terms = null;
    }),
    'data-sell': asCoach((view, answer) => {
      const talk = talkOf(view)!;
      const result = Carreira.sell(view.c, talk.id, answer, termsOf(view, talk).fee);
      const done = settle(view, result, () => {
        // Whoever leaves is announced.
        if (answer === 'accept') return null;
        if (answer === 'decline') return { title: 'Proposta recusada' };
        return { title: 'Contraproposta enviada', ...inVain(view.c, talk) };
      });
      if (done) view.terms = null;
      // What could not be done may have ended the talk.
      else save(view);
    }),
  },
};

function person(c: CareerState, talk: MarketNegotiation): TemplateResult | typeof nothing {
  const seen = M.view(c, talk.nome);
  if (!seen) return nothing;
  const { p, pos, abbr, free } = seen.w;
  // Whoever was free may have found a club since.
  const other = otherClub(talk) ?? abbr;
  return identity(p, abbr ?? free?.from ?? '', {
    tags: html`
      <span class="badge quiet">${pos}</span>
      ${
        other
          ? html`<span class="club">${crest({ abbr: other })} ${clubLabel(other)}</span>`
          : html`<span class="badge good">Livre</span>`
      }
    `,
    about: [
      ['Nota', scoreText(seen)],
      ['Salário atual', money(p.salary || 0)],
      ['Contrato', contractText(p, abbr)],
    ],
  });
}

/** How far the talk has come. */
function steps({ dir, stage, status }: MarketNegotiation): TemplateResult {
  const all: [string, boolean][] =
    dir === 'sell'
      ? [['Proposta', true]]
      : [
          ['Clube', stage === 'club' && status !== 'done'],
          ['Atleta', stage === 'player' && status !== 'done'],
          ['Acordo', status === 'done'],
        ];
  return html`<ol class="steps">
    ${all.map(([name, on]) => html`<li aria-current=${on ? 'step' : nothing}>${name}</li>`)}
  </ol>`;
}

/** Whose turn it is, or how it ended. */
function standing(c: CareerState, talk: MarketNegotiation): TemplateResult {
  const { status, last, due, dueHour } = talk;
  const reply = due ? ` · ${Carreira.fmtShort(due)}${dueHour === null ? '' : ` ${dueHour}h`}` : '';
  const text = {
    answer: last || 'Sua vez',
    wait: M.comesTooLate(c, talk) ? TOO_LATE : `Aguardando resposta${reply}`,
    done: 'Negócio fechado',
    dead: last || 'Encerrada',
  }[status];
  return html`<p class="standing ${status}">${text}</p>`;
}

const withClub = (talk: MarketNegotiation): talk is Purchase =>
  talk.dir === 'buy' && talk.stage === 'club';

function offers(c: CareerState, talk: MarketNegotiation, terms: Terms) {
  if (talk.dir === 'sell') return offerFor(c, talk, terms);
  if (!withClub(talk)) return settled(talk);
  return talk.status === 'answer' ? clubTerms(terms) : nothing;
}

/** What was said, the newest first, each by a face or a crest. */
const history = (c: CareerState, { hist, nome, from }: MarketNegotiation) => html`<ol class="said">
  ${hist.toReversed().map(
    ({ who, text, date }) => html`<li class=${who === 'voce' ? 'own' : ''}>
      ${speaker(c, who, nome, from)}
      <p><small>${Carreira.fmtShort(date)}</small> ${text}</p>
    </li>`,
  )}
</ol>`;

function speaker(c: CareerState, who: string, nome: string, club: string | null): TemplateResult {
  if (who === 'atleta') return portraitOf(c, nome, club ?? '');
  if (who === 'diretoria') return I.diretoria;
  return crest({ abbr: who === 'voce' ? c.user : who });
}

/** What the user can do now, beside what his proposal is worth. */
function ways(c: CareerState, talk: MarketNegotiation, terms: Terms) {
  const mine = talk.status === 'answer';
  if (!isOpen(talk) || (talk.dir === 'sell' && !mine)) return nothing;
  return html`<footer class="card ways">
    ${
      talk.dir === 'sell'
        ? answers(M.isFair(c, talk), talk.fee, terms.fee)
        : html`
            ${verdict(c, talk, terms)}
            <button class="button warning" data-withdraw>Desistir</button>
            ${mine ? sendButton(M.canOffer(c, talk, terms)) : nothing}
          `
    }
  </footer>`;
}

/**
 * The screen recommends a bid only if it is fair. To ask for what is offered would be to accept it; and
 * whoever has asked for more reads what he accepts.
 */
const answers = (isFair: boolean, offered: number, asked: number) => html`
  <button class="button warning" data-sell="decline">Recusar</button>
  <button
    class="button ${isFair ? '' : 'primary'}"
    data-sell="counter"
    ?disabled=${asked <= offered}
  >
    Contrapropor
  </button>
  <button class="button ${isFair ? 'primary' : ''}" data-sell="accept">
    Aceitar ${money(offered)}
  </button>
`;

/** Says what a proposal lacks as long as it can't be sent. */
const sendButton = (lack: string | null) => html`<button
  class="button primary"
  data-send
  ?disabled=${lack !== null}
>
  ${lack ?? 'Enviar proposta'}
</button>`;
