import './club.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import {
  athletesOf,
  clubColour,
  findClub,
  type Position,
  type RosterPlayer,
  uniformOf,
} from '#clubs';
import { counted } from '#common';
import { allFixtures, involves, isPlayed } from '#competition';
import { jersey } from '#shell';
import {
  catLabel,
  crest,
  empty,
  estimate,
  facts,
  fixtureList,
  form,
  I,
  portrait,
  score,
  table,
} from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';

const { A, AM } = Carreira;

/** What the user knows of another club. */
export const clubSheet: Screen = {
  rail: 'mais',
  instead: (c, { club }) =>
    !club || club === c.user || !findClub(c.world, club) ? 'elenco' : null,

  draw: (c, { club }) => html`
    ${identity(c, club!)} ${squad(c, club!)}
    <div class="stack scrolls">${lastGames(c, club!)} ${topScorer(c, club!)}</div>
  `,
};

function place(c: CareerState, abbr: string) {
  const { j, pos, group } = Carreira.standing(c, abbr) ?? {};
  return j
    ? html`<span class="badge gold">${pos}º${group ? ` grupo ${group}` : ''}</span>`
    : nothing;
}

function identity(c: CareerState, abbr: string): TemplateResult {
  const { patience, fans = 60, morale, captain } = c.clubs[abbr]!;
  const { j, v, d, sg = 0 } = Carreira.standing(c, abbr) ?? {};
  const classic = AM.isClassic(c, abbr, c.user);
  return html`<section class="card scrolls wide-car" style="--club: ${clubColour(abbr)}">
    <header class="club-head">
      ${crest({ abbr }, 'large')} ${jersey(uniformOf(abbr, 'home'))}
      <h1>${Carreira.teamName(c, abbr)}</h1>
      <p class="line">${place(c, abbr)} ${j ? form(c, abbr) : nothing}</p>
    </header>
    ${facts([
      ['Técnico', Carreira.coachOf(c, abbr)],
      ['Presidente', c.presidents[abbr] ?? '–'],
      ['Campanha', j ? `${v}V ${d}D` : 'estreia'],
      ['Saldo', j ? `${sg > 0 ? '+' : ''}${sg}` : '–'],
      ['Moral', A.moraleLabel(morale)],
      ['Diretoria', `${patience} de 100`],
      ['Torcida', AM.fansLabel(fans)],
      ['Capitão', captain ?? '–'],
      ['Contra o seu', classic ? 'Clássico' : `Rival ${AM.rivalry(c, abbr, c.user)}`],
    ])}
  </section>`;
}

function squad(c: CareerState, abbr: string): TemplateResult {
  return html`<section class="squad">
    <h2 class="line">
      ${crest({ abbr })} ${Carreira.teamName(c, abbr)} <span class="to-end">${place(c, abbr)}</span>
    </h2>
    <div class="scrolls" data-keep-scroll="time">
      ${table(
        'athletes',
        ['Atleta', 'Nota', 'Situação'],
        athletesOf(findClub(c.world, abbr)!).map(({ pos, athlete }) =>
          athleteRow(c, abbr, pos, athlete),
        ),
      )}
    </div>
  </section>`;
}

const SITUATIONS: Readonly<Record<string, readonly [look: string, label: string]>> = {
  lesao: ['bad', 'Lesão'],
  susp: ['warn', 'Suspenso'],
};

function athleteRow(
  c: CareerState,
  abbr: string,
  pos: Position,
  athlete: RosterPlayer,
): TemplateResult {
  const [look, situation] = SITUATIONS[A.status(c, athlete.nome).key] ?? ['good', 'Apto'];
  return html`<button class="row" data-alvo=${athlete.nome}>
    <span class="name">
      ${portrait(athlete, abbr)}
      <span class="grow">
        <strong>${athlete.nome}</strong><small><b>${pos}</b> · ${catLabel(athlete)}</small>
      </span>
    </span>
    ${score(estimate(c, athlete, abbr))}
    <span class="state ${look}">${situation}</span>
  </button>`;
}

const GAMES = 5;

function lastGames({ comp }: CareerState, abbr: string): TemplateResult {
  const games = allFixtures(comp)
    .filter((game) => isPlayed(game) && !game.challenger && involves(game, abbr))
    .slice(-GAMES)
    .reverse();
  return html`<section class="card">
    <h2 class="kicker">Últimos jogos</h2>
    ${games.length > 0 ? fixtureList(games, comp.user) : empty('Sem jogos ainda', I.jogo)}
  </section>`;
}

function topScorer(c: CareerState, abbr: string): TemplateResult | typeof nothing {
  const goalsOf = ({ nome }: RosterPlayer): number => c.ath[nome]?.s.g ?? 0;
  const best = athletesOf(findClub(c.world, abbr)!)
    .map(({ athlete }) => athlete)
    .reduce((best, one) => (goalsOf(one) > goalsOf(best) ? one : best));
  const goals = goalsOf(best);
  if (goals === 0) return nothing;
  return html`<section class="card">
    <h2 class="kicker">Artilheiro do clube</h2>
    <p class="line">
      ${portrait(best, abbr)}
      <span><strong>${best.nome}</strong><br />
        <small>${counted(goals, 'gol', 'gols')} na temporada</small></span>
    </p>
  </section>`;
}
