import type { ViewPlayer } from '#engine';
import type { ActedFrame, AthleteActor } from './actor.ts';

/** Starts what the engine's action, the frame's events or a keeper's move ask for. */
export function gesticulate(_actor: AthleteActor, _athlete: ViewPlayer, _frame: ActedFrame): void {}

/** Moves the gesture on; returns its weight over the steps, 0 to 1. */
export function ageGesture(_actor: AthleteActor, _dt: number): number {
  return 0;
}

export function mirrorGesture(_actor: AthleteActor): void {}
