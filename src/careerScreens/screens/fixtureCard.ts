import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel, type KitSet, matchKits } from '#clubs';
import { currentBatch } from '#competition';
import { duel, jersey } from '#shell';
import { phaseLabel } from '../frame/labels.ts';
import { crest, form, I } from '../parts/index.ts';
import { isOpen } from './senders.ts';

/** The user's next match and what he can do before it. */
export function fixtureCard(c: CareerState): TemplateResult {
  const match = Carreira.nextUserMatch(c);
  if (!match) return restCard(c);
  const { date, opp } = match;
  const days = Carreira.diffDays(c.date, date);
  const today = days === 0;
  const kits = matchKits(c.user, opp);
  return html`<section class="card fixture-card ${today ? 'today' : ''}">
    <header class="line">
      <h2 class="kicker">${today ? 'Hoje' : 'Próximo jogo'} · ${Carreira.fmtDate(date)}</h2>
      <span class="badge to-end ${today ? 'gold' : 'blue'}">${wait(days)}</span>
    </header>
    ${duel([c.user, opp], html`${I.coroa}<span class="figure versus">×</span>`, (abbr) =>
      shape(c, abbr, kits[abbr === c.user ? 0 : 1]),
    )}
    <p class="line foot">
      <small>${currentBatch(c.comp)?.label} · técnico ${Carreira.coachOf(c, opp)}</small>
      ${lastResult(c)}
    </p>
    ${today ? matchDay(c, opp) : otherDay(c, opp)}
  </section>`;
}

function wait(days: number): string {
  if (days === 0) return 'dia de jogo';
  return days === 1 ? 'amanhã' : `em ${days} dias`;
}

/** What a club wears, its place and its last results. */
function shape(c: CareerState, abbr: string, kit: KitSet): TemplateResult {
  const { j, pos, group } = Carreira.standing(c, abbr) ?? {};
  return html`
    <span class="kit">${jersey(kit.uniform)}</span>
    ${j ? html`<span class="standing">${pos}º${group ? ` grupo ${group}` : ''}</span>` : nothing}
    ${form(c, abbr)}
  `;
}

function lastResult({ lastMatch }: CareerState) {
  if (!lastMatch) return nothing;
  const { won, score, opp, mc } = lastMatch;
  return html`<button
    class="button plain to-end ${won ? 'won' : 'lost'}"
    data-nav=${mc ? 'partida' : nothing}
  >
    Último · ${won ? 'V' : 'D'} ${score.replace(' a ', '×')} ${clubLabel(opp)}
  </button>`;
}

const matchDay = (c: CareerState, opp: string) => html`
  <div class="car-chips" data-fit>
    <button class="car-chip" aria-pressed="true" data-nav="prejogo">
      Pré-jogo${Carreira.preTalkDone(c) ? '' : ' · preleção'}
    </button>
    <button class="car-chip" data-club=${opp}>Adversário</button>
  </div>
  <div class="ways">
    <button class="button" data-play="sim">Simular</button>
    <button class="button" data-play="coach">Comandar</button>
    <button class="button primary" data-play="play">Jogar</button>
  </div>
`;

function otherDay(c: CareerState, opp: string): TemplateResult {
  const question = c.inbox.find((message) => message.from === 'imprensa' && isOpen(message));
  // Elsewhere a window's last day passes by the hour.
  const long = Carreira.M.lastDay(c);
  return html`<div class="car-chips" data-fit>
    <button class="car-chip" data-club=${opp}>Adversário</button>
    <button class="car-chip" data-nav="treino">Treino</button>
    <button class="car-chip" data-teamtalk>Falar com elenco</button>
    <button class="car-chip" data-nav="elenco">Escalação</button>
    <button class="car-chip" data-nav="mercado">Mercado</button>
    ${question ? html`<button class="car-chip" data-msg=${question.id}>Imprensa</button>` : nothing}
    <button class="car-chip" data-day ?data-keep=${long}>+1 dia</button>
  </div>`;
}

/** The user's club has no game to play. */
function restCard(c: CareerState): TemplateResult {
  const date = Carreira.batchDate(c);
  return html`<section class="card fixture-card rest">
    <p class="kicker">${phaseLabel(c)}</p>
    <div class="middle">
      ${I.coroa}
      <h1>${clubLabel(c.user)} fora desta fase</h1>
      <p class="quiet">${date ? `Próxima rodada ${Carreira.fmtDate(date)}` : 'Temporada encerrada'}</p>
    </div>
  </section>`;
}

/** The user has lost his job, and others may want him. */
export function firedCard(c: CareerState): TemplateResult {
  const offers = c.offers ?? [];
  return html`<section class="card fixture-card">
    <header class="line">
      <h2 class="kicker">Carreira · temporada ${c.season}</h2>
      <span class="badge red to-end">demitido</span>
    </header>
    <h1>A diretoria encerrou o seu trabalho</h1>
    <div class="list scrolls offers">
      ${offers.map((abbr) => offer(c, abbr))}
      ${offers.length === 0 ? html`<p class="quiet">Nenhuma proposta agora</p>` : nothing}
    </div>
    <button class="button" data-newcareer>Nova carreira</button>
  </section>`;
}

function offer(c: CareerState, abbr: string): TemplateResult {
  const coach = c.clubs[abbr]?.coach;
  return html`<button class="row" data-offer=${abbr}>
    ${crest({ abbr })}
    <span class="grow">
      <strong>${Carreira.teamName(c, abbr)}</strong>
      <small>Vaga aberta · ${coach ? `sai ${coach}` : ''}</small>
    </span>
    <b class="word">Assumir</b>
  </button>`;
}
