import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { clubColour, clubLabel, POSITIONS, type TeamRow, uniformOf } from '#clubs';
import { AthleteCard, TacticsPlan } from '#match';
import { clubName } from './clubName.ts';
import { openSheet } from './covers.ts';
import { crest } from './crest.ts';
import { jersey } from './jersey.ts';
import './clubs.css';
import type { Picker } from './picker.ts';
import { choose } from './steps.ts';

/** What the game knows of the club that is looked at, and the button that takes it. */
export function clubDetail(p: Picker): TemplateResult {
  const club = p.teams[p.focus]!;
  const { accent } = uniformOf(club.abbr, 'home');
  const size = TacticsPlan.rosterOf(club).length;
  return html`<section
    class="club-detail"
    style="--club: ${clubColour(club.abbr)}; --trim: ${accent}"
    aria-label=${clubLabel(club.abbr)}
  >
    <header>
      ${crest(club)}
      <h2 class="title">${clubLabel(club.abbr)}</h2>
      <span class="quiet">${clubName(club)}</span>
      ${club.tolvarLeague ? html`<span class="badge gold to-end">Tolvar League</span>` : nothing}
    </header>
    <div class="tabs" role="tablist">
      ${tab(p, 'resumo', 'Resumo')} ${tab(p, 'elenco', `Elenco · ${size}`)}
    </div>
    ${keyed(
      club,
      html`<div class="about scrolls" role="tabpanel">
        ${p.tab === 'resumo' ? summary(club) : squad(p, club)}
      </div>`,
    )}
    ${chooseButton(p, club)}
  </section>`;
}

const tab = (p: Picker, name: Picker['tab'], label: string) => html`<button
  role="tab"
  aria-selected=${p.tab === name}
  @click=${() => {
    p.tab = name;
    p.show();
  }}
>
  ${label}
</button>`;

function summary(club: TeamRow): TemplateResult {
  const { abbr, presidents, roster } = club;
  const most = Math.max(1, ...POSITIONS.map((pos) => roster[pos].length));
  const star = TacticsPlan.rosterOf(club).reduce<TacticsPlan.SquadPlayer | null>(
    (best, athlete) => (best && best.pontuacao >= athlete.pontuacao ? best : athlete),
    null,
  );
  const kit = (variant: 'home' | 'away', caption: string) =>
    html`<figure>${jersey(uniformOf(abbr, variant))}<figcaption>${caption}</figcaption></figure>`;
  return html`<dl class="summary">
    <div class="president">
      <dt>Presidente</dt>
      <dd>${presidents.map(({ name }) => name).join(', ') || 'Sem presidente no cadastro'}</dd>
    </div>
    <div class="kits">
      <dt>Uniformes</dt>
      <dd>${kit('home', 'Titular')}${kit('away', 'Reserva')}</dd>
    </div>
    <div class="lines">
      <dt>Elenco · ${TacticsPlan.rosterOf(club).length}</dt>
      ${POSITIONS.map(
        (pos) => html`<dd style="--share: ${roster[pos].length / most}">
          <span>${pos}</span><span class="figure">${roster[pos].length}</span>
          <span class="progress"></span>
        </dd>`,
      )}
    </div>
    ${
      star
        ? html`<div class="star">
            <dt>Destaque</dt>
            <dd>
              ${AthleteCard.portrait(star, abbr)}
              <span><strong>${star.nome}</strong> <small>${star.pos} · #${star.numero}</small></span>
            </dd>
          </div>`
        : nothing
    }
  </dl>`;
}

const squad = (p: Picker, club: TeamRow) => html`<div class="list squad">
  ${byRating(club).map(
    (athlete) => html`<button
      class="row"
      @click=${({ currentTarget }: Event) => openSheet(p, athlete, currentTarget as HTMLElement)}
    >
      ${AthleteCard.portrait(athlete, club.abbr)}
      <span class="grow">
        <strong>${athlete.nome}</strong><small>${athlete.pos} · #${athlete.numero}</small>
      </span>
      <span class="figure">${AthleteCard.fmt(athlete.pontuacao, 2)}</span>
    </button>`,
  )}
</div>`;

/** By position, the best first. */
const byRating = (club: TeamRow) =>
  TacticsPlan.rosterOf(club).sort(
    (a, b) => POSITIONS.indexOf(a.pos) - POSITIONS.indexOf(b.pos) || b.pontuacao - a.pontuacao,
  );

function chooseButton(p: Picker, club: TeamRow): TemplateResult {
  const own = p.step === 1 && club === p.home;
  return html`<button class="button primary" ?disabled=${own} @click=${() => choose(p)}>
    ${own ? 'Já é o seu time' : choiceText(p) + clubLabel(club.abbr)}
  </button>`;
}

function choiceText({ request, step, managed }: Picker): string {
  if (request.single) return request.cta ?? 'Escolher ';
  if (step === 1) return managed ? 'Enfrentar ' : 'Visitante: ';
  if (!managed) return 'Mandante: ';
  return request.mode === 'coach' ? 'Comandar ' : 'Jogar com ';
}
