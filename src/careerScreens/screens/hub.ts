import './hub.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type InboxMessage } from '#carreira';
import { counted, find } from '#common';
import { show } from '../navigation.ts';
import { counting, empty, I, meter, newsRow } from '../parts/index.ts';
import { save } from '../saving.ts';
import type { Screen } from '../screen.ts';
import { firedCard, fixtureCard } from './fixtureCard.ts';
import { asks, isOpen, senderOf } from './senders.ts';

/** The career's home: the next match, what waits for the user, and how his club stands. */
export const hub: Screen = {
  rail: 'central',

  draw: (c) => html`
    <div class="column">${c.phase === 'fired' ? firedCard(c) : fixtureCard(c)} ${figures(c)}</div>
    <div class="column">${pending(c)} ${goal(c)}</div>
    ${news(c)}
  `,

  actions: {
    'data-offer'(view, club) {
      if (!Carreira.acceptOffer(view.c, club)) return;
      save(view);
      view.toast = { title: 'Novo clube', text: Carreira.teamName(view.c, club), kind: 'good' };
      show(view, 'central');
    },
    'data-newcareer'(view) {
      view.close();
      find('GameShell')!.pickCareerClub();
    },
  },
};

/** How fit, happy, trusted and rich the user's club is. */
function figures(c: CareerState): TemplateResult {
  const { morale, cash } = c.clubs[c.user]!;
  const { total, aptos } = Carreira.A.summary(c, c.user);
  const out = total - aptos;
  const mood = morale >= 65 ? 'good' : morale < 45 ? 'warn' : '';
  return html`<div class="figures">
    <button class=${out > 0 ? 'warn' : ''} data-nav="elenco">
      <b class="figure">${aptos}</b><small>aptos ${out > 0 ? `· ${out} fora` : `de ${total}`}</small>
    </button>
    <p class=${mood}>
      <b class="figure">${Carreira.moraleLabel(morale)}</b><small>moral do grupo</small>
    </p>
    <p><b class="figure">${counting('conf', c.board.patience)}</b><small>confiança</small></p>
    <p>
      <b class="figure">${counting('caixa', cash, { format: 'money' })}</b><small>em caixa</small>
    </p>
  </div>`;
}

/** A talk waits for him; of its messages the newest says where it stands. */
const isHisTurn = (c: CareerState, { id, neg }: InboxMessage): boolean =>
  neg !== undefined &&
  Carreira.M.negOf(c, neg)?.status === 'answer' &&
  c.inbox.find((message) => message.neg === neg)?.id === id;

function isPending(c: CareerState, message: InboxMessage): boolean {
  if (message.kind === 'decision') return isOpen(message);
  if (message.kind === 'neg') return isHisTurn(c, message);
  return message.important && !message.read;
}
/** Messages that the hub has room for. */
const SHOWN = 4;

/** What the calendar has for him today, on a screen of its own. */
function today(c: CareerState) {
  const block = Carreira.D.block(c);
  if (block) return { screen: block.kind, label: block.label, about: 'Draft' };
  const games = Carreira.TR.today(c).length;
  if (games === 0) return null;
  const about = counted(games, 'partida', 'partidas');
  return { screen: 'tryout', label: 'Try-out do Draft', about };
}

/** What needs the user: the day's business, what he should answer and what he should read. */
function pending(c: CareerState): TemplateResult {
  const business = today(c);
  const messages = c.inbox
    .filter((message) => isPending(c, message))
    .sort((one, other) => Number(asks(other)) - Number(asks(one)))
    .slice(0, SHOWN);
  const count = messages.length + (business ? 1 : 0);
  return html`<section class="card pending">
    <h2 class="kicker line">
      Precisa de você ${count > 0 ? html`<span class="badge red">${count}</span>` : nothing}
    </h2>
    <div class="list scrolls">
      ${
        business
          ? html`<button class="row unread" data-nav=${business.screen}>
              ${I.draft} ${task(business.label, business.about, c.date, 'Abrir')}
            </button>`
          : nothing
      }
      ${messages.map((message) => messageRow(message))} ${count === 0 ? empty('Tudo respondido', I.check) : nothing}
    </div>
  </section>`;
}

function messageRow(message: InboxMessage): TemplateResult {
  const { id, title, date, read } = message;
  const { label, icon } = senderOf(message);
  return html`<button class="row ${read ? '' : 'unread'}" data-msg=${id}>
    ${icon}
    ${task(title, label, date, asks(message) ? 'Responder' : 'Ler')}
  </button>`;
}

const task = (title: string, about: string, date: string, word: string) =>
  html`<span class="grow task">
    <strong>${title}</strong>
    <small>${about}\u00a0· ${Carreira.fmtShort(date)}</small><b class="word">${word}</b>
  </span>`;

/** What the board wants, and how patient it and the fans are. */
function goal(c: CareerState): TemplateResult {
  const { patience, goal } = c.board;
  const { fans = 60 } = c.clubs[c.user]!;
  // The goal is one for the League.
  const row = c.comp.kind === 'league' ? Carreira.standing(c, c.user) : null;
  const onTrack = goal && row?.j ? row.pos! <= goal.max : null;
  return html`<section class="card goal">
    ${
      goal
        ? html`<p>
            ${
              onTrack === null
                ? nothing
                : html`<span class="badge ${onTrack ? 'teal' : 'gold'}">
                    ${onTrack ? 'no caminho' : 'abaixo'}
                  </span>`
            }
            Meta: <strong>${goal.text}</strong>
          </p>`
        : nothing
    }
    ${meter(patience, patience <= 30 ? 'red' : patience < 50 ? 'gold' : 'teal')}
    <p class="line">
      <small class="trust">Confiança da diretoria ${patience} de 100</small>
      <small class="to-end">
        Torcida ${Carreira.AM.fansLabel(fans).toLowerCase()} · ${fans}
      </small>
    </p>
  </section>`;
}

/** Stories that the hub has room for. */
const STORIES = 6;

const news = (c: CareerState) => html`<section class="card news">
  <h2 class="kicker line">
    Velbo News <button class="button plain to-end" data-nav="noticias">Todas</button>
  </h2>
  <div class="list scrolls">
    ${c.news.slice(0, STORIES).map((story) => newsRow(c, story))}
    ${c.news.length === 0 ? empty('Sem notícias ainda', I.news) : nothing}
  </div>
</section>`;
