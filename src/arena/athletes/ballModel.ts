import { Box3, type Material, type Object3D, Quaternion, Vector3 } from 'three';
import { type MatchView, PARAMS } from '#engine';
import { type Ball, holderOf } from '../base/ball.ts';
import { LAYER } from '../base/space.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { keepBall, newKeptBall } from './keptBall.ts';

const RADIUS = PARAMS.BALL_RADIUS;
/** Higher than this it flies and turns by its spin, metres. */
const FLIES = 0.02;
/** A longer way between two frames is a new place. */
const JUMP = 3;
/** Of the base ball's shadow, which is made for a larger one. */
const SHADOW = 2.4 / 0.9;

/** Rate per second at which it comes to hands that take it, and the way that it may still have, metres. */
const SETTLE = 22;
const NEAR = 0.6;

const UP = new Vector3(0, 1, 0);
const axis = new Vector3();
const turn = new Quaternion();

/** The modelled ball in the place of the drawn one: it rolls by its way and spins in flight. */
export class BallModel {
  /** How it lies, and where it was in the last frame. */
  readonly ballQ = new Quaternion();
  previous: { x: number; y: number } | null = null;
  private kept = newKeptBall();
  /** Where it was drawn, and how far that still is from where it belongs. */
  private readonly last = new Vector3();
  private readonly off = new Vector3();

  /** `model`: a ball of any size about its origin. */
  constructor(
    private readonly drawn: Ball,
    readonly model: Object3D,
  ) {
    model.traverse((part) => {
      part.castShadow = part.receiveShadow = true;
    });
    const { x, y, z } = new Box3().setFromObject(model).getSize(axis);
    model.scale.setScalar(RADIUS / (Math.max(x, y, z) / 2 || 0.23));
    drawn.mesh.add(model);
  }

  /** `inCharge`: this one is seen. */
  update(
    { view, dt }: ActedFrame,
    actors: ReadonlyMap<string, AthleteActor>,
    inCharge: boolean,
  ): void {
    const { ball } = view;
    const { drawn, previous } = this;
    this.model.visible = inCharge;
    (drawn.mesh.material as Material).visible = !inCharge;
    if (inCharge) {
      if (previous && dt > 0) this.roll(ball, ball.x - previous.x, ball.y - previous.y, dt);
      drawn.mesh.quaternion.copy(this.ballQ);
      drawn.mesh.scale.setScalar(1);
      drawn.mesh.position.y = ball.z + LAYER.PITCH + RADIUS;
      drawn.shadow.scale.setScalar(RADIUS * SHADOW * (1 + ball.z / 10));
      const holder = holderOf(view);
      this.hand(holder && actors.get(holder.id), dt);
    }
    if (previous) {
      previous.x = ball.x;
      previous.y = ball.y;
    } else this.previous = { x: ball.x, y: ball.y };
  }

  private roll({ z, spin }: MatchView['ball'], dx: number, dy: number, dt: number): void {
    const way = Math.hypot(dx, dy);
    if (way <= 1e-5 || way >= JUMP) return;
    axis.set(dy / way, 0, -dx / way);
    const flies = z > FLIES;
    turn.setFromAxisAngle(axis, flies ? spin.top * dt : way / RADIUS);
    this.ballQ.premultiply(turn);
    if (flies) this.ballQ.premultiply(turn.setFromAxisAngle(UP, -spin.side * dt));
    this.ballQ.normalize();
  }

  /** Puts it into a keeper's hands, however he stands, jumps or lies; it goes there in no leap. */
  private hand(keeper: AthleteActor | undefined, dt: number): void {
    const { mesh, shadow } = this.drawn;
    const { position } = mesh;
    const { off, last, kept } = this;
    const caught = keeper !== undefined && keeper !== kept.keeper;
    keepBall(kept, keeper, position, dt);
    if (caught && this.previous) off.subVectors(last, position).clampLength(0, NEAR);
    position.add(off.multiplyScalar(Math.exp(-SETTLE * dt)));
    position.y = Math.max(position.y, LAYER.PITCH + RADIUS);
    last.copy(position);
    shadow.position.x = position.x;
    shadow.position.z = position.z;
  }

  /** For another match: a fresh start. */
  reset(): void {
    this.ballQ.identity();
    this.previous = null;
    this.kept = newKeptBall();
    this.off.set(0, 0, 0);
  }

  /** Leaves the drawn ball as it was. */
  dispose(): void {
    this.model.removeFromParent();
    (this.drawn.mesh.material as Material).visible = true;
  }
}
