import { Color, type Group, Mesh } from 'three';
import type { CeremonyMoment } from '#broadcast';
import type { MatchEvent, MatchView } from '#engine';
import { HALL_FILES } from '../assetContract.ts';
import { AthleteVisuals } from '../athletes/athleteVisuals.ts';
import type { Sheet } from '../base/athlete/rig.ts';
import { shotKind } from '../base/baseCamera.ts';
import { type CeremonyScene, NOBODY } from '../base/ceremony/scene.ts';
import { type CameraShot, fitShot } from '../base/ceremony/shots.ts';
import type { DrawnView } from '../base/drawnView.ts';
import { EXPOSURE, lightPlainArena } from '../base/lights.ts';
import { pixelSize } from '../base/space.ts';
import { Velbo3D } from '../base/velbo3d.ts';
import { BallSquash } from './ballSquash.ts';
import { CameraDirector } from './cameraDirector.ts';
import { WELCOME } from './cameraPlan.ts';
import { TolvarVisuals } from './ceremony/tolvarVisuals.ts';
import { type Hall, loadHall } from './hall.ts';
import { lightHall } from './hallLight.ts';
import { pinnedShot } from './pinnedShot.ts';
import { keepVisible } from './visibleBall.ts';

/** Materials of what lies on the ground or only points something out. */
const SHADOWLESS = ['plaza', 'apron', 'pitch', 'marker'];
const WHITE = new Color(1, 1, 1);

/** Draws the match in the modelled hall once its files are there, and in the plain arena until then. */
export class NimbraRenderer extends Velbo3D {
  arena: 'current' | 'blender' = 'current';
  /** The hall and all who play in it are loaded. */
  blenderReady = false;
  hall: Hall | null = null;
  athletes: AthleteVisuals | null = null;
  /** What stages the ceremonies in the hall. */
  tolvarVisuals: TolvarVisuals | null = null;
  private director = new CameraDirector();
  private readonly pinned = pinnedShot(location.search);
  private frameEvents: readonly MatchEvent[] = [];
  /** What the last frame showed; without it the next one is drawn in any case. */
  private lastDrawKey = '';
  private squash = new BallSquash();

  private get inHall(): boolean {
    return this.arena === 'blender';
  }

  /** The part of the plain arena that the hall takes the place of. */
  get currentStadium(): Group {
    return this.stadium.parts;
  }

  /** The hall's model, once it is loaded. */
  get blenderStadium(): Group | null {
    return this.hall?.model ?? null;
  }

  protected override build(players: readonly Sheet[]): void {
    super.build(players);
    this.scene.traverse((node) => {
      if (!(node instanceof Mesh) || node.material.transparent) return;
      node.receiveShadow = true;
      node.castShadow = !SHADOWLESS.includes(node.material.name);
    });
    const { shadow } = this.lights.key;
    Object.assign(shadow.camera, { left: -34, right: 34, top: 29, bottom: -29, near: 1, far: 100 });
    shadow.mapSize.set(2048, 2048);
    shadow.bias = -0.00015;
    shadow.normalBias = 0.06;
    this.renderer.shadowMap.enabled = true;
  }

  /**
   * Loads the hall and all who play in it, hidden until `setArena`. False when the renderer was given
   * up meanwhile; when it fails, the plain arena stays and nothing else does.
   */
  async loadBlender(
    url: string,
    onProgress: (event: ProgressEvent) => void = () => {},
    fixtures: string = HALL_FILES.fixtures,
    lightmaps?: string,
  ): Promise<boolean> {
    await this.ready;
    if (this.disposed) return false;
    this.hall = await loadHall(this, { url, fixtures, lightmaps }, onProgress);
    if (!this.hall) return false;
    try {
      this.athletes = await AthleteVisuals.load(this);
      this.tolvarVisuals = this.athletes && (await TolvarVisuals.load(this));
    } catch (error) {
      this.closeHall();
      throw error;
    }
    if (!this.tolvarVisuals) return false;
    await this.compileHall();
    this.blenderReady = !this.disposed;
    this.lastDrawKey = '';
    return this.blenderReady;
  }

  /** A shader depends on the lights around it: the hall's are on while it is asked for. */
  private compileHall(): Promise<unknown> {
    const { scene, athletes, currentStadium } = this;
    this.surround(true);
    const parts = [athletes!.figure, ...scene.children.filter((part) => part !== currentStadium)];
    const compiling = parts.map((part) => this.compile(part));
    this.surround(false);
    return Promise.all(compiling);
  }

  /** Changes to the hall, which must be ready for it, or back. */
  setArena(arena: 'current' | 'blender'): boolean {
    if (arena === 'blender' && !this.blenderReady) return false;
    this.arena = arena;
    this.surround(this.inHall);
    this.updateArchitectureVisibility();
    this.initial = true;
    this.lastDrawKey = '';
    return true;
  }

  /** Puts the hall or the plain arena around the pitch, with its lights. */
  private surround(inHall: boolean): void {
    const { hall, lights, scene, renderer } = this;
    this.currentStadium.visible = !inHall;
    lightPlainArena(lights);
    if (hall) {
      if (inHall) lightHall(lights, hall.lamps);
      hall.model.visible = inHall;
      hall.turf.lay(inHall);
    }
    scene.environment = inHall ? hall!.reflections.texture : null;
    renderer.toneMappingExposure = inHall ? 1 : EXPOSURE;
    this.castShadows(inHall);
  }

