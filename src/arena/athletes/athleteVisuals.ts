import type { SkinnedMesh } from 'three';
import { clamp } from '#common';
import type { MatchView, Pair, ViewPlayer } from '#engine';
import { BACK } from '../assetContract.ts';
import { Wardrobe } from '../base/athlete/outfit.ts';
import type { Velbo3D } from '../base/velbo3d.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { wearBadge } from './badge.ts';
import { BallModel } from './ballModel.ts';
import { createActor, makeTemplate, releaseActor, resetActor, type Template } from './cast.ts';
import { backOf, dress } from './dress.ts';
import { moveActor } from './frame.ts';
import { loadModels, type Model } from './load.ts';

const CUT = { name: 'skinned ', scale: 3, back: BACK };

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
    this.wardrobes.forEach(wearBadge);
    this.figure.material = this.wardrobes[0].material('shirt');
    this.ball = new BallModel(r.ball, ball.scene);
  }

  /** Like everybody will be drawn, and never shown itself. */
  get figure(): SkinnedMesh {
    return this.template.skin.mesh;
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
    if (!this.actors.size) this.printBacks(view);
    // Nobody waits for them behind the plain arena: there they are made one in a frame.
    let places = inCharge ? view.players.length : 1;
    for (const athlete of view.players) {
      const rig = this.r.rigs.get(athlete.id);
      if (!rig) continue;
      const plays = rig.group.visible && (athlete.active || athlete.transit !== null);
      let actor = this.actors.get(athlete.id);
      if (!actor && plays && places-- > 0) {
        actor = createActor(this.template, athlete.id, rig);
        this.actors.set(athlete.id, actor);
      }
      rig.pose.visible = !actor || !inCharge;
      if (actor && inCharge && plays) this.move(actor, athlete, acted);
    }
    this.ball.update(acted, this.actors, inCharge);
  }

  /** All at once: for each that came later, whole sheets would go over to the graphics card. */
  private printBacks({ players, presidents }: MatchView): void {
    for (const athlete of players) backOf(athlete, this.wardrobes[athlete.team]);
    for (const [team, wardrobe] of this.wardrobes.entries()) {
      for (const name of presidents[team]!) backOf({ name, number: 0, president: true }, wardrobe);
    }
  }

  private move(actor: AthleteActor, athlete: ViewPlayer, frame: ActedFrame): void {
    actor.model.visible = true;
    const keeper = athlete.keeper || athlete.gk;
    if (actor.keeper !== keeper) {
      actor.keeper = keeper;
      dress(actor.body, this.template.skin, athlete, this.wardrobes[athlete.team]);
    }
    moveActor(actor, athlete, frame);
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
  }
}
