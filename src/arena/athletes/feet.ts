import type { ViewPlayer } from '#engine';
import type { Side } from '../assetContract.ts';
import type { AthleteActor, BodyOrientation } from './actor.ts';

/** Keeps a foot that stands where it stands. */
export function lockFeet(
  _actor: AthleteActor,
  _dt: number,
  _on: boolean,
  _skip: Side | null,
): void {}

/** Puts the lower sole on the turf. */
export function standOnGround(
  _actor: AthleteActor,
  _athlete: ViewPlayer,
  _orientation: BodyOrientation,
): void {}
