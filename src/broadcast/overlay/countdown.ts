import type { Stage } from '#engine';
import type { CeremonyMoment, WatchedView } from '../moment.ts';

/** Milliseconds that the ball's release is called out for. */
const CALL = 750;
export const RELEASED = 'VALENDO';

/** Counts down to a drop ball, and calls it out. */
export class Countdown {
  #stage: Stage | undefined;
  /** Until when, in milliseconds of the page's clock. */
  #callEnd = 0;

  /** What it says now; empty when nothing. */
  text({ stage, timer }: WatchedView, moment: CeremonyMoment | null, now: number): string {
    if (this.#stage === 'countdown' && stage === 'drop') this.#callEnd = now + CALL;
    this.#stage = stage;
    if (stage === 'countdown' && timer !== undefined && (!moment || moment.kind === 'replay')) {
      // A timer that has only just begun its second still shows the one before.
      return String(Math.max(1, Math.ceil(timer - 1e-6)));
    }
    return now < this.#callEnd && !moment ? RELEASED : '';
  }
}
