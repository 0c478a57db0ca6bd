/*
 * The modules that the match screen plays together with and can do without, as far as it uses
 * them. Each is looked up when it is needed.
 */
import type { Velbo3D } from '#arena';
import type { Portraits } from '#clubs';
import type { MatchEvent } from '#engine';
import type { MatchSession } from '../session/matchSession.ts';
import type { DrawnView } from './goalReplay.ts';

declare module '#common' {
  interface Modules {
    VelboDebug: DebugOverlay;
    AthleteCard: { setFaces(portraits: Portraits): void };
    TeamSelect: { isOpen(): boolean };
    NimbraRenderer: new (...options: ConstructorParameters<typeof Velbo3D>) => ArenaRenderer;
  }
}

interface DebugOverlay {
  readonly on: boolean;
  draw(view: DrawnView, renderer: ArenaRenderer, session: MatchSession, events: MatchEvent[]): void;
}

/** What the renderer of the baked arena adds to the plain one. */
interface BakedArena {
  /** Above 0 while the camera returns from a ceremony. */
  ceremonyExit: number;
  blenderReady: boolean;
  setArena(arena: 'current' | 'blender'): boolean;
  loadBlender(
    url: string,
    onProgress: (event: ProgressEvent) => void,
    fixturesUrl: string,
    lightmapsUrl: string,
  ): Promise<boolean>;
  resetMatchPresentation(): void;
}
export type ArenaRenderer = Velbo3D & Partial<BakedArena>;
