import { attempt } from '#common';
import type { GoalReplay } from './goalReplay.ts';
import type { Director, Moment } from './optionalModules.ts';

/** Shows goals again and knows no ceremonies. */
class ReplayDirector implements Director {
  active: Moment | null = null;
  readonly concealingCard = false;

  get holding(): boolean {
    return this.active !== null;
  }

  reset(): void {
    this.active = null;
  }

  start(kind: 'opening' | 'replay', details?: GoalReplay): void {
    if (details) this.active = { kind, time: 0, ...details };
  }

  observe(): void {}

  advance(seconds: number): void {
    if (!this.active) return;
    this.active.time += seconds;
    if (this.active.time >= this.active.duration) this.active = null;
  }

  moment(): Moment | null {
    return this.active;
  }
}

/** The match's director; a match whose director is missing or has failed still shows its goals. */
export class Direction {
  #director: Director | undefined;
  readonly #standIn = new ReplayDirector();

  /** For a new match, or for none. */
  reset(): void {
    this.#director ??= attempt('TolvarDirector', (TolvarDirector) => new TolvarDirector());
    this.ask((director) => director.reset());
  }

  /** The match waits. */
  get holding(): boolean {
    return this.ask((director) => director.holding);
  }

  ask<Answer>(question: (director: Director) => Answer): Answer {
    const director = this.#director;
    const answered = director && attempt('TolvarDirector', () => ({ answer: question(director) }));
    if (answered) return answered.answer;
    this.#director = undefined;
    return question(this.#standIn);
  }
}
