import type { ViewPlayer } from '#engine';
import type { ActedFrame, AthleteActor } from './actor.ts';

/** Brings a foot to the ball that it kicks, leads or stops. */
export function contactLegs(
  _actor: AthleteActor,
  _athlete: ViewPlayer,
  _frame: ActedFrame,
  _carries: boolean,
  _ballRadius: number,
): void {}
