import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { repeat } from 'lit-html/directives/repeat.js';
import { Carreira } from '#carreira';
import { POSITIONS, type Position } from '#clubs';
import { empty, type PositionFilter, positionChips, score } from '../../parts/index.ts';
import { face, originOf, type Prospect } from './prospects.ts';
import type { Room } from './room.ts';

/** Potential that makes a prospect a promise. */
const PROMISE = 0.66;

/** Everybody who can be picked, as the user sees them. */
export function rankingColumn(room: Room, filter: PositionFilter): TemplateResult {
  const { c, list, turn, isLegal, chosen } = room;
  const shown = list.filter(({ pos }) => filter === 'todos' || pos === filter);
  const stars = new Set(Carreira.TR.leaders(c, 5).map(({ nome }) => nome));
  const shut = new Set(POSITIONS.filter((pos) => turn && !isLegal(pos)));
  const row = (athlete: Room['list'][number]) => html`<button
    class="row ${shut.has(athlete.pos) ? 'shut' : ''}"
    data-drsel=${athlete.nome}
    aria-current=${athlete === chosen}
  >
    ${projection(athlete.proj)} ${face(athlete)}
    <span class="grow">
      <strong>${athlete.nome}</strong>
      <small><b>${athlete.pos}</b> ${tag(athlete, shut, stars)}
        <span>${originOf(athlete)}</span></small>
    </span>
    ${score(athlete)}
  </button>`;
  return html`<section class="ranking car-columns">
    <div class="car-chips">${positionChips('drpos', filter, (pos) => (pos === 'todos' ? list.length : null))}</div>
    <p class="heads" aria-hidden="true"><span>Proj.</span><span class="name">Atleta</span><span>Nota</span></p>
    ${keyed(
      filter,
      html`<div class="list scrolls" data-keep-scroll="drrank">
        ${repeat(shown, ({ nome }) => nome, row)}
        ${shown.length === 0 ? empty('Ninguém nesta posição') : nothing}
      </div>`,
    )}
  </section>`;
}

const projection = (round: number | null) =>
  round === null
    ? html`<span class="projection quiet">–</span>`
    : html`<b class="projection ${round === 1 ? 'gold' : ''}">R${round}</b>`;

function tag(
  { nome, pos, known, pf }: Prospect,
  shut: ReadonlySet<Position>,
  stars: ReadonlySet<string>,
) {
  if (shut.has(pos)) return html`<b class="badge">fora</b>`;
  if (stars.has(nome)) return html`<b class="badge gold">Try-out</b>`;
  return known && pf && pf.pot >= PROMISE ? html`<b class="badge teal">Promessa</b>` : nothing;
}
