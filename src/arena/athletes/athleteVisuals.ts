import { clamp } from '#common';
import { PARAMS, type Pair, type ViewPlayer } from '#engine';
import { BACK } from '../assetContract.ts';
import { Wardrobe } from '../base/athlete/outfit.ts';
import type { Velbo3D } from '../base/velbo3d.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { BallModel } from './ballModel.ts';
import { createActor, makeTemplate, releaseActor, resetActor, type Template } from './cast.ts';
import { dress } from './dress.ts';
import { moveActor } from './frame.ts';
import { loadModels, type Model } from './load.ts';

const CUT = { name: 'skinned ', scale: 2, back: BACK };

/** The skinned athletes and their ball, in place of the figures that code alone draws. */
export class AthleteVisuals {
  readonly actors = new Map<string, AthleteActor>();
  readonly wardrobes: Pair<Wardrobe>;
  private readonly template: Template;
  private readonly ball: BallModel;

  constructor(
    readonly r: Velbo3D,
    athlete: Model,
    ball: Model,
  ) {
    this.template = makeTemplate(athlete);
    this.wardrobes = [
      new Wardrobe(r.scene, 0, r.kits[0], CUT),
      new Wardrobe(r.scene, 1, r.kits[1], CUT),
    ];
    this.ball = new BallModel(r.ball, ball.scene);
  }

  /** None when the renderer was given up meanwhile. */
  static async load(renderer: Velbo3D): Promise<AthleteVisuals | null> {
    const { athlete, ball } = await loadModels();
    return renderer.disposed ? null : new AthleteVisuals(renderer, athlete, ball);
  }

  /** After the athletes and the ball have been placed. `inCharge`: these are the ones seen. */
  sync(frame: ActedFrame, inCharge: boolean): void {
    const { view, events } = frame;
    const acted = { view, events, dt: clamp(frame.dt || 0, 0, 0.1) };
    for (const actor of this.actors.values()) actor.model.visible = false;
    for (const athlete of view.players) this.syncAthlete(athlete, acted, inCharge);
    this.ball.update(acted, this.actors, inCharge);
  }

  private syncAthlete(athlete: ViewPlayer, frame: ActedFrame, inCharge: boolean): void {
    const rig = this.r.rigs.get(athlete.id);
    if (!rig) return;
    const shown = rig.group.visible;
    let actor = this.actors.get(athlete.id);
    if (!actor && shown) {
      actor = createActor(this.template, athlete.id, rig);
      this.actors.set(athlete.id, actor);
    }
    rig.pose.visible = !actor || !inCharge;
    if (!actor || !inCharge || !shown) return;
    actor.model.visible = true;
    this.dressActor(actor, athlete);
    moveActor(actor, athlete, frame, PARAMS.BALL_RADIUS);
  }

  private dressActor(actor: AthleteActor, athlete: ViewPlayer): void {
    const role = `${athlete.team}${athlete.keeper || athlete.gk}`;
    if (actor.role === role) return;
    actor.role = role;
    dress(actor.body, this.template.skin, athlete, this.wardrobes[athlete.team]);
  }

  /** Another match of the same pairing begins. */
  reset(): void {
    for (const actor of this.actors.values()) resetActor(actor, this.template);
    this.ball.reset();
  }

  dispose(): void {
    this.ball.dispose();
    for (const actor of this.actors.values()) releaseActor(actor);
    this.actors.clear();
    this.template.skin.mesh.geometry.dispose();
  }
}
