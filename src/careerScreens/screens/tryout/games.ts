import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type PlayedTryout, type TryoutGame } from '#carreira';
import { clubColour } from '#clubs';
import type { Side } from '#engine';
import { nota } from '../../parts/index.ts';

/** All games by their days, the latest first that has come; those that are due can be watched or decided. */
export function gamesPanel(c: CareerState, { games }: PlayedTryout): TemplateResult {
  const all = [...new Set(games.map(({ date }) => date))];
  const days = [
    ...all.filter((day) => day <= c.date).reverse(),
    ...all.filter((day) => day > c.date),
  ];
  return html`<section class="games">
    <h2 class="kicker">Partidas</h2>
    <div class="scrolls" data-keep-scroll="to-games">
      ${days.map(
        (day) => html`
          <h3>${Carreira.fmtDate(day)}${day === c.date ? ' · hoje' : ''}</h3>
          ${games.filter(({ date }) => date === day).map((game) => gameCard(c, game))}
        `,
      )}
    </div>
  </section>`;
}

function gameCard(c: CareerState, game: TryoutGame): TemplateResult {
  const { id, date, result } = game;
  const due = !result && date <= c.date;
  return html`<article class="game ${due ? 'due' : ''}">
    ${team(game, 0)}
    <b class="figure">${result ? result.score.join(' × ') : '×'}</b>
    ${team(game, 1)}
    ${result ? html`<p>${story(game)}</p>` : nothing}
    ${
      due
        ? html`<div class="ways">
            <button class="button" data-to-sim=${id}>Simular</button>
            <button class="button primary" data-to-watch=${id}>Assistir</button>
          </div>`
        : nothing
    }
  </article>`;
}

/** A team in the colours that it wears. */
function team({ home, away, result }: TryoutGame, side: Side): TemplateResult {
  const letter = [home, away][side]!;
  const lost = result && result.winner !== side;
  return html`<span class="team ${lost ? 'lost' : ''}" style="--club: ${clubColour(letter, side)}">
    Time ${letter}
  </span>`;
}

function story({ watched, result }: TryoutGame): string {
  const { shootout, mvp } = result!;
  return [
    watched ? 'Assistida' : 'Simulada',
    shootout ? `shootout ${shootout.join(' a ')}` : '',
    mvp ? `destaque ${mvp.nome} ${nota(mvp.nota)}` : '',
  ]
    .filter(Boolean)
    .join(' · ');
}

/** "Time A 3 × 2 Time B". */
export const resultText = ({ home, away, result }: TryoutGame): string =>
  `Time ${home} ${result!.score.join(' × ')} Time ${away}`;
