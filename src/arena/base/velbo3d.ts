import {
  ACESFilmicToneMapping,
  Fog,
  type Group,
  type Object3D,
  PerspectiveCamera,
  Vector3,
  type WebGLRenderer,
} from 'three';
import type { CeremonyMoment, WatchedView } from '#broadcast';
import { type KitSet, matchKits } from '#clubs';
import { clamp, isTouchDevice } from '#common';
import type { MatchEvent, MatchView, Pair, ViewPlayer } from '#engine';
import { loadFonts } from '#look';
import { Figures } from './athlete/figures.ts';
import type { AthleteRig, Sheet } from './athlete/rig.ts';
import { openBackend } from './backend.ts';
import { Ball } from './ball.ts';
import { type CameraMode, FOV, fogFor, frameView, isCameraMode, MODE_LABEL } from './baseCamera.ts';
import { lugarNoBanco, type Seat } from './bench.ts';
import { heroScene } from './ceremony/heroScene.ts';
import { type CeremonyScene, ceremonyScene } from './ceremony/scene.ts';
import { type CameraShot, fitShot } from './ceremony/shots.ts';
import { ShowCard } from './ceremony/showCard.ts';
import { Dice } from './dice.ts';
import type { DrawnView } from './drawnView.ts';
import { type ArenaLights, addLights, EXPOSURE } from './lights.ts';
import { Markers } from './markers.ts';
import type { ModelSource } from './modelAthletes/index.ts';
import { alturaDoNome, NameTag, named } from './nameTag.ts';
import { AIDS, drawPhoto } from './photo.ts';
import { buildField } from './pitch.ts';
import { ArenaScene, empty } from './scene.ts';
import { sceneX, sceneZ } from './space.ts';
import { Mood } from './stadium/mood.ts';
import { buildStadium, type Stadium } from './stadium/stadium.ts';

export interface RendererOptions {
  teams?: Pair<{ id: string; abbr: string; name: string }>;
  /** Athletes whose figures are built at once; others get theirs when they first appear. */
  players?: readonly Sheet[];
  /** Fewer pixels and people, for weak devices; touch devices start with it. */
  lightweight?: boolean;
  mode?: CameraMode;
  /** Models for athletes and ball; the figures made by code stand in until they are there. */
  glb?: ModelSource;
}

const NOBODY: Pair<{ id: string; abbr: string; name: string }> = [
  { id: 'A', abbr: 'A', name: 'Time A' },
  { id: 'B', abbr: 'B', name: 'Time B' },
];
const NIGHT = 0x050b14;
/**
 * From how many metres on the camera sees. The further off, the better things on the ground are told
 * from what is under them; through whoever stands right there it would cut.
 */
const NEAR = { match: 2, ceremony: 0.2 };
const CLEAR = 2.8;

/** Draws one match of a pairing in an arena made by code alone. It only reads. */
export class Velbo3D {
  readonly teams: Pair<{ id: string; abbr: string; name: string }>;
  readonly kits: Pair<KitSet>;
  readonly renderer: WebGLRenderer;
  readonly scene: ArenaScene;
  /** Sees 600 m far: it stands 200 m back from an upright window's match. */
  readonly camera = new PerspectiveCamera(FOV, 1, 2, 600);
  private readonly figures: Figures;
  /** Settles when the arena is built and may be drawn. */
  readonly ready: Promise<void>;

  mode: CameraMode;
  lightweight: boolean;
  disposed = false;
  /** The next camera update jumps instead of gliding. */
  initial = true;
  /** The point that the camera looks at. */
  readonly target = new Vector3();

  /** What is presented on top of the match, and how the match stands meanwhile. */
  tolvarMoment: CeremonyMoment | null = null;
  tolvarLiveView: WatchedView | null = null;
  /** Called once, while the canvas holds a photo of the next frame's play. */
  photographer: (() => void) | null = null;

