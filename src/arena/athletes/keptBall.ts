import { MathUtils, Vector3 } from 'three';
import type { AthleteActor } from './actor.ts';
import { FEET, HANDS } from './limb.ts';

/**
 * The engine lets a ball go from a keeper's hands without a movement before: he is seen to send it off so many
 * seconds later, and then it catches up.
 */
export const LEAVES = 0.08;
const CAUGHT_UP = 0.22;
/** A longer way is a new place, metres. */
const JUMP = 5;

/** A ball in a keeper's hands, or on its way out of them. */
export interface KeptBall {
  /** Who has it or has just let it go. */
  keeper: AthleteActor | null;
  /** Seconds since he let it go. */
  free: number;
  /** Where it is with him. */
  place: Vector3;
}

export const newKeptBall = (): KeptBall => ({ keeper: null, free: 0, place: new Vector3() });

/** Before the instep, seen from the ankle. */
const KICKED = new Vector3(0, 0.06, 0.2);
const other = new Vector3();

/** Puts a ball where its keeper has it: the one who holds it now, or who held it a moment ago. */
export function keepBall(
  kept: KeptBall,
  holder: AthleteActor | undefined,
  ball: Vector3,
  dt: number,
): void {
  kept.free = holder ? 0 : kept.free + dt;
  kept.keeper = holder ?? kept.keeper;
  const { keeper, free, place } = kept;
  if (!keeper) return;
  if (holder || (free < LEAVES && keeper.shot?.name !== 'Shoot')) betweenHands(keeper, place);
  else if (free < LEAVES) {
    // Dropped, it is at his foot in time.
    keeper.nodes.get(FEET.R)!.localToWorld(other.copy(KICKED));
    place.lerp(other, dt / (LEAVES - free + dt));
  }
  const gone = MathUtils.smoothstep(free, LEAVES, CAUGHT_UP);
  if (gone === 1 || ball.distanceTo(place) > JUMP) kept.keeper = null;
  else ball.lerp(place, 1 - gone);
}

function betweenHands({ nodes }: AthleteActor, out: Vector3): void {
  nodes.get(HANDS.L)!.getWorldPosition(out);
  out.add(nodes.get(HANDS.R)!.getWorldPosition(other)).multiplyScalar(0.5);
}
