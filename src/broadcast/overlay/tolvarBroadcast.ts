import { render } from 'lit-html';
import type { CeremonyMoment, WatchedView } from '../moment.ts';
import { type BroadcastPresentation, presentation } from '../presentation.ts';
import { scoreboard } from '../scoreboardModel.ts';
import { Countdown } from './countdown.ts';
import { layer } from './layer.ts';
import './overlay.css';
import { ScoreboardGraphics } from './scoreboard.ts';

declare module '#common' {
  interface Modules {
    TolvarBroadcast: typeof TolvarBroadcast;
  }
}

const ENABLED = 'tolvar-enabled';
const ACCENT = '--tlb-accent';

/** Television graphics over the arena and on its scoreboard, for one pairing. */
export class TolvarBroadcast {
  readonly #stage: HTMLElement;
  readonly #layer = document.createElement('div');
  readonly #scoreboard: ScoreboardGraphics | null;
  readonly #countdown = new Countdown();
  #accent = '';
  #disposed = false;

  constructor({ mount, scoreboard }: { mount: HTMLElement; scoreboard?: Element | null }) {
    if (!mount?.isConnected) {
      throw new Error('TolvarBroadcast requires an existing arena mount.');
    }
    this.#stage = mount.closest<HTMLElement>('.arena-stage') ?? mount;
    this.#stage.classList.add(ENABLED);
    this.#layer.className = 'tlb-layer';
    this.#layer.ariaHidden = 'true';
    this.#stage.append(this.#layer);
    this.#scoreboard = scoreboard ? new ScoreboardGraphics(scoreboard) : null;
  }

  /** Shows a frame; the page changes only where the match has. */
  update(
    view: WatchedView,
    moment: CeremonyMoment | null,
    { concealCard = false } = {},
  ): BroadcastPresentation | undefined {
    if (this.#disposed) return undefined;
    const on = presentation(view, moment);
    const { css } = on.theme;
    if (css !== this.#accent) {
      this.#accent = css;
      this.#stage.style.setProperty(ACCENT, css);
    }
    const countdown = this.#countdown.text(view, moment, performance.now());
    render(layer(view, moment, on, countdown), this.#layer);
    this.#scoreboard?.update(scoreboard(view, moment, { concealCard }));
    return on;
  }

  dispose(): void {
    if (this.#disposed) return;
    this.#disposed = true;
    this.#layer.remove();
    this.#scoreboard?.dispose();
    this.#stage.classList.remove(ENABLED);
    this.#stage.style.removeProperty(ACCENT);
  }
}
