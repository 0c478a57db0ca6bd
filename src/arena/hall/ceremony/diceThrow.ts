import { MathUtils, Quaternion, Vector3 } from 'three';
import type { CeremonyMoment } from '#broadcast';
import { DICE, DIE_FACES } from '../../assetContract.ts';
import {
  blendShots,
  type CameraShot,
  moveShot,
  shotAt,
  shotKey,
} from '../../base/ceremony/shots.ts';
import type { StagedModel } from './stagedModel.ts';

const { smoothstep } = MathUtils;

/** The thrower; the die comes to rest on the centre spot. */
const PLACE = { x: 0, y: 0, z: -3.1 };
const UP = new Vector3(0, 1, 0);
const HELD = new Quaternion();

/** Whoever throws, beside the board that says so, then the whole arc; from the thrower's place. */
const THROW = [
  shotKey(0, [0.8, 1.6, 2.5], [0.75, 1.5, 0], 38),
  shotKey(1.6, [0.85, 1.6, 2.7], [0.75, 1.5, 0], 38),
  shotKey(2.9, [2.8, 1.95, 4.3], [-0.02, 1, 1.3], 42),
  shotKey(3.6, [3, 2.05, 4.7], [-0.02, 0.8, 1.8], 42),
];

/** How the drawn face lies on top, for each face. */
const LANDED = DIE_FACES.map(({ normal }) => {
  const [x, y, z] = normal;
  // A half turn has no shortest way.
  if (y === -1) return new Quaternion(0, 0, 1, 0);
  return new Quaternion().setFromUnitVectors(new Vector3(x, y, z), UP);
});

/**
 * The die's own turn at a time: it leaves the hands always the same, so that nothing can be read, and
 * lies as it was drawn from its first impact on.
 */
export const dieTurn = (face: number | null, time: number): Quaternion => {
  const landed = (face !== null && LANDED[face]) || HELD;
  return HELD.clone().slerp(landed, smoothstep(time, DICE.release, DICE.impact));
};

/** Somebody throws the die, and the camera goes after it. */
export function throwDie(model: StagedModel, { time, face }: CeremonyMoment<'dice'>): CameraShot {
  model.root.position.copy(PLACE);
  model.part(DICE.orient).quaternion.copy(dieTurn(face, time));
  model.pose(time);
  const die = model.placeOf(model.part(DICE.die));
  const shot = moveShot(shotAt(THROW, time), PLACE);
  const share = 0.72 * smoothstep(time, DICE.release, DICE.release + 0.35);
  const follows = { ...shot, target: new Vector3().copy(shot.target).lerp(die, share) };
  const near = {
    eye: { x: die.x + 0.85, y: die.y + 1.62, z: die.z + 1.45 },
    target: { x: die.x, y: die.y + 0.04, z: die.z },
    fov: 36,
  };
  const seen = blendShots(follows, near, smoothstep(time, DICE.rest, DICE.close));
  seen.eye.x -= 0.03 * Math.max(0, time - DICE.close);
  return seen;
}