  // Built in the second phase.
  lights!: ArenaLights;
  stadium!: Stadium;
  private mood!: Mood;
  cage!: Group;
  ball!: Ball;
  nameTag!: NameTag;
  protected markers!: Markers;
  protected dice!: Dice;
  private card!: ShowCard;
  private built = false;

  /** The page's address asks for plates over whoever has the ball. */
  private readonly plates = new URLSearchParams(location.search).get('nomes') === '1';
  private ceremonyTime = 0;
  private readonly reducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;
  private readonly watcher = new ResizeObserver(() => this.resize());
  private width = 0;
  protected height = 0;

  /** The first phase: the backend. `build` is the second, once all constructors have run. */
  constructor(
    readonly canvas: HTMLCanvasElement,
    options: RendererOptions = {},
  ) {
    this.teams = options.teams ?? NOBODY;
    this.kits = matchKits(this.teams[0].abbr, this.teams[1].abbr);
    this.mode = options.mode ?? 'tv';
    this.lightweight = options.lightweight ?? isTouchDevice();
    this.renderer = openBackend(canvas);
    this.camera.layers.enable(AIDS);
    this.renderer.setClearColor(NIGHT);
    this.renderer.toneMapping = ACESFilmicToneMapping;
    this.renderer.toneMappingExposure = EXPOSURE;
    this.scene = new ArenaScene(this.renderer.capabilities.getMaxAnisotropy());
    this.figures = new Figures(this.scene, this.kits);
    this.ready = loadFonts().then(() => {
      if (this.disposed) return;
      this.build(options.players ?? []);
      if (options.glb) this.openModels(options.glb);
    });
  }

  /** Makes the arena's shaders while the page goes on; its first frame would stand still for them. */
  async compile(part: Object3D = this.scene): Promise<void> {
    const { renderer, scene, camera } = this;
    // Asked for more than the browser can do, the 3D library complains in the console.
    const aside = renderer.extensions.has('KHR_parallel_shader_compile');
    await renderer[aside ? 'compileAsync' : 'compile'](part, camera, scene);
  }

  private async openModels({ loader, athlete, ball }: ModelSource): Promise<void> {
    const { carregarGlb, ModelAthletes, vestirBola } = await import('./modelAthletes/index.ts');
    carregarGlb(loader, athlete).then((model) => {
      if (model && !this.disposed) this.figures.models = new ModelAthletes(this.scene, model);
    });
    if (!ball) return;
    carregarGlb(loader, ball).then((model) => {
      if (model && !this.disposed) vestirBola(this.scene, this.ball.mesh, model.scene);
    });
  }

  /** Builds the arena and the athletes; a derived renderer adds its own things. */
  protected build(players: readonly Sheet[]): void {
    const { scene, kits } = this;
    scene.fog = new Fog(NIGHT);
    this.lights = addLights(scene);
    this.cage = buildField(scene, kits, this.lightweight ? 1 : 2);
    this.stadium = this.buildStadium();
    this.mood = new Mood(this.stadium);
    this.ball = new Ball(scene);
    for (const player of players) this.figures.rigOf(player);
    this.markers = new Markers(scene);
    this.dice = new Dice(scene);
    this.card = new ShowCard(scene);
    this.nameTag = new NameTag(scene);
    this.built = true;
    this.resize();
    this.watcher.observe(this.canvas);
  }

  protected buildStadium(): Stadium {
    return buildStadium(this.scene, this.kits, this.teams);
  }

  /** The athletes' figures by their ids. */
  get rigs(): Map<string, AthleteRig> {
    return this.figures.rigs;
  }

  /** Applies the canvas's size and the quality when either has changed. */
  resize(): void {
    if (this.disposed || !this.built) return;
    const width = Math.max(1, Math.round(this.canvas.clientWidth));
    const height = Math.max(1, Math.round(this.canvas.clientHeight));
    if (width === this.width && height === this.height) return;
    this.width = width;
    this.height = height;
    this.renderer.setPixelRatio(Math.min(devicePixelRatio, this.lightweight ? 1 : 1.5));
    this.stadium.crowd.fill(this.lightweight ? 0.7 : 1);
    this.renderer.setSize(width, height, false);
    this.camera.aspect = width / height;
    this.camera.updateProjectionMatrix();
    this.initial = true;
  }

