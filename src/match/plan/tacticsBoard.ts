import { html, nothing, svg, type TemplateResult } from 'lit-html';
import { repeat } from 'lit-html/directives/repeat.js';
import type { Position } from '#clubs';
import { zoneHome } from '#engine';
import { holdPresses, icons } from '#look';
import { dragged } from './drag.ts';
import type { GamePlan, PlanInstruction } from './gamePlan.ts';
import './tacticsBoard.css';
import { ATK, DEF, MARK, type Option, POS_LABEL } from './tables.ts';

/** With or without the ball. */
export type BoardPhase = keyof GamePlan['zones'];

export interface BoardPlayer {
  /** What the host calls him. */
  key: string;
  name: string;
  portrait: TemplateResult;
  number?: number;
  /** Decides what he can be told to do with the ball. */
  pos: Position;
  /** He keeps goal and takes no zone. */
  gk: boolean;
  zones: Partial<Record<BoardPhase, string>>;
  instr: PlanInstruction | null;
}

export interface BoardModel {
  which: BoardPhase;
  /** Key of the chosen athlete; without him the first outfielder is chosen. */
  selected: string | null;
  /** The club's colour. */
  kit?: string;
  players: readonly BoardPlayer[];
  /** Why nothing can be changed now. */
  lock?: string;
  /** Only who stands where, with portraits and without instructions. */
  positionOnly?: boolean;
  /** Stands in place of the switch between the phases. */
  phaseLabel?: string;
}

/** What the person asks for; the host does it and draws the board again. */
export interface BoardHandlers {
  select(key: string): void;
  setWhich(which: BoardPhase): void;
  setZone(key: string, which: BoardPhase, zone: string): void;
  setInstr(key: string, patch: Partial<PlanInstruction>): void;
}

/** Column by column, from the own goal on the left to the attack. */
const ZONES = [
  ...['D1', 'D2', 'D3', 'D4', 'D5'],
  ...['M6', 'M7', 'M8', 'M9', 'M10'],
  ...['M1', 'M2', 'M3', 'M4', 'M5'],
  ...['A1', 'A2', 'A3', 'A4', 'A5'],
];
const GOAL = { hx: 0.045, hy: 0.5 };

/** A pitch to put athletes on, and what the chosen one is told to do. */
export function render(model: BoardModel, on: BoardHandlers): TemplateResult {
  const { players, selected, positionOnly, phaseLabel } = model;
  const chosen =
    players.find(({ key }) => key === selected) ?? players.find(({ gk }) => !gk) ?? players[0];
  return html`<div class="board" style="--kit: ${model.kit ?? '#3d65ed'}">
    ${pitch(model, chosen, on)}
    ${
      positionOnly
        ? nothing
        : html`<div class="board-side scrolls">
            ${phaseLabel ? nothing : phaseSwitch(model, on)}
            ${chosen ? instructions(model, chosen, on) : nothing}
          </div>`
    }
  </div>`;
}

function pitch(model: BoardModel, chosen: BoardPlayer | undefined, on: BoardHandlers) {
  const { players, which, lock, phaseLabel } = model;
  const keeper = players.find(({ gk }) => gk);
  const placed = players.filter((player) => !player.gk && player.zones[which]);
  const zone = (id: string) => {
    const holder = placed.find((player) => player.zones[which] === id);
    return html`<button
      class="zone"
      data-zone=${id}
      data-taken=${holder ? '' : nothing}
      aria-label=${`Zona ${id}${holder ? `, ${holder.name}` : ''}`}
      @click=${() => chosen && !chosen.gk && !lock && on.setZone(chosen.key, which, id)}
    >
      ${id}
    </button>`;
  };
  return html`
    <div class="pitch">
      ${LINES}
      ${repeat(
        keeper ? [...placed, keeper] : placed,
        ({ key }) => key,
        (player) => chip(player, model, player === chosen, on),
      )}
      <div class="zones">${ZONES.map(zone)}</div>
      <p class="pitch-note">
        <span>${phaseLabel}</span><span class="to-end">Ataque ${icons.arrow}</span>
      </p>
      ${lock ? html`<p class="lock">${lock}</p>` : nothing}
    </div>
  `;
}

