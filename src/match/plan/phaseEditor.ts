import { html, nothing, type TemplateResult } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import type { TeamRow } from '#clubs';
import { clamp } from '#common';
import type { FormatKind, Role } from '#engine';
import { drawIcon, holdPresses } from '#look';
import { portrait } from '../athleteCard/portrait.ts';
import type { GamePlan, PhaseFormatPack } from './gamePlan.ts';
import './phaseEditor.css';
import {
  phaseCount,
  phaseFormat,
  setPhaseKeeper,
  setPhasePlayer,
  setPhaseZone,
} from './phaseFormats.ts';
import { moveEscalation } from './plan.ts';
import { byName, isMissing, rosterOf } from './squad.ts';
import { FORMAT_SIZES } from './tables.ts';
import * as TacticsBoard from './tacticsBoard.ts';

/** What the editor shows; its host keeps it while the plan is being edited. */
export interface PhaseView {
  /** The order of coming on, or the line-ups of the reduced formats. */
  kind: 'escalation' | FormatKind;
  /** Size of the format, n against n. */
  n: number;
  /** Whose zones the board shows. */
  role: Role;
  /** The athlete chosen on the board. */
  selected: string | null;
}

export const newPhaseView = (): PhaseView => ({
  kind: 'escalation',
  n: 3,
  role: 'attack',
  selected: null,
});

/** Takes the edited plan, or none when only the view has changed; then draws again. */
export type PhaseChange = (plan?: GamePlan) => void;

/** All that the editor's parts look at. */
interface Editing {
  team: TeamRow;
  plan: GamePlan;
  view: PhaseView;
  change: PhaseChange;
}

const KINDS = { escalation: 'Escalonado', dice: 'Dado', matchball: 'Matchball' } as const;
const ROLES = { attack: 'Quando ataca', defense: 'Quando defende' } as const;
const keysOf = <Key extends string>(table: Readonly<Record<Key, string>>) =>
  Object.keys(table) as Key[];

/** What a plan says of the stages in which a club fields fewer than seven. */
export function render(
  team: TeamRow,
  plan: GamePlan,
  view: PhaseView,
  change: PhaseChange,
): TemplateResult {
  const editing = { team, plan, view, change };
  const { kind } = view;
  const kinds = keysOf(KINDS).map(
    (key) => html`<button
      aria-pressed=${key === kind}
      @click=${() => look(editing, { kind: key, n: key === 'dice' ? 3 : 5 })}
    >
      ${KINDS[key]}
    </button>`,
  );
  return html`<div class="phases">
    <nav class="options" aria-label="Fase da partida">${kinds}</nav>
    ${kind === 'escalation' ? escalation(editing) : format(editing, kind)}
  </div>`;
}

const portraitIn = (team: TeamRow, name: string): TemplateResult =>
  portrait(byName(team, name) ?? { nome: name }, team.abbr);

/** Turns to something else, where nobody is chosen yet. */
function look({ view, change }: Editing, patch: Partial<PhaseView>): void {
  Object.assign(view, patch, { selected: null });
  change();
}

const UP = drawIcon('M12 19V5M6 11l6-6 6 6');
const DOWN = drawIcon('M12 5v14M6 13l6 6 6-6');

function escalation({ team, plan, change }: Editing): TemplateResult {
  const order = plan.escalation;
  const move =
    (i: number, delta: -1 | 1) =>
    ({ currentTarget, detail }: MouseEvent) => {
      const { children } = (currentTarget as Element).closest('ol')!;
      change(moveEscalation(plan, team, i, delta));
      // The next press is for him as well, and not for whom he has changed places with.
      const buttons = [...children[i + delta]!.querySelectorAll('button')];
      if (delta > 0) buttons.reverse();
      buttons.find(({ disabled }) => !disabled)!.focus();
      // Under a finger is now the other one.
      if (detail > 0) holdPresses();
    };
  return html`<ol class="list escalation">
    ${order.map(
      (name, i) => html`<li class="row">
        <span class="figure quiet">${i}′</span>
        ${portraitIn(team, name)}
        <span class="grow"><strong>${name}</strong></span>
        <button
          class="icon-button"
          aria-label=${`Antecipar ${name}`}
          ?disabled=${i === 0}
          @click=${move(i, -1)}
        >
          ${UP}
        </button>
        <button
          class="icon-button"
          aria-label=${`Adiar ${name}`}
          ?disabled=${i === order.length - 1}
          @click=${move(i, 1)}
        >
          ${DOWN}
        </button>
      </li>`,
    )}
  </ol>`;
}

