import type { Vector3 } from 'three';
import type { KitSet } from '#clubs';
import type { MatchEvent, MatchView, Pair, ViewPlayer } from '#engine';
import { holderOf } from '../ball.ts';
import type { Seat } from '../bench.ts';
import type { ModelAthletes } from '../modelAthletes/index.ts';
import type { ArenaScene } from '../scene.ts';
import { animate, hide, moveTo, seat } from './move.ts';
import { Wardrobe } from './outfit.ts';
import { type AthleteRig, betweenHands, buildPlayer, type Sheet, vestirCamisa } from './rig.ts';
import { swingOf } from './swing.ts';

/** The athletes' figures: each is built once, and placed and moved by every frame. */
export class Figures {
  readonly rigs = new Map<string, AthleteRig>();
  /** Draws the athletes in place of their figures. */
  models: ModelAthletes | null = null;
  private readonly wardrobes: Pair<Wardrobe>;

  constructor(
    private readonly scene: ArenaScene,
    private readonly kits: Pair<KitSet>,
  ) {
    this.wardrobes = [new Wardrobe(scene, 0, kits[0]), new Wardrobe(scene, 1, kits[1])];
  }

  rigOf(player: Sheet): AthleteRig {
    let rig = this.rigs.get(player.id);
    if (!rig) {
      const { team } = player;
      const variety = this.rigs.size;
      rig = buildPlayer(this.scene, player, variety, this.wardrobes[team], this.kits[team]);
      this.rigs.set(player.id, rig);
    }
    return rig;
  }

  /** Starts the gestures that events set off. */
  react(events: readonly MatchEvent[], view: MatchView): void {
    for (const event of events) {
      this.models?.eventoGlb(event, view);
      const started = swingOf(event);
      const rig = started && this.rigs.get(started.player);
      if (!rig) continue;
      rig.swing = started.swing;
      rig.beat = started.swing.beat;
    }
  }

  /** Shows somebody on his seat of the bench, or without one where he is on the pitch. */
  place(
    player: ViewPlayer,
    bench: Seat | null,
    view: MatchView,
    dt: number,
    cheers: boolean,
  ): void {
    const rig = this.rigOf(player);
    rig.group.visible = true;
    rig.shadow.visible = !bench;
    vestirCamisa(rig, bench ? player.gk : player.keeper);
    if (bench) seat(rig, bench);
    else {
      moveTo(rig, player, dt);
      animate(rig, player, view, dt, cheers);
    }
    this.models?.animarGlb(rig, player, view, dt, bench !== null);
  }

  hide({ id }: ViewPlayer): void {
    const rig = this.rigs.get(id);
    if (rig) hide(rig);
  }

  hideAll(): void {
    for (const rig of this.rigs.values()) hide(rig);
  }

  /** The place between the hands of a keeper who has the ball in them. */
  holdingHands(view: MatchView): Vector3 | null {
    const keeper = holderOf(view);
    const rig = keeper && this.rigs.get(keeper.id);
    return rig ? betweenHands(rig) : null;
  }
}
