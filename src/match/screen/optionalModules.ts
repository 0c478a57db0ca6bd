/*
 * The modules that the match screen plays together with and can do without, as far as it uses
 * them. Each is looked up when it is needed.
 */
import type { NimbraRenderer } from '#arena';
import type { Portraits } from '#clubs';
import type { MatchEvent } from '#engine';
import type { MatchSession } from '../session/matchSession.ts';
import type { DrawnView } from './goalReplay.ts';

declare module '#common' {
  interface Modules {
    VelboDebug: DebugOverlay;
    AthleteCard: { setFaces(portraits: Portraits): void };
    TeamSelect: { isOpen(): boolean };
    /** In place of the arena's own renderer. */
    NimbraRenderer: typeof NimbraRenderer;
  }
}

interface DebugOverlay {
  readonly on: boolean;
  draw(
    view: DrawnView,
    renderer: NimbraRenderer,
    session: MatchSession,
    events: MatchEvent[],
  ): void;
}