/** One format, as its parts look at it. */
interface Format extends Editing {
  kind: FormatKind;
  n: number;
  pack: PhaseFormatPack;
  /** "Dado 3×3". */
  title: string;
}

function format(editing: Editing, kind: FormatKind): TemplateResult {
  const { plan, view, team, change } = editing;
  const sizes = FORMAT_SIZES[kind];
  const n = clamp(view.n, 1, sizes.length);
  const pack = phaseFormat(plan, team, kind, n);
  const shown = { ...editing, kind, n, pack, title: `${KINDS[kind]} ${n}×${n}` };
  const { attackWithGk } = plan.preferences;
  const keeper =
    n === 1
      ? html`<p class="quiet">1 de linha + goleiro</p>`
      : html`<button
          class="button"
          aria-pressed=${attackWithGk}
          @click=${() => change(setPhaseKeeper(plan, team, !attackWithGk))}
        >
          ${attackWithGk ? 'Ataque com goleiro' : 'Ataque sem goleiro'}
        </button>`;
  return html`
    <div class="options sizes" role="group" aria-label=${`Formato do ${KINDS[kind]}`}>
      ${sizes.map(
        (
          size,
        ) => html`<button aria-pressed=${size === n} @click=${() => look(editing, { n: size })}>
          ${size}×${size}
        </button>`,
      )}
    </div>
    <div class="line-ups scrolls">${keysOf(ROLES).map((role) => lineUp(shown, role))}${keeper}</div>
    ${board(shown)}
  `;
}

const keeperPlays = ({ plan, n }: Format, role: Role): boolean =>
  n === 1 || role === 'defense' || plan.preferences.attackWithGk;

function lineUp(shown: Format, role: Role): TemplateResult {
  const { team, plan, view, change, kind, n, pack, title } = shown;
  const count = phaseCount(plan, n, role);
  const names = pack[role].slice(0, count);
  const able = rosterOf(team).filter(({ pos, apto }) => pos !== 'GOL' && apto !== false);
  const place = (name: string, i: number) => {
    // Whoever is there is shown, also when he is unfit by now.
    const offered = able.some(({ nome }) => nome === name) ? able : [byName(team, name)!, ...able];
    const choose = ({ target }: Event) =>
      change(setPhasePlayer(plan, team, kind, n, role, i, (target as HTMLSelectElement).value));
    return html`<label class="place">
      ${portraitIn(team, name)}
      <select aria-label=${`${title}, ${ROLES[role].toLowerCase()}, vaga ${i + 1}`} @change=${choose}>
        ${offered.map(
          (athlete) =>
            html`<option value=${athlete.nome} .selected=${live(athlete.nome === name)}>
              ${athlete.nome} · ${athlete.pos}${isMissing(athlete) ? ' · indisponível' : ''}
            </option>`,
        )}
      </select>
    </label>`;
  };
  return html`<section>
    <button
      class="row"
      aria-pressed=${view.role === role}
      @click=${({ currentTarget }: Event) => {
        look(shown, { role });
        // Its athletes may be further down than a phone shows.
        const section = (currentTarget as Element).parentElement!;
        section.lastElementChild!.scrollIntoView({ block: 'nearest' });
      }}
    >
      <span class="grow">
        <strong>${ROLES[role]}</strong>
        <small>${count} de linha${keeperPlays(shown, role) ? ' + goleiro' : nothing}</small>
      </span>
    </button>
    ${names.map(place)}
  </section>`;
}

function board(shown: Format): TemplateResult {
  const { team, plan, view, change, kind, n, pack, title } = shown;
  const { role } = view;
  const which = role === 'attack' ? 'withBall' : 'withoutBall';
  const names = pack[role].slice(0, phaseCount(plan, n, role));
  const [keeper] = plan.lineup.GOL;
  if (keeper !== undefined && keeperPlays(shown, role)) names.push(keeper);
  return TacticsBoard.render(
    {
      which,
      selected: view.selected,
      players: names.map((name) => ({
        key: name,
        name,
        portrait: portraitIn(team, name),
        number: byName(team, name)?.numero,
        pos: byName(team, name)?.pos ?? 'MEI',
        gk: name === keeper,
        zones: { [which]: pack.zones[role][name] },
        instr: plan.instructions[name] ?? null,
      })),
      positionOnly: true,
      phaseLabel: `${title} · ${ROLES[role]}`,
    },
    {
      select: (key) => {
        view.selected = key;
        change();
      },
      setZone: (name, _, zone) => change(setPhaseZone(plan, team, kind, n, role, name, zone)),
      setWhich: () => {},
      setInstr: () => {},
    },
  );
}
