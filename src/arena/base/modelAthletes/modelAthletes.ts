import type { Mesh, Object3D } from 'three';
import type { MatchEvent, MatchView, ViewPlayer } from '#engine';
import type { AthleteRig } from '../athlete/rig.ts';
import type { ArenaScene } from '../scene.ts';
import { animarGlb, dispararClipe, type Motion, newMotion } from './animation.ts';
import { CLIPE, gestoDoEvento } from './clips.ts';
import { moldar, vestirGlb } from './dressing.ts';
import type { Model } from './loading.ts';

interface ModelAthlete {
  rig: AthleteRig;
  motion: Motion;
  /** What wears the figure's outfit. */
  cloth: Mesh[];
}

/** Draws athletes by copies of one skinned model, each in the place of his figure's body. */
export class ModelAthletes {
  private readonly mould: Object3D;
  readonly athletes = new Map<string, ModelAthlete>();

  constructor(
    private readonly scene: ArenaScene,
    private readonly model: Model,
  ) {
    this.mould = moldar(model.scene);
  }

  /** Starts what an event makes athletes do. */
  eventoGlb(event: MatchEvent, view: MatchView): void {
    if (event.kind === 'goal') this.celebrate(event.team, view);
    const started = gestoDoEvento(event);
    const athlete = started && this.athletes.get(started.player);
    if (!athlete) return;
    const { motion, rig } = athlete;
    const { gesture } = started;
    const stops = gesture === CLIPE.defesa || gesture === CLIPE.recepcao;
    // Whoever stops the ball in a dive goes on diving.
    if (stops && motion.mergulhando) return;
    dispararClipe(motion, gesture, rig.track.vTela);
  }

  private celebrate(team: number, { players }: MatchView): void {
    let place = 0;
    for (const { id, team: side, active, keeper, president } of players) {
      const athlete = this.athletes.get(id);
      if (!athlete || side !== team || !active || keeper || president) continue;
      dispararClipe(athlete.motion, CLIPE.festa[place++ % 2]!, 0);
    }
  }

  /** Moves an athlete's model by a frame, once his figure stands in its place. */
  animarGlb(rig: AthleteRig, p: ViewPlayer, view: MatchView, dt: number, seated: boolean): void {
    const { motion, cloth } = this.athletes.get(p.id) ?? this.dress(rig, p.id);
    for (const mesh of cloth) mesh.material = rig.pose.material;
    animarGlb(motion, rig, p, view, dt, seated);
  }

  private dress(rig: AthleteRig, id: string): ModelAthlete {
    const { model, cloth } = vestirGlb(this.scene, this.mould, rig);
    const athlete = { rig, cloth, motion: newMotion(model, this.model.clips) };
    this.athletes.set(id, athlete);
    return athlete;
  }
}