  /** Without an argument it changes over. */
  setQuality(lightweight = !this.lightweight): string {
    this.lightweight = lightweight;
    this.width = 0;
    this.resize();
    return this.qualityLabel();
  }

  qualityLabel(): string {
    return this.lightweight ? 'Leve' : 'Alta';
  }

  /** Anything but a mode moves on to the next one. */
  setMode(mode?: string): string {
    const modes = Object.keys(MODE_LABEL) as CameraMode[];
    this.mode = isCameraMode(mode) ? mode : modes[(modes.indexOf(this.mode) + 1) % modes.length]!;
    this.initial = true;
    return this.modeLabel();
  }

  modeLabel(): string {
    return MODE_LABEL[this.mode];
  }

  /** Turns a direction on the screen, x to the right and y down, into one on the pitch. */
  inputToWorld(x: number, y: number): { x: number; y: number } {
    const { elements } = this.camera.matrixWorld;
    const length = Math.hypot(elements[0], elements[2]) || 1;
    const rightX = elements[0] / length;
    const rightZ = elements[2] / length;
    return { x: x * rightX - y * rightZ, y: x * rightZ + y * rightX };
  }

  /**
   * Draws a view. `dt`: seconds since the last frame, 0 while the match is held; `events`: those
   * since then.
   */
  render(live: DrawnView, dt: number, events: readonly MatchEvent[]): void {
    if (this.disposed || !this.built) return;
    const step = this.stepOf(dt);
    const moment = this.tolvarMoment;
    const scene = this.stage(live, moment);
    const view = scene?.view ?? live;
    this.resize();
    this.figures.react(events, view);
    this.stadium.boards.nameEnds(view);
    this.stadium.boards.show(this.liveView(view), moment);
    this.mood.update(view.stage, events, this.initial, step);
    const { initial } = this;
    // Ball and name plate are sized by where it stands now: a match at rest isn't drawn again.
    this.updateCamera(view, step, scene);
    this.placeAthletes(view, step, scene);
    this.placeBall(view, step, initial);
    this.ball.root.visible = this.ball.shadow.visible = scene?.cast?.ball ?? true;
    this.markers.update(view, Boolean(view.replay));
    this.updateDice(view);
    // The dice lies under it until the ball drops.
    this.cage.visible =
      !scene?.cast &&
      (view.stage === 'drop' || (view.stage === 'countdown' && !this.dice.cube.visible));
    this.updateNameTag(view);
    // In a ceremony the screens name who is seen.
    if (scene) this.nameTag.sprite.visible = false;
    if (this.photographer) {
      drawPhoto(this);
      this.photographer();
      this.photographer = null;
    }
    this.renderer.render(this.scene, this.camera);
  }

  /** What a ceremony shows; none when the match goes on. */
  protected stage(view: DrawnView, moment: CeremonyMoment | null): CeremonyScene | null {
    this.card.update(moment);
    return heroScene(view) ?? ceremonyScene(view, moment);
  }

  /** The match as it stands, also while a goal is shown again. */
  protected liveView(view: DrawnView): WatchedView {
    return (view.replay && this.tolvarLiveView) || view;
  }

  /** While the match stands for a ceremony, the arena lives by that one's clock. */
  private stepOf(dt: number): number {
    const time = this.tolvarMoment?.time ?? 0;
    const passed = time - this.ceremonyTime;
    this.ceremonyTime = time;
    return clamp(Number.isFinite(dt) ? dt || passed : 1 / 60, 0, 0.1);
  }

