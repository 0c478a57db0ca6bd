/*
 * The modules that the match screen plays together with and can do without, as far as it uses
 * them. Each is looked up when it is needed.
 */
import type { NimbraRenderer } from '#arena';
import type { Portraits } from '#clubs';

declare module '#common' {
  interface Modules {
    AthleteCard: { setFaces(portraits: Portraits): void };
    TeamSelect: { isOpen(): boolean };
    /** In place of the arena's own renderer. */
    NimbraRenderer: typeof NimbraRenderer;
  }
}
