import type { MatchEvent, NimbraEngine } from '#engine';
import type { DrawnView } from '../base/drawnView.ts';
import type { NimbraRenderer } from '../hall/nimbraRenderer.ts';
import type { Overlay } from './overlay.ts';

declare module '#common' {
  interface Modules {
    VelboDebug: Pick<VelboDebug, 'on' | 'draw'>;
  }
}

/**
 * Draws over a match what its athletes intend, where ball and keepers are bound for, and where feet
 * meet the ball: for those who tune them. It only reads.
 */
export class VelboDebug {
  /** The page's address asks for it with "debug=1". */
  readonly on = /[?&]debug=1\b/.test(location.search);
  private overlay: Overlay | null = null;

  constructor() {
    // Without it nobody has its layers to load.
    if (this.on) {
      import('./overlay.ts').then(({ Overlay }) => {
        this.overlay = new Overlay();
      });
    }
  }

  draw(
    view: DrawnView,
    { camera, athletes }: NimbraRenderer,
    { engine }: { engine: NimbraEngine },
    events: readonly MatchEvent[],
  ): void {
    this.overlay?.draw(camera, { view, engine, events, actors: athletes?.actors ?? new Map() });
  }
}