  private placeAthletes(view: DrawnView, dt: number, scene: CeremonyScene | null): void {
    for (const player of view.players) {
      const cheers = this.mood.scorers === player.team || player.id === scene?.cheers;
      const plays = scene?.cast?.ids.includes(player.id) ?? !this.isCut(player);
      const onPitch = player.active || player.transit !== null;
      const bench = onPitch || player.president ? null : this.lugarNoBanco(player, view);
      if (plays && (onPitch || bench)) this.figures.place(player, bench, view, dt, cheers);
      else this.figures.hide(player);
    }
  }

  /** Too near for all of him to be seen. */
  private isCut({ x, y }: ViewPlayer): boolean {
    const { near, position } = this.camera;
    if (near !== NEAR.match) return false;
    return Math.hypot(sceneX(x) - position.x, 0.9 - position.y, sceneZ(y) - position.z) < CLEAR;
  }

  /** `snap`: the camera has just jumped. */
  protected placeBall(view: DrawnView, dt: number, snap: boolean): void {
    const hands = this.figures.holdingHands(view);
    this.ball.update(view, hands, this.camera.position, snap, dt);
  }

  protected lugarNoBanco(player: ViewPlayer, view: MatchView): Seat | null {
    return lugarNoBanco(player, view);
  }

  protected updateDice(view: MatchView): void {
    this.dice.update(view, this.reducedMotion);
  }

  protected updateNameTag(view: DrawnView, carriers = this.plates): void {
    const player = named(view, carriers);
    this.nameTag.sprite.visible = player !== null;
    if (!player) return;
    this.nameTag.show(player.name, sceneX(player.x), sceneZ(player.y));
    this.escalarNome();
  }

  /** Letters keep their size on screen whatever their distance; `least`: metres of the plate. */
  protected escalarNome(least?: number): void {
    const distance = this.camera.position.distanceTo(this.nameTag.sprite.position);
    this.nameTag.scale(alturaDoNome(distance, this.camera.fov, this.height, least));
  }

  protected updateCamera(view: DrawnView, dt: number, scene: CeremonyScene | null): void {
    const { camera, target } = this;
    const { eye, target: seen, fov } = this.shotOf(view, dt, scene);
    target.copy(seen);
    camera.position.copy(eye);
    const distance = camera.position.distanceTo(target);
    const near = this.isStaged(scene) ? NEAR.ceremony : NEAR.match;
    if (camera.fov !== fov || camera.near !== near) {
      Object.assign(camera, { fov, near });
      camera.updateProjectionMatrix();
    }
    camera.lookAt(target);
    camera.updateMatrixWorld();
    Object.assign(this.scene.fog!, fogFor(distance));
  }

  /** The camera stands where a ceremony has put it. */
  protected isStaged(scene: CeremonyScene | null): boolean {
    return scene !== null;
  }

  /** What the camera sees in this frame. */
  protected shotOf(view: DrawnView, dt: number, scene: CeremonyScene | null): CameraShot {
    const { camera, target, mode, initial } = this;
    // The match comes back by a cut.
    this.initial = scene !== null;
    if (scene) return fitShot(scene.shot, camera.aspect);
    return frameView(view, mode, camera.aspect, initial ? null : target, dt);
  }

  /** Makes ready for another match of the same pairing. */
  resetMatchPresentation(): void {
    if (!this.built) return;
    this.figures.hideAll();
    this.ball.previous = null;
    this.nameTag.sprite.visible = false;
    this.mood.scorers = null;
    this.initial = true;
  }

  /** What the last frame took, and what lies on the graphics processor. */
  debugDesenho() {
    const { render, memory } = this.renderer.info;
    return {
      chamadas: render.calls,
      triangulos: render.triangles,
      geometrias: memory.geometries,
      texturas: memory.textures,
      rigs: this.rigs.size,
    };
  }

  /** Releases everything, for good. */
  dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    this.watcher.disconnect();
    this.scene.release();
    this.rigs.clear();
    this.renderer.dispose();
    empty(this.canvas);
    this.renderer.forceContextLoss();
  }
}
