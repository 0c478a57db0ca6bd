import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira, type PlayedTryout, type TryoutTeam } from '#carreira';
import { clubLabel, POSITIONS, type Position } from '#clubs';
import {
  empty,
  estimate,
  nota,
  origin,
  portrait,
  score,
  tabs,
  tryoutLine,
} from '../../parts/index.ts';

const { A, TR } = Carreira;

/** How many of the best are shown. */
const LEADERS = 14;

/** The best of all teams, or the athletes of one. */
export function athletePanel(
  c: CareerState,
  { teams, games }: PlayedTryout,
  tab: string | undefined,
): TemplateResult {
  const played = games.some(({ result }) => result);
  const chosen = tab ?? (played ? 'lideres' : teams[0]!.abbr);
  const labels = { lideres: 'Destaques', ...Object.fromEntries(teams.map(teamLabel)) };
  const rows =
    chosen === 'lideres'
      ? TR.leaders(c, LEADERS).map(({ nome, pos, team }) => row(c, nome, pos, team))
      : teamRows(c, teams.find(({ abbr }) => abbr === chosen) ?? teams[0]!);
  return html`<section class="athletes car-columns">
    <div class="car-chips" data-fit>${tabs('to', labels, chosen, 'car-chip')}</div>
    <p class="heads" aria-hidden="true">
      <span class="name">Atleta</span><span>Try-out</span><span>Nota</span>
    </p>
    ${keyed(
      chosen,
      html`<ul class="list scrolls" data-keep-scroll="tryout">
        ${rows}${rows.length === 0 ? html`<li>${empty('Sem partida jogada')}</li>` : nothing}
      </ul>`,
    )}
  </section>`;
}

const teamLabel = ({ abbr }: TryoutTeam) => [abbr, `Time ${abbr}`];

const teamRows = (c: CareerState, { names }: TryoutTeam) =>
  POSITIONS.flatMap((pos) => names[pos].map((nome) => row(c, nome, pos, null)));

/** Somebody who plays for a place; `team` is named among those of other teams. */
function row(c: CareerState, nome: string, pos: Position | null, team: string | null) {
  const { p, home, about } = whereabouts(c, nome);
  const stats = TR.statOf(c, nome);
  const mean = stats && TR.avg(stats);
  const line = [team ? `Time ${team}` : '', about, stats ? tryoutLine(stats) : ''];
  return html`<li class="row">
    ${portrait(p ?? { nome }, home ?? '')}
    <span class="grow">
      <strong>${nome}</strong>
      <small><b>${pos}</b> ${line.filter(Boolean).join(' · ')}</small>
    </span>
    <b class="figure mean ${look(mean)}">${nota(mean)}</b>
    ${p ? score(estimate(c, p, home)) : html`<b class="figure">–</b>`}
  </li>`;
}

/** Of a mean rating. */
function look(mean: number | null): string {
  if (mean === null) return '';
  if (mean >= 8) return 'hi';
  return mean < 6 ? 'lo' : '';
}

/** Where he is now, and the club that he comes from or has joined. */
function whereabouts(c: CareerState, nome: string) {
  const pooled = c.draft.pool[nome];
  if (pooled) {
    const { player: p, from: home } = pooled;
    return { p, home, about: origin(pooled, c.ath[nome]?.perfil?.idade) };
  }
  const rostered = A.playerOf(c, nome);
  if (!rostered) return { p: null, home: null, about: 'Saiu do pool' };
  const { p, abbr } = rostered;
  return { p, home: abbr, about: `Já no ${clubLabel(abbr)}` };
}
