import type { Object3D, Vector3 } from 'three';
import type { MatchView } from '#engine';

/** Seconds that a bounced ball takes to be round again. */
const LENGTH = 0.1;
/** Metres from the engine's ground to the drawn one. */
const GROUND = 0.06;

/** A ball that bounces hard is flat for a moment. Only its picture: the match knows nothing of it. */
export class BallSquash {
  /** Its vertical speed at the last frame, m/s. */
  private speed = 0;
  /** How much of its height it loses at most, and the seconds since it touched the ground. */
  private amount = 0;
  private age = LENGTH;

  /** `root` holds the ball, which is drawn at `place`. */
  update(root: Object3D, place: Vector3, { ball }: Pick<MatchView, 'ball'>, dt: number): void {
    const { vz, z, owner } = ball;
    if (this.speed < -2 && vz > 0 && z < 1 && !owner) {
      this.amount = Math.min(0.16, 0.014 * -this.speed);
      this.age = z / Math.max(vz, 0.5);
    }
    this.speed = vz;
    const left = Math.max(0, 1 - this.age / LENGTH);
    this.age += dt;
    const flat = this.amount * left ** 2;
    const wide = 1 + flat / 2;
    const high = 1 - flat;
    root.scale.set(wide, high, wide);
    root.position.set(place.x * (1 - wide), (z + GROUND) * (1 - high), place.z * (1 - wide));
  }
}
