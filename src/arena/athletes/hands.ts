import type { ViewPlayer } from '#engine';
import type { AthleteActor } from './actor.ts';

/** Brings a keeper's hand to the ball. */
export function reachWithHand(
  _actor: AthleteActor,
  _athlete: ViewPlayer,
  _dt: number,
  _ballRadius: number,
): void {}
