import { html, nothing, type TemplateResult } from 'lit-html';
import { Carreira, type DraftPick } from '#carreira';
import { clubLabel } from '#clubs';
import { crest, I, money } from '../../parts/index.ts';
import type { View } from '../../view.ts';
import type { Room } from './room.ts';

/** The picks of all clubs, made and to come, and what the earlier ones would cost the user. */
export function orderColumn(room: Room): TemplateResult {
  const { c, order, own } = room;
  const made = new Map(c.draft.picks.map((pick) => [pick.n, pick]));
  return html`<section class="order">
    <h2 class="line kicker">
      Ordem ${own.length > 0 ? html`<span class="to-end">suas ${own.join(', ')}</span>` : nothing}
    </h2>
    <ol class="list scrolls" data-keep-scroll="drordem">
      ${order.map((club, i) => pickRow(room, club, i + 1, made.get(i + 1)))}
    </ol>
  </section>`;
}

function pickRow(room: Room, club: string, n: number, pick: DraftPick | undefined): TemplateResult {
  const { c, now } = room;
  const current = n === now?.n;
  const state = pick ? 'done' : current ? 'now' : '';
  return html`<li class="row ${state} ${club === c.user ? 'own' : ''}">
    <b class="figure">${n}</b>
    ${crest({ abbr: club })}
    <span class="grow">${pickText(room, club, current, pick)}</span>
    ${pick || current ? nothing : tradeChip(room, club, n)}
  </li>`;
}

function pickText({ turn }: Room, club: string, current: boolean, pick: DraftPick | undefined) {
  const label = clubLabel(club);
  if (pick) {
    return html`<strong>${pick.nome ?? 'Passa'}</strong>
      <small>${pick.nome ? `${pick.pos} · ` : ''}${label}</small>`;
  }
  return current
    ? html`<strong>${turn ? 'Sua vez' : 'Escolhendo'}</strong><small>${label}</small>`
    : html`<span>${label}</span>`;
}

/** Buys a pick before the user's next one. */
function tradeChip({ c, next, now }: Room, club: string, n: number) {
  const buyable = club !== c.user && n < (next ?? 0) && n > (now?.n ?? 0);
  const quote = buyable && Carreira.D.tradeQuote(c, n);
  if (!quote) return nothing;
  const price = money(quote.price);
  return html`<button
    class="trade"
    data-trade=${n}
    aria-label="Subir para a escolha ${n} por ${price}"
    ?disabled=${quote.price > Carreira.M.cashOf(c, c.user)}
  >
    ${I.up}${price.replace('R$ ', '')}
  </button>`;
}

/** Scrolls to the pick on the clock when the draft has moved on and it is out of sight. */
export function follow({ c, dr }: View, host: HTMLElement): void {
  const { cur, stage } = c.draft;
  if (stage !== 'live' || dr!.followed === cur) return;
  const row = host.querySelector<HTMLElement>('.order .now');
  const list = row?.parentElement;
  // A small window may show another column.
  if (!row || !list?.clientHeight) return;
  dr!.followed = cur;
  const top = row.offsetTop - list.offsetTop;
  const { scrollTop, clientHeight } = list;
  if (top >= scrollTop && top + row.offsetHeight <= scrollTop + clientHeight) return;
  list.scrollTop = top - clientHeight / 3;
}
