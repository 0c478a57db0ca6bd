import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { findClub } from '#clubs';
import { counting, meter, money } from '../../parts/index.ts';

const { M, fmtDate } = Carreira;
const { cap, wildcards, lastHours } = M.RULES;

/** The user's club as the market sees it. */
export const clubOf = (c: CareerState) => findClub(c.world, c.user)!;

/** Whether there is a market today, and until or from when. */
export function windowLine(c: CareerState): { open: boolean; title: string; text: string } {
  const now = M.windowNow(c);
  if (!now) {
    const next = M.nextWindow(c);
    // The League's end sets the day of the window that follows it.
    const later = c.comp.kind === 'league' ? 'Abre depois da Liga' : 'Abre na pré-temporada';
    const text = next ? `${next.label} abre ${fmtDate(next.open)}` : later;
    return { open: false, title: 'Mercado fechado', text };
  }
  if (!M.lastDay(c)) {
    const title = `${now.label} ${now.kind === 'pre' ? 'aberto' : 'aberta'}`;
    return { open: true, title, text: `Até ${fmtDate(now.close)}` };
  }
  const [first, last] = lastHours;
  const { hour } = c.market;
  const text = hour === null ? `Começa às ${first}h` : `Agora ${hour}h · fecha às ${last}h`;
  return { open: true, title: `${now.label} · último dia`, text };
}

/** What the window allows, and what the user's club has for it. */
export function marketStrip(c: CareerState): TemplateResult {
  const { open, title, text } = windowLine(c);
  const club = clubOf(c);
  const payroll = Carreira.payroll(club);
  return html`<header class="card market-strip ${open ? 'open' : ''}">
    <p class="window"><strong class="title">${title}</strong><small>${text}</small></p>
    <p>
      <b class="figure">${counting('caixa', c.clubs[c.user]!.cash, { format: 'money' })}</b>
      <small>caixa</small>
    </p>
    <p class="payroll">
      <b class="figure">${money(payroll)}</b><small>folha de ${money(cap)}</small>
      ${meter((100 * payroll) / cap, payroll > cap ? 'red' : 'teal')}
    </p>
    <p>
      <b class="figure">${M.wcOf(club).length}/${wildcards}</b><small>wildcards</small>
    </p>
  </header>`;
}
