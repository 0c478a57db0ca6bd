import { html, nothing, render } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { repeat } from 'lit-html/directives/repeat.js';
import type { ScoreboardChip, ScoreboardModel, ScoreboardSide } from '../scoreboardModel.ts';
import { crown } from './layer.ts';

const ENABLED = 'tolvar-enabled';
const HAS_CENTER = 'tlb-has-center';
const HAS_EVENTS = 'tlb-has-events';

/** Milliseconds from a goal until the crowd explodes. */
const EXPLOSION = 120;

/** Puts television's additions on a scoreboard, and takes them off again. */
export class ScoreboardGraphics {
  readonly #board: Element;
  readonly #sides = [block('tlb-home'), block('tlb-away')] as const;
  readonly #center = block('tlb-center');
  readonly #divider: Element | null;
  readonly #ownDivider: Node[];

  constructor(board: Element) {
    this.#board = board;
    this.#divider = board.querySelector('.score-divider');
    this.#ownDivider = [...(this.#divider?.childNodes ?? [])];
    if (this.#divider) {
      const sign = document.createElement('span');
      render(crown, sign);
      this.#divider.replaceChildren(sign);
    }
    board.classList.add(ENABLED);
    board.append(...this.#sides, this.#center);
    addEventListener('arena-goal-pulse', this.#pulse);
  }

  update({ teams, center }: ScoreboardModel): void {
    for (const side of [0, 1] as const) render(sideBlock(teams[side]), this.#sides[side]);
    render(center ? keyed(center, html`<p>${center}</p>`) : nothing, this.#center);
    this.#board.classList.toggle(HAS_CENTER, center !== '');
    this.#board.classList.toggle(
      HAS_EVENTS,
      teams.some(({ events }) => events.length > 0),
    );
  }

  /** The score jumps with the crowd. */
  readonly #pulse = (): void => {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const leap = { offset: 0.16, scale: 1.3, backgroundColor: 'var(--tlb-accent)' };
    this.#board.querySelector('.score-numbers')?.animate([{}, leap, {}], {
      delay: EXPLOSION,
      duration: 900,
    });
  };

  dispose(): void {
    removeEventListener('arena-goal-pulse', this.#pulse);
    for (const added of [...this.#sides, this.#center]) added.remove();
    this.#divider?.replaceChildren(...this.#ownDivider);
    this.#board.classList.remove(ENABLED, HAS_CENTER, HAS_EVENTS);
  }
}

function block(name: string): HTMLElement {
  const element = document.createElement('div');
  element.className = name;
  return element;
}

const sideBlock = ({ card, president, events }: ScoreboardSide) => html`
  <span class="tlb-flags">
    <i class="tlb-card" role="img" aria-label="Carta secreta disponível" ?hidden=${!card}></i>
    <i
      class="tlb-president"
      role="img"
      aria-label="Pênalti do presidente disponível"
      ?hidden=${!president}
    ></i>
  </span>
  <ul class="tlb-chips">
    ${repeat(events, ({ id }) => id, chip)}
  </ul>
`;

const chip = ({ kind, label, timer }: ScoreboardChip) => html`
  <li class="tlb-${kind}">
    <span>${label}</span>${timer ? html`<time class="figure">${timer}</time>` : nothing}
  </li>
`;
