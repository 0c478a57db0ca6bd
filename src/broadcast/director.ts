import type { MatchEvent } from '#engine';
import { describeCard } from './describeCard.ts';
import {
  CARD_REVEAL,
  type Ceremony,
  type CeremonyKind,
  type CeremonyMoment,
  type Details,
  isRevealed,
  type WatchedView,
} from './moment.ts';
import { athleteName } from './names.ts';

declare module '#common' {
  interface Modules {
    TolvarDirector: typeof TolvarDirector;
  }
}

/** Seconds; a goal shown again brings its own. */
const DURATIONS: Readonly<Record<CeremonyKind, number>> = {
  opening: 3.4,
  card: 7,
  /** A phrase of his music ends there. */
  president: 13.63,
  matchball: 4,
  replay: 8,
  dice: 8,
};
const DICE_REVEAL = 5.8;
/** While the clubs choose their athletes the dice lies on the pitch, long read. */
const DICE_AT_REST = { time: 7.9, duration: 9 };

/**
 * Says what is presented now, and whether the match waits for it. Its clock is real time; what a
 * ceremony shows was decided by the match.
 */
export class TolvarDirector {
  /** Its owner may set its time, and end it by clearing it. */
  active: CeremonyMoment | null = null;
  /** Ceremonies that wait for their turn. */
  #pending: Ceremony[] = [];
  /** Ids of the events that it knows. */
  readonly #seen = new Set<number>();
  #serial = 0;

  /** For another match. */
  reset(): void {
    this.active = null;
    this.#pending = [];
    this.#seen.clear();
    this.#serial = 0;
  }

  get holding(): boolean {
    return this.active?.hold ?? false;
  }

  /** A played card lies face down or waits: what it did is still a secret. */
  get concealingCard(): boolean {
    return this.#cardFaceDown !== null || this.#pending.some(({ kind }) => kind === 'card');
  }

  get #cardFaceDown(): CeremonyMoment<'card'> | null {
    const { active } = this;
    return active?.kind === 'card' && !isRevealed(active) ? active : null;
  }

  /** Begins at once, in place of any other; only a card that was not turned yet is shown later. */
  start<Kind extends CeremonyKind>(kind: Kind, details: Details<Kind>): CeremonyMoment {
    if (this.#cardFaceDown) {
      const { time, id, ...card } = this.#cardFaceDown;
      this.#pending.unshift(card);
    }
    const course = { time: 0, duration: DURATIONS[kind], hold: true, id: ++this.#serial };
    this.active = { kind, ...course, ...details } as CeremonyMoment;
    return this.active;
  }

  /** Takes in what happened, and begins what is next when nothing is presented. */
  observe(view: WatchedView, events: readonly MatchEvent[]): void {
    for (const event of events) {
      if (this.#seen.has(event.id)) continue;
      this.#seen.add(event.id);
      const ceremony = ceremonyOf(view, event);
      if (ceremony) this.#pending.push(ceremony);
    }
    if (this.active) return;
    const next = this.#pending.shift();
    if (next) this.start(next.kind, next);
  }

  advance(seconds: number, paused = false): void {
    const { active } = this;
    if (!active || paused) return;
    active.time = Math.min(active.time + Math.max(0, seconds), active.duration);
    if (active.time >= active.duration) this.active = null;
  }

  /** A copy of what is presented now; the dice follows the match's own clock. */
  moment(view: WatchedView, preview = false): CeremonyMoment | null {
    // A replay holds some 150 views: they are not copied.
    return this.active ? { ...this.active, preview } : diceMoment(view, preview);
  }
}

/** How an event is presented, if it is. */
function ceremonyOf(view: WatchedView, event: MatchEvent): Ceremony | null {
  switch (event.kind) {
    case 'secret-card': {
      const { team, cardId } = event;
      return { kind: 'card', team, cardId, revealAt: CARD_REVEAL, ...describeCard(view, event) };
    }
    case 'set-piece-start': {
      if (event.purpose !== 'president') return null;
      const presidentName = athleteName(view, event.taker);
      return { kind: 'president', team: event.attackingTeam, presidentName };
    }
    case 'matchball-start':
      return { kind: 'matchball', target: event.target };
    default:
      return null;
  }
}

function diceMoment(view: WatchedView, preview: boolean): CeremonyMoment<'dice'> | null {
  const { stage, phase, timer = 0, diceValue: value = null, diceFace: face = null } = view;
  const rolls = stage === 'dice-roll';
  if (!rolls && !(phase === 'dice' && stage === 'dice-select')) return null;
  const { dice } = DURATIONS;
  const course = rolls ? { time: Math.max(0, dice - timer), duration: dice } : DICE_AT_REST;
  const result = { value, face, revealAt: DICE_REVEAL };
  return { kind: 'dice', id: 'dice', ...course, hold: false, preview, ...result };
}
