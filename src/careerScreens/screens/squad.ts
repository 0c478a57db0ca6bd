import './squad.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira } from '#carreira';
import { counted, round } from '#common';
import {
  catLabel,
  conditionLook,
  contrato,
  emptyCard,
  formaBars,
  I,
  meter,
  money,
  moodIc,
  nota,
  type PositionFilter,
  portrait,
  positionChips,
  positionOf,
  promessa,
  type SquadRow,
  situ,
  squad,
} from '../parts/index.ts';
import type { Screen } from '../screen.ts';

const HEADS = 'Atleta,Nota,Forma,Condição,Moral,Situação,Contrato,Salário'.split(',');

/** The user's squad, as it stands today. */
export const squadScreen: Screen = {
  rail: 'elenco',

  draw(c, view) {
    const rows = squad(c);
    const filter = positionOf(view, 'elenco');
    const of = (filter: PositionFilter) =>
      rows.filter(({ pos }) => filter === 'todos' || pos === filter);
    const shown = of(filter);
    return html`
      <div class="car-chips" data-fit>
        ${positionChips('elenco', filter, (pos) => of(pos).length)}
        <button class="car-chip" data-nav="treino">Treino</button>
        <button class="car-chip" data-teamtalk>Falar com elenco</button>
        <small class="fitness" data-keep>${fitness(c)}</small>
      </div>
      <p class="heads" aria-hidden="true">
        <span>#</span>${HEADS.map((head) => html`<span>${head}</span>`)}
      </p>
      ${
        shown.length > 0
          ? keyed(
              filter,
              html`<div class="list scrolls" data-keep-scroll="elenco">
                ${shown.map((row) => athlete(c, row))}
              </div>`,
            )
          : emptyCard('Ninguém nesta posição', I.elenco, SEARCH)
      }
    `;
  },
};

const SEARCH = html`<button class="button" data-nav="mercado">Buscar atletas</button>`;

/** How many can play, and why the others can't. */
function fitness(c: CareerState): string {
  const { aptos, lesao, susp } = Carreira.A.summary(c, c.user);
  return [
    `${aptos} aptos`,
    lesao > 0 ? counted(lesao, 'lesionado', 'lesionados') : '',
    susp > 0 ? counted(susp, 'suspenso', 'suspensos') : '',
  ]
    .filter(Boolean)
    .join(' · ');
}

function athlete(c: CareerState, row: SquadRow): TemplateResult {
  const { p, pos, a, xi, listed } = row;
  const rating = p.pontuacao >= 15 ? 'hi' : p.pontuacao < 11 ? 'lo' : '';
  return html`<button class="row ${xi ? 'starts' : ''}" data-player=${p.nome} data-pos=${pos}>
    <b class="figure number">${p.numero || nothing}</b>
    <span class="who">
      ${portrait(p, c.user)}
      <span>
        <strong>${p.nome}</strong>
        <small>
          <b>${pos}</b> ${catLabel(p)}
          ${c.clubs[c.user]!.captain === p.nome ? html`<b class="gold">Capitão</b>` : nothing}
          ${promessa(a) ? html`<b class="teal">Promessa</b>` : nothing}
          ${listed ? html`<b class="warn">à venda</b>` : nothing}
        </small>
      </span>
    </span>
    <b class="figure rating ${rating}">${nota(p.pontuacao)}</b>
    ${formaBars(a)}
    <span class="condition ${conditionLook(a.cond)}">${round(a.cond)}%${meter(a.cond)}</span>
    ${moodIc(Carreira.A.playerMorale(c, p.nome))}
    <span>${situ(row)}</span>
    <span class="contract">${contrato(p)}</span>
    <span class="contract">${p.category === 'WILDCARD' ? money(p.salary) : '–'}</span>
  </button>`;
}
