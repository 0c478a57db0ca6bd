import { html, nothing, type TemplateResult } from 'lit-html';
import { CARD_FACES, cardBack, cardFront } from '#broadcast';
import { clubColour, clubLabel, type KitSet, matchKits, type TeamRow } from '#clubs';
import { NimbraSessionConfig, TacticsPlan } from '#match';
import { clubName } from './clubName.ts';
import { openPlan } from './covers.ts';
import { crest } from './crest.ts';
import { jersey } from './jersey.ts';
import type { Picker } from './picker.ts';
import './preMatch.css';
import type { MatchRequest } from './request.ts';
import { confirm, goBack } from './steps.ts';

/** The pairing as it will take the pitch, the secret cards, the plan and the way into the match. */
export function preMatch(p: Picker, request: MatchRequest): TemplateResult {
  const { managed, home, away } = p;
  if (!home || !away) return html``;
  const [ours, theirs] = matchKits(home.abbr, away.abbr);
  return html`
    <div class="body pre-match">
      ${side(managed ? 'Seu time' : 'Mandante', home, ours)}
      <div class="between">
        <p class="versus"><span class="figure">×</span><strong>${request.label ?? 'Amistoso'}</strong></p>
        ${managed ? secretCards(p, away) : nothing}
      </div>
      ${side(managed ? 'Adversário' : 'Visitante', away, theirs)}
    </div>
    <footer>${managed && p.plan ? planSummary(p, p.plan) : nothing}${actions(p, request)}</footer>
  `;
}

const side = (role: string, club: TeamRow, { uniform, variant }: KitSet) => html`
  <section class="side" style="--club: ${clubColour(club.abbr)}; --trim: ${uniform.accent}">
    <p class="kicker">${role}</p>
    <h2 class="title">${crest(club)} ${clubLabel(club.abbr)}</h2>
    <p class="quiet">${clubName(club)}</p>
    <figure>
      ${jersey(uniform)}
      <figcaption>${variant === 'away' ? 'Reserva' : 'Titular'}</figcaption>
    </figure>
  </section>
`;

/** The user's card turns over when it is drawn; the opponent's stays as it is. */
function secretCards({ cards }: Picker, opponent: TeamRow): TemplateResult {
  const own = cards && CARD_FACES[cards[0]];
  return html`<section class="hands" aria-label="Carta secreta">
    <div class="hand">
      <div class="deck" data-drawn=${cards ? '' : nothing}>
        <div class="pile">${cardBack()}${cardBack()}</div>
        <div class="turning">${cardBack()}${cards ? cardFront({ cardType: cards[0] }) : nothing}</div>
      </div>
      <p role="status">
        <span class="kicker">Sua carta</span>
        <strong>${own ? own.label : 'A sortear'}</strong>
        <small>${own ? own.effect : `Baralho · ${NimbraSessionConfig.SECRET_DECK.length} cartas`}</small>
      </p>
    </div>
    <div class="hand">
      <div class="deck"><div class="turning">${cardBack()}</div></div>
      <p>
        <span class="kicker">${clubLabel(opponent.abbr)}</span>
        <strong>${cards ? 'Guardada' : 'A sortear'}</strong>
      </p>
    </div>
  </section>`;
}

function planSummary(p: Picker, plan: TacticsPlan.GamePlan): TemplateResult {
  const formation = TacticsPlan.formation(plan.formation)!;
  const { preset, ment } = plan.style;
  const style = TacticsPlan.PRESETS.find((known) => known.style.preset === preset)?.label;
  const [, mentality] = TacticsPlan.MENT.find(([value]) => value === ment)!;
  return html`<div class="plan-summary">
    <p>
      <span class="kicker">Plano de jogo</span>
      <strong>${formation.label} · ${formation.name}</strong>
      <small>${style ?? 'Estilo personalizado'} · ${mentality}</small>
    </p>
    <button
      class="button"
      @click=${({ currentTarget }: Event) => openPlan(p, currentTarget as HTMLElement)}
    >
      Editar plano
    </button>
  </div>`;
}

function actions(p: Picker, { choice, fixed, mode }: MatchRequest): TemplateResult {
  const drawn = !p.managed || p.cards !== null;
  const undecided = drawn && p.managed && choice;
  const match = mode === 'play' || mode === undefined ? 'Jogar partida' : 'Assistir partida';
  return html`
    ${
      fixed
        ? nothing
        : html`<button class="button plain other-opponent" @click=${() => goBack(p)}>
            Trocar adversário
          </button>`
    }
    ${
      undecided
        ? html`<button class="button" @click=${() => confirm(p, 'coach')}>
            <span>Comandar<small>Você é o técnico</small></span>
          </button>`
        : nothing
    }
    <button
      class="button primary"
      data-focus
      @click=${() => confirm(p, undecided ? 'play' : undefined)}
    >
      ${
        undecided
          ? html`<span>Jogar<small>Você controla os atletas</small></span>`
          : drawn
            ? match
            : 'Sortear carta'
      }
    </button>
  `;
}
