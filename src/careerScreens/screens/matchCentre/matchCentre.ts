import './matchCentre.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import type { CareerState, MatchCenterRecord, RatingRow } from '#carreira';
import { Carreira, counted } from '#carreira';
import { clubColour } from '#clubs';
import type { Side } from '#engine';
import { counting, nota, portraitOf, scoreboard, tabOf, tabs, tone } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { isOpen } from '../senders.ts';
import { moments } from './moments.ts';
import { statistics } from './statistics.ts';

/** What a small window shows of the match. */
const TABS = { lances: 'Lances', numeros: 'Números' } as const;
type Tab = keyof typeof TABS;

/** The user's last match: what happened, its numbers, and who was good. */
export const matchCentre: Screen = {
  rail: 'jogo',

  instead: (c) => (c.lastMatch?.mc ? null : 'central'),

  draw(c, view) {
    const { mc } = c.lastMatch!;
    const tab = tabOf(view, 'mc', TABS);
    const colours = `--home: ${clubColour(mc.home, 0)}; --away: ${clubColour(mc.away, 1)}`;
    return html`
      ${header(c, mc, tab)}
      <div class="floor show-${tab}" style=${colours}>
        ${moments(c, mc)} ${statistics(mc)}
        <aside class="card people">
          <div class="scrolls">${mc.mvp ? best(c, mc.mvp) : nothing} ${ratings(c, mc)}</div>
          ${actions(c, mc)}
        </aside>
      </div>
    `;
  },
};

function header({ user }: CareerState, mc: MatchCenterRecord, tab: Tab): TemplateResult {
  const { fixture, date, home, away, score, shootout, label, winner } = mc;
  const goals = (side: Side) =>
    counting(`mc${side}:${fixture}:${date}`, score[side], { from0: true });
  const [look, outcome] = winner === user ? ['good', 'vitória'] : ['bad', 'derrota'];
  const end = shootout ? `shootout ${shootout.join(' a ')}` : 'Match Ball';
  return html`<header>
    ${scoreboard(
      [home, away],
      html`<h1 class="figure">${goals(0)} × ${goals(1)}</h1><p class="end"><span>${label} · </span>${end}</p>`,
      (abbr) => (abbr === user ? html`<span class="badge ${look}">${outcome}</span>` : html``),
      winner === home ? 0 : 1,
    )}
    <div class="tabs">${tabs('mc', TABS, tab)}</div>
  </header>`;
}

const goalText = (goals: number): string => (goals > 0 ? counted(goals, 'gol', 'gols') : '');

function best(c: CareerState, [nome, , club, rating, goals, assists]: RatingRow): TemplateResult {
  const deeds = [Carreira.teamName(c, club), goalText(goals), assists > 0 && `${assists} assist.`];
  return html`<div class="best" style="--club: ${clubColour(club)}">
    ${portraitOf(c, nome, club, 'large')}
    <div>
      <p class="quiet">Melhor em campo</p>
      <h2>${nome}</h2>
      <p>${deeds.filter(Boolean).join(' · ')}</p>
    </div>
    <b class="figure hi">${nota(rating)}</b>
  </div>`;
}

/** How many have room under the best. */
const RATED = 12;

function ratings({ user }: CareerState, { ratings, mvp }: MatchCenterRecord): TemplateResult {
  const others = ratings.filter(([nome, , club]) => nome !== mvp?.[0] || club !== mvp[2]);
  return html`
    <h3 class="kicker">Notas</h3>
    <ol class="ratings">
      ${others.slice(0, RATED).map(([nome, pos, club, rating, goals, assists]) => {
        const deeds = [goals > 0 && `${goals}g`, assists > 0 && `${assists}a`];
        return html`<li class=${club === user ? 'own' : ''}>
          <small>${pos}</small><span>${nome}</span>
          <small>${deeds.filter(Boolean).join(' ')}</small>
          <b class="figure ${rating === null ? '' : tone(rating)}">${nota(rating)}</b>
        </li>`;
      })}
    </ol>
  `;
}

function actions({ inbox, phase }: CareerState, { date }: MatchCenterRecord): TemplateResult {
  const press = inbox.find(
    (message) => isOpen(message) && message.from === 'imprensa' && message.date === date,
  );
  return html`<div class="ways">
    ${press ? html`<button class="button primary" data-msg=${press.id}>Coletiva</button>` : nothing}
    ${phase === 'fired' ? nothing : html`<button class="button" data-teamtalk>Falar com elenco</button>`}
    <button class="button" data-nav="tabela">Classificação</button>
  </div>`;
}
