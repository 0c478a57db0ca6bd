import './inbox.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira, type InboxMessage, type PhotoRef } from '#carreira';
import { empty, faceOf, options, photo } from '../parts/index.ts';
import { save } from '../saving.ts';
import type { Screen } from '../screen.ts';
import type { View } from '../view.ts';
import { isNew, isOpen, senderOf } from './senders.ts';

/** The chosen message, or else the newest. */
const currentOf = ({ inbox }: CareerState, { msg }: View): InboxMessage | undefined =>
  inbox.find(({ id }) => id === msg) ?? inbox[0];

/** All that the user has been told and asked. */
export const inbox: Screen = {
  rail: 'central',

  seen(view) {
    const message = currentOf(view.c, view);
    // A question stays new until it is answered.
    if (!message || message.read || isOpen(message)) return;
    message.read = true;
    save(view);
  },

  draw(c, view) {
    const current = currentOf(c, view);
    if (!current) return empty('Caixa vazia');
    return html`
      <div class="list scrolls messages" data-keep-scroll="caixa">
        ${c.inbox.map((message) => row(c, message, message === current))}
      </div>
      ${keyed(current.id, scene(c, current))}
    `;
  },

  actions: {
    'data-opt'(view, option, { dataset }) {
      const answer = Carreira.answer(view.c, dataset.msgId!, option);
      if (!answer) return;
      save(view);
      view.toast = { title: 'Resposta registrada', text: answer.effect, kind: 'good' };
    },
  },
};

function row(c: CareerState, message: InboxMessage, current: boolean): TemplateResult {
  const { id, title, date } = message;
  const { label, icon } = senderOf(message);
  return html`<button class="row" data-msg=${id} aria-current=${current}>
    ${icon}
    <span class="grow">
      <strong>${label}</strong><small>${Carreira.fmtShort(date)}</small>
      <small class="about">${title}</small>
    </span>
    ${isNew(c, message) ? html`<i class="dot" role="img" aria-label="nova"></i>` : nothing}
  </button>`;
}

function scene(c: CareerState, message: InboxMessage): TemplateResult {
  const { kind, eyebrow, answer, title, body } = message;
  return html`<article class="card scene">
    <div class="scrolls">
      <header>
        ${sender(c, message)}
        <p class="quiet">
          ${eyebrow || senderOf(message).label}
          ${
            kind === 'decision'
              ? html`<span class="badge ${answer ? 'teal' : 'gold'}">${answer ? 'respondida' : 'decisão'}</span>`
              : nothing
          }
        </p>
        <h1>${title}</h1>
      </header>
      ${body ? html`<p>${body}</p>` : nothing}
    </div>
    ${next(c, message)}
  </article>`;
}

/** Who speaks, or whom it is about; where that is nobody, what it is about. */
function sender(c: CareerState, message: InboxMessage): TemplateResult {
  const ph = pictured(c, message);
  return ph
    ? photo({ id: message.id, clubs: [c.user], ph }, 'face')
    : html`<span class="car-photo face">${senderOf(message).icon}</span>`;
}

function pictured(c: CareerState, { from, alvo, neg, data }: InboxMessage): PhotoRef | null {
  const about = alvo ?? (neg && Carreira.M.negOf(c, neg)?.nome) ?? data?.nome ?? data?.mvp;
  const athlete = about || (from === 'vestiario' && c.clubs[c.user]!.captain);
  if (typeof athlete === 'string') return faceOf(c, athlete);
  const president = from === 'diretoria' && c.presidents[c.user];
  return president ? { k: 'pres', abbr: c.user, nome: president } : null;
}

/** What the user can do about a message, or has done. */
function next(c: CareerState, message: InboxMessage) {
  const { kind, neg, alvo, answer, expired } = message;
  if (kind === 'neg') {
    const talks = neg ? Carreira.M.negOf(c, neg) : null;
    if (!talks) return nothing;
    const open = talks.status === 'answer' || talks.status === 'wait';
    return html`<button class="button ${open ? 'primary' : ''}" data-neg=${talks.id}>
      ${open ? 'Abrir negociação' : 'Ver negociação'}
    </button>`;
  }
  if (kind === 'scout' && alvo) {
    return html`<button class="button primary" data-alvo=${alvo}>Ver atleta</button>`;
  }
  if (kind !== 'decision') return nothing;
  if (answer) return outcome('Sua resposta', answer.label, answer.effect);
  if (expired) return outcome('Sem resposta', 'O momento passou');
  const all = message.options ?? [];
  return options(
    all,
    (option, content) => html`<button
      class="row"
      data-opt=${option.id}
      data-msg-id=${message.id}
      ?data-focus=${option === all[0]}
    >
      ${content}
    </button>`,
  );
}

const outcome = (kicker: string, said: string, effect = '') => html`<div class="outcome">
  <p class="kicker">${kicker}</p>
  <strong>${said}</strong>
  ${effect ? html`<p>${effect}</p>` : nothing}
</div>`;