  private castShadows(inHall = this.inHall): void {
    this.lights.key.castShadow = inHall && !this.lightweight;
  }

  /** Without its roof and near wall the hall can be looked into from above. */
  updateArchitectureVisibility(cutaway = this.mode === 'tactical'): void {
    if (this.hall?.openTop(cutaway)) this.initial = true;
  }

  /** Dims and tints what was painted with its light. */
  setBakedLight(share = 1, tint = WHITE): void {
    this.hall?.setBakedLight(share, tint);
  }

  override setQuality(lightweight?: boolean): string {
    const label = super.setQuality(lightweight);
    this.castShadows();
    this.lastDrawKey = '';
    return label;
  }

  override setMode(mode?: string): string {
    const label = super.setMode(mode);
    this.updateArchitectureVisibility();
    this.lastDrawKey = '';
    return label;
  }

  override render(view: DrawnView, dt: number, events: readonly MatchEvent[]): void {
    if (dt === 0 && events.length === 0 && this.isDrawn(view)) return;
    this.frameEvents = events;
    super.render(view, dt, events);
  }

  /** The last picture of a match that stands still is this one already. */
  private isDrawn({ elapsed, stage, control, charge }: DrawnView): boolean {
    const { mode, arena, lightweight, canvas, stadium, tolvarVisuals } = this;
    const time = this.tolvarMoment?.time;
    const { clientWidth, clientHeight } = canvas;
    const key = [
      ...[elapsed, stage, control, charge, time],
      ...[mode, arena, lightweight, clientWidth, clientHeight],
    ].join();
    const screens = this.inHall ? tolvarVisuals?.panels : stadium?.boards.screens;
    const same = key === this.lastDrawKey && !screens?.changing;
    this.lastDrawKey = key;
    return same;
  }

  /** By then athletes and ball stand where the plain arena has them: the modelled ones take over. */
  protected override placeBall(view: DrawnView, dt: number, snap: boolean): void {
    super.placeBall(view, dt, snap);
    const { ball, camera, height } = this;
    const { position } = ball.mesh;
    this.athletes?.sync({ view, dt, events: this.frameEvents }, this.inHall);
    if (this.inHall) {
      const distance = camera.position.distanceTo(position);
      keepVisible(ball, pixelSize(distance, camera.fov, height));
    }
    this.squash.update(ball.root, position, view, dt);
  }

  /** The hall stages its own ceremonies. */
  protected override stage(view: DrawnView, moment: CeremonyMoment | null): CeremonyScene | null {
    if (!this.inHall) return super.stage(view, moment);
    super.stage(view, null);
    return this.tolvarVisuals!.stage(view, moment, this.liveView(view));
  }

  protected override shotOf(view: DrawnView, dt: number, scene: CeremonyScene | null): CameraShot {
    const { director, mode, camera, pinned } = this;
    if (pinned) return pinned;
    director.observe(view, this.frameEvents);
    const fromAbove = !scene && shotKind(view, mode) === 'tactical';
    this.updateArchitectureVisibility(fromAbove);
    if (!this.inHall || fromAbove) {
      // That view comes by a cut.
      director.exit = 0;
      return super.shotOf(view, dt, scene);
    }
    if (view.preview) {
      this.initial = true;
      return fitShot(WELCOME, camera.aspect);
    }
    const { initial } = this;
    // There is nothing to be seen on the way back from somebody who was there alone.
    this.initial = scene?.cast === NOBODY;
    return scene
      ? director.present(fitShot(scene.shot, camera.aspect))
      : director.follow(view, mode, camera.aspect, dt, initial);
  }

  /** Or it is on its way back from there. */
  protected override isStaged(scene: CeremonyScene | null): boolean {
    return super.isStaged(scene) || this.ceremonyExit > 0;
  }

  /** Above 0 while the camera returns from a ceremony. */
  get ceremonyExit(): number {
    return this.director.exit;
  }

  protected override updateDice(view: MatchView): void {
    super.updateDice(view);
    // In the hall it is thrown by somebody.
    if (this.inHall) this.dice.hide();
  }

  /** The hall's benches are taken by people of its own. */
  protected override lugarNoBanco(player: MatchView['players'][number], view: MatchView) {
    return this.inHall ? null : super.lugarNoBanco(player, view);
  }

  /** Whoever has the ball carries his name. */
  protected override updateNameTag(view: DrawnView): void {
    super.updateNameTag(view, true);
  }

  /** The hall's camera comes so near that a larger plate would hide the play. */
  protected override escalarNome(): void {
    super.escalarNome(this.inHall ? 0.24 : undefined);
  }

  override resetMatchPresentation(): void {
    super.resetMatchPresentation();
    this.director = new CameraDirector();
    this.athletes?.reset();
    this.lastDrawKey = '';
  }

  private closeHall(): void {
    this.tolvarVisuals?.dispose();
    this.athletes?.dispose();
    this.hall?.dispose();
    this.tolvarVisuals = this.athletes = this.hall = null;
    this.blenderReady = false;
  }

  override dispose(): void {
    if (this.disposed) return;
    this.closeHall();
    this.lights?.key.dispose();
    super.dispose();
  }
}
