import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, counted, type PickOffer } from '#carreira';
import { crest, type Fact, money } from '../../parts/index.ts';
import { prospectCard } from './prospects.ts';
import type { Room } from './room.ts';
import { squadCount } from './squadCount.ts';

const { D } = Carreira;

/** Whom the user looks at or what he is offered, what his squad lacks, and the pick itself. */
export function sidePanel(room: Room): TemplateResult {
  const { c, chosen } = room;
  const { offer } = c.draft;
  return html`<aside class="card side">
    <div class="about scrolls">
      ${offer ? offerBlock(c, offer) : chosen ? prospectCard(c, chosen, [projection(chosen)]) : nothing}
      <h3 class="kicker">Seu elenco</h3>
      ${squadCount(c)}
      <p class="quiet">${needs(c)}</p>
      <h3 class="kicker">Suas escolhas</h3>
      ${ownPicks(room)}
    </div>
    ${offer ? ANSWERS : chosen ? pickButton(room) : nothing}
  </aside>`;
}

const offerBlock = (c: CareerState, { club, money: sum, mine, theirs }: PickOffer) => html`
  <div class="offer">
    <h2>Proposta pela sua escolha</h2>
    <p>
      ${crest({ abbr: club })}
      <span>
        ${Carreira.teamName(c, club)} oferece <b class="figure">${money(sum)}</b> pela escolha
        <strong>${mine}</strong>; você fica com a <strong>${theirs}</strong>.
      </span>
    </p>
  </div>
`;

const ANSWERS = html`<div class="ways">
  <button class="button" data-droffer="0" data-focus>Recusar</button>
  <button class="button primary" data-droffer="1">Aceitar</button>
</div>`;

const projection = ({ proj }: Carreira.D.RankedAthlete): Fact => [
  'Projeção',
  proj ? `Rodada ${proj}` : 'Depois da 30ª',
];

function needs(c: CareerState): string {
  const missing = D.missing(c, c.user).map(
    ({ pos, falta }) => pos + (falta > 1 ? ` ×${falta}` : ''),
  );
  const lack = missing.length > 0 ? `Falta ${missing.join(', ')}` : 'Posições cobertas';
  return `${lack} · ${counted(D.slotsOf(c, c.user), 'vaga', 'vagas')}`;
}

function ownPicks({ c, own }: Room): TemplateResult {
  const made = c.draft.picks.filter(({ club, nome }) => club === c.user && nome);
  if (made.length === 0) return html`<p class="figure">${own.join(' · ')}</p>`;
  return html`<p class="picks">
    ${made.map(({ n, nome }) => html`<span class="badge gold">${n ? `${n} · ` : ''}${nome}</span>`)}
  </p>`;
}

/** Why the user can't pick whom he looks at. */
export function obstacle({
  live,
  turn,
  next,
  chosen,
  isLegal,
}: Pick<Room, 'live' | 'turn' | 'next' | 'chosen' | 'isLegal'>): string | null {
  if (!live) return 'Draft não começou';
  if (!turn) return next ? `Sua escolha · ${next}` : 'Sem escolhas';
  if (isLegal(chosen!.pos)) return null;
  return chosen!.pos === 'GOL' ? 'Já tem dois goleiros' : 'Preencha a posição que falta';
}

function pickButton(room: Room): TemplateResult {
  const { nome } = room.chosen!;
  const reason = obstacle(room);
  return html`<button class="button primary" data-drpick=${nome} ?disabled=${reason !== null}>
    ${reason ?? `Escolher ${nome.split(' ')[0]}`}
  </button>`;
}
