import { readFileSync } from 'node:fs';
import { Group } from 'three';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import type { MatchView, ViewPlayer } from '#engine';
import { MODEL_FILES } from '../assetContract.ts';
import type { AthleteRig } from '../base/athlete/rig.ts';
import { sceneX, sceneZ } from '../base/space.ts';
import type { AthleteActor } from './actor.ts';
import { createActor, makeTemplate, type Template } from './cast.ts';

const APP_PAGE = new URL('../../../assets/scratchpad/velbo-nimbra-mvp/', import.meta.url);

/** The athlete's model as the game opens it, without a page. */
export async function openTemplate(): Promise<Template> {
  const bytes = readFileSync(new URL(MODEL_FILES.athlete, APP_PAGE));
  return makeTemplate(await new GLTFLoader().parseAsync(new Uint8Array(bytes).buffer, ''));
}

/** Athletes who are moved but not drawn. */
export class Company {
  readonly actors = new Map<string, AthleteActor>();

  constructor(
    private readonly template: Template,
    readonly move: (actor: AthleteActor, athlete: ViewPlayer) => void,
  ) {}

  /** Puts everybody on the pitch where a view has him, and moves him. */
  play({ players }: MatchView): void {
    for (const athlete of players) {
      if (!athlete.active) continue;
      let actor = this.actors.get(athlete.id);
      if (!actor) {
        const rig = { group: new Group() } as AthleteRig;
        actor = createActor(this.template, athlete.id, rig);
        this.actors.set(athlete.id, actor);
      }
      const { group } = actor.rig;
      group.position.set(sceneX(athlete.x), 0, sceneZ(athlete.y));
      this.move(actor, athlete);
    }
  }
}
