import { type Color, Group } from 'three';
import type { CeremonyMoment, WatchedView } from '#broadcast';
import { DICE, MODEL_FILES } from '../../assetContract.ts';
import type { AthleteVisuals } from '../../athletes/athleteVisuals.ts';
import type { Model } from '../../athletes/load.ts';
import { heroScene } from '../../base/ceremony/heroScene.ts';
import { LedPanels } from '../../base/ceremony/ledPanels.ts';
import { presidentKick } from '../../base/ceremony/presidentScene.ts';
import {
  type CeremonyScene,
  hallScene,
  NOBODY,
  presentation,
  takerOf,
} from '../../base/ceremony/scene.ts';
import { disposeAsset } from '../../base/disposeAsset.ts';
import type { DrawnView } from '../../base/drawnView.ts';
import type { ArenaLights } from '../../base/lights.ts';
import type { ArenaScene } from '../../base/scene.ts';
import { CardReveal } from './cardReveal.ts';
import { throwDie } from './diceThrow.ts';
import { HALL_PANELS } from './hallPanels.ts';
import { accentsOf, LightCues } from './lightCues.ts';
import { PresidentWalk } from './presidentWalk.ts';
import { loadStaged, StagedModel } from './stagedModel.ts';

/** The renderer of the modelled hall, as far as ceremonies need it. */
export interface CeremonyHall {
  readonly disposed: boolean;
  readonly scene: ArenaScene;
  readonly lights: ArenaLights;
  readonly blenderStadium: Group | null;
  readonly athletes: AthleteVisuals | null;
  setBakedLight(share: number, tint: Color): void;
}

const KINDS = ['dice', 'card', 'president'] as const;
type Staged<Of> = Record<(typeof KINDS)[number], Of>;

/** Stages the league's special moments in the modelled hall, with its screens and lights. */
export class TolvarVisuals {
  /** Part of the hall: seen when it is. */
  private readonly group = new Group();
  private readonly models: Staged<StagedModel>;
  private readonly card: CardReveal;
  private readonly president: PresidentWalk;
  readonly panels: LedPanels;
  private readonly lights: LightCues;

  constructor(hall: CeremonyHall, files: Staged<Model>) {
    const { scene, lights, blenderStadium, athletes } = hall;
    const staged = (kind: (typeof KINDS)[number]) => new StagedModel(scene, files[kind]);
    this.models = { dice: staged('dice'), card: staged('card'), president: staged('president') };
    this.models.dice.shade(DICE.die, 0.8);
    this.card = new CardReveal(scene, this.models.card);
    this.president = new PresidentWalk(this.models.president, athletes!.wardrobes);
    this.panels = new LedPanels(scene, HALL_PANELS);
    this.lights = new LightCues(lights, accentsOf(blenderStadium!), (share, tint) =>
      hall.setBakedLight(share, tint),
    );
    const { lamp } = this.lights;
    this.group.add(this.panels.group, lamp, lamp.target);
    for (const kind of KINDS) this.group.add(this.models[kind].root);
    blenderStadium!.add(this.group);
  }

  /** Once hall and athletes are there; none when the renderer was given up meanwhile. */
  static async load(hall: CeremonyHall): Promise<TolvarVisuals | null> {
    const [dice, card, president] = await Promise.all(
      KINDS.map((kind) => loadStaged(MODEL_FILES[kind])),
    );
    const files = { dice: dice!, card: card!, president: president! };
    if (!hall.disposed) return new TolvarVisuals(hall, files);
    for (const kind of KINDS) disposeAsset(files[kind].scene);
    return null;
  }

  /**
   * Shows a moment in the hall; none when the match goes on. `live`: the match while a goal is shown
   * again.
   */
  stage(view: DrawnView, moment: CeremonyMoment | null, live: WatchedView): CeremonyScene | null {
    for (const kind of KINDS) this.models[kind].root.visible = false;
    const presented = heroScene(view) ?? (moment && this.present(view, moment));
    this.panels.update(live, moment, performance.now());
    this.lights.update(this.panels.theme, moment, presented?.shot ?? null);
    return presented ?? hallScene(view, moment);
  }

  private present(view: DrawnView, moment: CeremonyMoment): CeremonyScene | null {
    const { dice } = this.models;
    if (moment.kind === 'dice') return presentation(view, throwDie(dice, moment), NOBODY);
    if (moment.kind === 'card') return presentation(view, this.card.play(moment), NOBODY);
    const taker = moment.kind === 'president' && takerOf(view);
    if (!taker) return null;
    const shot = this.president.play(presidentKick(view, taker), taker, moment.time);
    // The rivals' keeper waits on his line, and the ball on its spot.
    const keeper = view.players.find((p) => p.active && p.keeper && p.team !== taker.team);
    return presentation(view, shot, { ids: keeper ? [keeper.id] : [], ball: true });
  }

  dispose(): void {
    for (const kind of KINDS) this.models[kind].dispose();
    this.group.removeFromParent();
    disposeAsset(this.group);
  }
}
