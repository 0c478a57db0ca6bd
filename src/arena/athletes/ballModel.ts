import type { Object3D } from 'three';
import type { Ball } from '../base/ball.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';

/** The modelled ball in the place of the plain one. */
export class BallModel {
  constructor(
    readonly ball: Ball,
    readonly model: Object3D,
  ) {}

  /** After all athletes: a keeper's hands hold it. */
  update(
    _frame: ActedFrame,
    _actors: ReadonlyMap<string, AthleteActor>,
    _inCharge: boolean,
  ): void {}

  reset(): void {}

  dispose(): void {}
}
