import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type MarketNegotiation } from '#carreira';
import { clubColour, clubLabel } from '#clubs';
import { crest, portraitOf } from '../../parts/index.ts';

export const isOpen = ({ status }: MarketNegotiation): boolean =>
  status === 'wait' || status === 'answer';

/** What takes the place of an answer that would come too late. */
export const TOO_LATE = 'A janela fecha antes da resposta';

/** Days that a talk is remembered after it began. */
const REMEMBERED = 14;

/** The user's talks: those that go on, and those of the last days. */
export const recentTalks = (c: CareerState): MarketNegotiation[] =>
  c.market.negs.filter(
    (talk) => isOpen(talk) || Carreira.diffDays(talk.created, c.date) <= REMEMBERED,
  );

/** With whom the user's club talks; nobody is between it and a free agent. */
export const otherClub = ({ dir, from, to }: MarketNegotiation): string | null =>
  dir === 'buy' ? from : to;

export const talkTable = (
  c: CareerState,
  talks: readonly MarketNegotiation[],
): TemplateResult => html`<div class="market-table talks">
  <p class="head" aria-hidden="true">
    <span>Atleta</span><span class="with">Com</span><span>Situação</span><span></span>
  </p>
  <div class="list scrolls" data-keep-scroll="negociacoes">
    ${talks.map((talk) => talkRow(c, talk))}
  </div>
</div>`;

function talkRow(c: CareerState, talk: MarketNegotiation): TemplateResult {
  const { id, nome, pos, dir, from, status, last } = talk;
  const other = otherClub(talk);
  const late = Carreira.M.comesTooLate(c, talk);
  const waits = late ? TOO_LATE : 'Aguardando resposta';
  return html`<button
    class="row ${status}"
    data-neg=${id}
    style="--club: ${clubColour(other ?? c.user)}"
  >
    <span class="who">
      ${portraitOf(c, nome, from ?? '')}
      <span class="grow">
        <strong>${nome}</strong>
        <small class="about"><b>${pos}</b> ${dir === 'buy' ? 'compra' : 'venda'}</small>
      </span>
    </span>
    <span class="with club">
      ${other ? html`${crest({ abbr: other })} ${clubLabel(other)}` : 'Livre'}
    </span>
    <span class="about-it">
      <strong>${status === 'wait' ? waits : last || 'Em negociação'}</strong>
      <small>${late ? nothing : turn(talk)}</small>
    </span>
    <b class="word">${isOpen(talk) ? 'Abrir' : 'Ver'}</b>
  </button>`;
}

function turn({ status, due }: MarketNegotiation): string {
  if (status === 'wait') return due ? `até ${Carreira.fmtShort(due)}` : '';
  return { answer: 'sua vez', done: 'fechada', dead: 'encerrada' }[status];
}
