import { readFileSync } from 'node:fs';
import { Group } from 'three';
import { MODEL_FILES } from '../assetContract.ts';
import type { AthleteRig } from '../base/athlete/rig.ts';
import { modelLoader } from '../base/modelLoader.ts';
import { sceneX, sceneZ } from '../base/space.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { createActor, makeTemplate, resetActor, type Template } from './cast.ts';
import { moveActor } from './frame.ts';

const APP_PAGE = new URL('../../../assets/scratchpad/velbo-nimbra-mvp/', import.meta.url);

/** The athlete's model as the game opens it, without a page. */
export async function openTemplate(): Promise<Template> {
  const bytes = readFileSync(new URL(MODEL_FILES.athlete, APP_PAGE));
  return makeTemplate(await modelLoader().parseAsync(new Uint8Array(bytes).buffer, ''));
}

/** Athletes who move as in the arena, with nobody there to draw them. */
export class Company {
  readonly actors = new Map<string, AthleteActor>();

  constructor(private readonly template: Template) {}

  /** Puts everybody on the pitch where the view has him, and moves him. */
  play(frame: ActedFrame): void {
    for (const athlete of frame.view.players) {
      if (!athlete.active) continue;
      let actor = this.actors.get(athlete.id);
      if (!actor) {
        actor = createActor(this.template, athlete.id, { group: new Group() } as AthleteRig);
        this.actors.set(athlete.id, actor);
      }
      actor.rig.group.position.set(sceneX(athlete.x), 0, sceneZ(athlete.y));
      moveActor(actor, athlete, frame);
    }
  }

  reset(): void {
    for (const actor of this.actors.values()) resetActor(actor, this.template);
  }
}
