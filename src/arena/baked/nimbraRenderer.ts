import type { MatchEvent } from '#engine';
import { AthleteVisuals } from '../athletes/athleteVisuals.ts';
import type { DrawnView } from '../base/baseCamera.ts';
import { Velbo3D } from '../base/velbo3d.ts';
import type { CeremonyScene } from '../ceremony/scene.ts';

/** Draws the match in the modelled hall once its files are there, and in the plain arena until then. */
export class NimbraRenderer extends Velbo3D {
  arena: 'current' | 'blender' = 'current';
  blenderReady = false;
  athletes: AthleteVisuals | null = null;
  /** Above 0 while the camera returns from a ceremony. */
  ceremonyExit = 0;
  private frameEvents: readonly MatchEvent[] = [];

  setArena(arena: 'current' | 'blender'): boolean {
    if (arena === 'blender' && !this.blenderReady) return false;
    this.arena = arena;
    this.initial = true;
    return true;
  }

  /** False when the renderer was given up meanwhile. */
  async loadBlender(): Promise<boolean> {
    this.athletes = await AthleteVisuals.load(this);
    this.blenderReady = this.athletes !== null;
    return this.blenderReady;
  }

  override render(view: DrawnView, dt: number, events: readonly MatchEvent[]): void {
    this.frameEvents = events;
    super.render(view, dt, events);
  }

  protected override updateCamera(view: DrawnView, dt: number, scene: CeremonyScene | null): void {
    const frame = { view, dt, events: this.frameEvents };
    this.athletes?.sync(frame, this.arena === 'blender');
    super.updateCamera(view, dt, scene);
  }

  override resetMatchPresentation(): void {
    super.resetMatchPresentation();
    this.athletes?.reset();
    this.ceremonyExit = 0;
  }

  override dispose(): void {
    if (this.disposed) return;
    this.athletes?.dispose();
    super.dispose();
  }
}
