import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel, type TeamRow, uniformOf } from '#clubs';
import { TacticsPlan } from '#match';
import { isShortcut } from '../arrowKeys.ts';
import { clubName } from './clubName.ts';
import { crest } from './crest.ts';
import { jersey } from './jersey.ts';
import type { Picker } from './picker.ts';
import { choose, lookAt } from './steps.ts';

export const clubGrid = (p: Picker): TemplateResult => html`
  <div class="club-grid scrolls" role="group" aria-label="Clubes">
    ${p.teams.map((club, place) => clubCard(p, club, place))}
  </div>
`;

function clubCard(p: Picker, club: TeamRow, place: number): TemplateResult {
  const { abbr, tolvarLeague } = club;
  const home = uniformOf(abbr, 'home');
  const away = uniformOf(abbr, 'away');
  const looked = place === p.focus;
  const own = p.step === 1 && club === p.home;
  const look = () => lookAt(p, place);
  // It may still rest where it has just chosen the user's own club.
  const point = () => {
    if (p.step === 0 || club !== p.home) look();
  };
  return html`<button
    class="card club-card"
    style="--base: ${home.base}; --trim: ${home.accent}; --away: ${away.base}"
    tabindex=${looked ? 0 : -1}
    aria-current=${looked}
    aria-disabled=${own}
    aria-label=${[clubLabel(abbr), own ? 'seu time' : clubName(club)].filter(Boolean).join(', ')}
    ?data-focus=${looked}
    @focus=${look}
    @pointermove=${({ pointerType }: PointerEvent) => {
      if (pointerType === 'mouse') resting ??= setTimeout(point, REST);
    }}
    @pointerleave=${() => {
      clearTimeout(resting);
      resting = undefined;
    }}
    @click=${() => {
      clearTimeout(resting);
      look();
      if (!p.request.single) choose(p);
    }}
  >
    ${crest(club)}
    <strong class="title">${clubLabel(abbr)}</strong>
    <span class="more quiet">${clubName(club)}</span>
    <span class="more kits">${jersey(home)}${jersey(away)}</span>
    <small class="more">${TacticsPlan.rosterOf(club).length} atletas</small>
    ${tolvarLeague ? html`<span class="more badge gold">TL</span>` : nothing}
    ${own ? html`<span class="badge gold own">Seu time</span>` : nothing}
  </button>`;
}

/**
 * Milliseconds after which a mouse turns to the club that it points at: it may cross others on its
 * way to the details of one.
 */
const REST = 90;
/** Set from the first move on a card until the mouse leaves it. */
let resting: ReturnType<typeof setTimeout> | undefined;

/** The keys that move to another club: how many places, in a grid of so many columns. */
const MOVES: Readonly<Record<string, (columns: number) => number>> = {
  ArrowLeft: () => -1,
  ArrowRight: () => 1,
  ArrowUp: (columns) => -columns,
  ArrowDown: (columns) => columns,
};

/** Answers whether the key was one of the grid's. */
export function pressInGrid(p: Picker, event: KeyboardEvent, host: HTMLElement): boolean {
  const { key, target } = event;
  const cards = [...host.querySelectorAll<HTMLElement>('.club-card')];
  const pressed = cards.indexOf(target as HTMLElement);
  if (pressed >= 0 && (key === 'Enter' || key === ' ')) {
    lookAt(p, pressed);
    choose(p);
    return true;
  }
  const move = Object.hasOwn(MOVES, key) && !isShortcut(event) && MOVES[key];
  if (!move) return false;
  const columns = cards.filter(({ offsetTop }) => offsetTop === cards[0]?.offsetTop).length;
  lookAt(p, p.focus + move(columns));
  cards[p.focus]?.focus();
  return true;
}
