import type { Velbo3D } from '../base/velbo3d.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';

/** The skinned athletes and their ball, in place of the figures that code alone draws. */
export class AthleteVisuals {
  readonly actors = new Map<string, AthleteActor>();

  constructor(readonly r: Velbo3D) {}

  /** None when the renderer was given up meanwhile. */
  static async load(renderer: Velbo3D): Promise<AthleteVisuals | null> {
    return renderer.disposed ? null : new AthleteVisuals(renderer);
  }

  /** After the athletes and the ball have been placed. `inCharge`: these are the ones seen. */
  sync(_frame: ActedFrame, _inCharge: boolean): void {}

  reset(): void {}

  dispose(): void {}
}