function chip(player: BoardPlayer, model: BoardModel, chosen: boolean, on: BoardHandlers) {
  const { key, name, number, gk, zones } = player;
  const { which, lock, positionOnly } = model;
  const { hx, hy } = gk ? GOAL : zoneHome(zones[which]!)!;
  const drag = dragged('.zone', (zone) => {
    on.select(key);
    on.setZone(key, which, zone.dataset.zone!);
  });
  return html`<button
    class="chip"
    data-keeper=${gk ? '' : nothing}
    aria-pressed=${chosen}
    aria-label=${[number, name].filter(Boolean).join(' ')}
    style="--x: ${hx}; --y: ${hy}"
    @click=${() => on.select(key)}
    @pointerdown=${gk || lock ? null : drag}
  >
    ${positionOnly ? player.portrait : html`<b class="figure"><span>${number}</span></b>`}
    <small>${name.split(' ')[0]}</small>
  </button>`;
}

const phaseSwitch = ({ which }: BoardModel, on: BoardHandlers) => {
  const phase = (value: BoardPhase, label: string) =>
    html`<button aria-pressed=${which === value} @click=${() => on.setWhich(value)}>${label}</button>`;
  return html`<div class="options" role="group" aria-label="Fase do plano">
    ${phase('withBall', 'Com bola')} ${phase('withoutBall', 'Sem bola')}
  </div>`;
};

/** Something that an athlete can be told, and what each answer changes. */
interface Question {
  title: string;
  options: readonly Option[];
  value: string | null | undefined;
  patch: (value: string | null) => Partial<PlanInstruction>;
}

function questionsFor({ pos, gk, instr }: BoardPlayer, which: BoardPhase): Question[] {
  if (which === 'withBall') {
    const team: Option = ['', gk ? 'Padrão' : 'Do time'];
    const options = [team, ...ATK[gk ? 'GOL' : pos]];
    return [{ title: 'Com bola', options, value: instr?.attack, patch: (attack) => ({ attack }) }];
  }
  if (gk) return [];
  const markTarget = instr?.markTarget ?? null;
  const defense: Question = {
    title: 'Sem bola',
    options: DEF,
    value: instr?.defense,
    patch: (value) => ({
      defense: value,
      markTarget: value === 'marcar' ? markTarget : null,
    }),
  };
  const target: Question = {
    title: 'Marcar',
    options: MARK,
    value: markTarget,
    patch: (value) => ({ markTarget: value }),
  };
  return instr?.defense === 'marcar' ? [defense, target] : [defense];
}

function instructions(model: BoardModel, player: BoardPlayer, on: BoardHandlers) {
  const { which, lock } = model;
  const { key, name, number, pos, gk, zones } = player;
  const zone = gk ? undefined : zones[which];
  const questions = questionsFor(player, which);
  const answer = ({ currentTarget }: Event, patch: Partial<PlanInstruction>) => {
    const side = (currentTarget as Element).closest('.board-side')!;
    const last = side.lastElementChild;
    on.setInstr(key, patch);
    if (side.lastElementChild === last) return;
    // It has led to another question, below what a phone shows.
    side.lastElementChild!.scrollIntoView({ block: 'nearest' });
    holdPresses();
  };
  return html`
    <header class="line">
      ${player.portrait}
      <div class="grow">
        <h3>${number ? html`<span class="quiet">#${number}</span> ` : nothing}${name}</h3>
        <p class="quiet">${POS_LABEL[gk ? 'GOL' : pos]}${zone ? ` · zona ${zone}` : ''}</p>
      </div>
    </header>
    ${questions.length === 0 ? html`<h3 class="kicker">Sem bola</h3><p>Na meta</p>` : nothing}
    ${questions.map(
      ({ title, options, value, patch }) => html`
        <h3 class="kicker">${title}</h3>
        <div class="options orders" role="group" aria-label=${title}>
          ${options.map(
            ([option, label]) => html`<button
              aria-pressed=${option === (value ?? '')}
              ?disabled=${Boolean(lock)}
              @click=${(event: Event) => answer(event, patch(option || null))}
            >
              ${label}
            </button>`,
          )}
        </div>
      `,
    )}
  `;
}

/** In metres. */
const LINES = html`<svg class="lines" viewBox="0 0 50 32" aria-hidden="true">
  <path
    d="M.3.3H49.7V31.7H.3zM25 .3V31.7M.3 3H13.3V29H.3M.3 8.5H4.8V23.5H.3M49.7 3H36.7V29H49.7M49.7 8.5H45.2V23.5H49.7"
  ></path>
  <circle cx="25" cy="16" r="6.5"></circle>
  ${[9, 25, 41].map((x) => svg`<circle class="mark" cx=${x} cy="16" r=".35"></circle>`)}
</svg>`;
