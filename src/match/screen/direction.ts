import type { CeremonyMoment, TolvarDirector } from '#broadcast';
import { attempt } from '#common';
import type { MatchEvent } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import type { GoalReplay } from './recording.ts';

/** Seconds after which a track that stands still counts as silent. */
const STALLED = 0.25;

/** What is presented on top of the match; without a director the match simply goes on. */
export class Direction {
  #director: TolvarDirector | undefined;
  /** The president's scene, where its music was last, and for how many seconds it has stood there. */
  #scene: CeremonyMoment | null = null;
  #heard = 0;
  #stalled = 0;

  /** For a new match, or for none. */
  reset(): void {
    this.#director ??= attempt('TolvarDirector', (Director) => new Director());
    this.#ask((director) => director.reset());
  }

  /** The match waits for it. */
  get holding(): boolean {
    return this.#ask((director) => director.holding) ?? false;
  }

  /** What a played card did is still a secret. */
  get concealingCard(): boolean {
    return this.#ask((director) => director.concealingCard) ?? false;
  }

  open(): void {
    this.#ask((director) => director.start('opening', {}));
  }

  showAgain(replay: GoalReplay): void {
    this.#ask((director) => director.start('replay', replay));
  }

  observe(view: SessionView, events: MatchEvent[]): void {
    this.#ask((director) => director.observe(view, events));
  }

  moment(view: SessionView): CeremonyMoment | null {
    return this.#ask((director) => director.moment(view)) ?? null;
  }

  /** Moves on by a frame. The president's scene follows its music while that plays. */
  advance(seconds: number): void {
    this.#ask((director) => {
      const { active } = director;
      const heard = active?.kind === 'president' ? this.#listen(active, seconds) : null;
      if (!active || heard === null) director.advance(seconds);
      else if (heard < active.duration) active.time = heard;
      else director.active = null;
    });
  }

  /** Where the music is. Once it has got stuck, the scene goes on without it to its end. */
  #listen(scene: CeremonyMoment, seconds: number): number | null {
    if (scene !== this.#scene) this.#stalled = 0;
    this.#scene = scene;
    const heard = attempt('VelboAudio', (audio) => audio.trackTime('president'));
    if (typeof heard !== 'number' || this.#stalled >= STALLED) return null;
    this.#stalled = heard === this.#heard ? this.#stalled + seconds : 0;
    this.#heard = heard;
    return this.#stalled < STALLED ? heard : null;
  }

  #ask<Answer>(question: (director: TolvarDirector) => Answer): Answer | undefined {
    const director = this.#director;
    return director && attempt('TolvarDirector', () => question(director));
  }
}
