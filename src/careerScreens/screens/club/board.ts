import './club.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import { crest, empty, type Fact, facts, I, meter, photo, share } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';

const { AM } = Carreira;

/** The user's board, his record, and his colleagues. */
export const board: Screen = {
  rail: 'mais',
  draw: (c) => html`${directors(c)} ${past(c)} ${coaches(c)}`,
};

const trust = (patience: number) =>
  meter(patience, patience <= 30 ? 'bad' : patience < 50 ? 'warn' : 'good');

function directors(c: CareerState): TemplateResult {
  const { user, season, record, trophies, amb, coach, presidents } = c;
  const { patience, goal } = c.board;
  const { fans = 60 } = c.clubs[user]!;
  const president = presidents[user];
  const expected = amb.press?.season === season ? amb.press.order.indexOf(user) + 1 : null;
  const rivals = AM.rivalsOf(c, user).slice(0, 3);
  return html`<section class="card scrolls">
    <h2 class="kicker">Diretoria</h2>
    <div class="people">
      ${president ? person(c, 'pres', president, 'Presidente') : nothing}
      ${person(c, 'coach', coach.name, 'Técnico')}
    </div>
    ${facts([
      ...when(!president, ['Presidente', '–']),
      ['Reputação', Carreira.reputation(c)],
      ...when(expected, ['Aposta da imprensa', `${expected}º`]),
      ['Meta', goal?.text ?? '–'],
      ['Temporada', String(season)],
      ['Jogos · vitórias', `${record.games} · ${record.wins}`],
      ['Títulos', String(trophies.length)],
    ])}
    <div class="meters">
      ${trust(patience)}<small>Confiança ${patience} de 100</small> ${meter(fans, 'good')}
      <small>Torcida ${AM.fansLabel(fans).toLowerCase()} · ${fans} de 100</small>
    </div>
    ${
      rivals.length > 0
        ? html`<h3 class="kicker">Rivais</h3>
            <div class="car-chips rivals">
              ${rivals.map(
                ({ abbr, classic }) => html`<button
                  class="car-chip"
                  data-club=${abbr}
                  aria-pressed=${classic}
                >
                  ${clubLabel(abbr)}${classic ? ' · clássico' : ''}
                </button>`,
              )}
            </div>`
        : nothing
    }
  </section>`;
}

/** A fact that isn't always there. */
const when = (there: unknown, fact: Fact): Fact[] => (there ? [fact] : []);

const person = ({ user }: CareerState, k: 'pres' | 'coach', nome: string, role: string) => html`<p>
  ${photo({ id: k, clubs: [user], ph: { k, abbr: user, nome } }, 'face')}
  <span><small>${role}</small><strong>${nome}</strong></span>
</p>`;

/** Bars are as long as a place is good. */
const LAST_PLACE = 10;

function past({ history }: CareerState): TemplateResult {
  return html`<section class="card scrolls wide-car">
    <h2 class="kicker">Histórico</h2>
    ${history.toReversed().map(
      ({ comp, season, place, label, goal, met, club }) => html`<p class="car-entry">
        <span>
          <strong>${comp} · temporada ${season}</strong>
          <small>
            ${label}${comp === 'Liga' && goal ? ` · meta ${met ? '' : 'não '}cumprida` : ''}
          </small>
        </span>
        ${crest({ abbr: club })} ${share(1 - (place - 1) / LAST_PLACE)}
      </p>`,
    )}
    ${history.length === 0 ? empty('Primeira temporada', I.trofeu) : nothing}
  </section>`;
}

function coaches(c: CareerState): TemplateResult {
  return html`<section class="card scrolls coaches">
    <h2 class="kicker line">Técnicos da liga <span class="to-end">confiança</span></h2>
    <ul class="list">
      ${Object.entries(c.clubs).map(([abbr, { coach, patience }]) => {
        const own = abbr === c.user;
        return html`<li class="row" aria-current=${own || nothing}>
          ${crest({ abbr })}
          <span class="grow">
            <strong>${own ? c.coach.name : coach}</strong><small>${Carreira.teamName(c, abbr)}</small>
          </span>
          ${trust(own ? c.board.patience : patience)}
        </li>`;
      })}
    </ul>
  </section>`;
}
