import {
  type CanvasTexture,
  Group,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
  RepeatWrapping,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import {
  type BroadcastTheme,
  type CeremonyMoment,
  drawPanel,
  theme,
  type WatchedView,
} from '#broadcast';
import type { Side } from '#engine';
import type { ArenaScene } from '../scene.ts';

/** Where a panel stands, in metres and radians about Y; unturned ones face +Z. */
export interface PanelPlace {
  x: number;
  y: number;
  z: number;
  turn?: number;
  /** Metres, when it is not one picture wide: that is repeated, then. */
  wide?: number;
}

/** Panels that show the same picture: it is painted once. */
export interface PanelGroup {
  role: 'main' | 'team' | 'ribbon';
  team?: Side;
  /** The left or right half of what is painted: the whole one would be too large, see `PIXELS`. */
  half?: 0 | 1;
  /** Width and height of the picture in metres, and in pixels. */
  size: readonly [number, number];
  pixels: readonly [number, number];
  places: readonly PanelPlace[];
}

/** Where a wall of screens stands, its middle, and how wide its screens are; metres. */
interface ScreenWall {
  y: number;
  z: number;
  height: number;
  main: number;
  club: number;
  /** From the middle to a club's screen. */
  aside: number;
}

/**
 * Pictures of a wall's screens. Beyond 1 MB a browser waits for the graphics card with each picture
 * that it hands over, which takes twenty times as long.
 */
const PIXELS = [768, 256] as const;

/** The match in the middle, a club at each side. */
export function wallScreens({ y, z, height, main, club, aside }: ScreenWall): PanelGroup[] {
  const own = (team: Side): PanelGroup => ({
    role: 'team',
    team,
    size: [club, height],
    pixels: PIXELS,
    places: [{ x: team === 0 ? -aside : aside, y, z }],
  });
  const match = (half: 0 | 1): PanelGroup => ({
    role: 'main',
    half,
    size: [main / 2, height],
    pixels: PIXELS,
    places: [{ x: ((half - 0.5) * main) / 2, y, z }],
  });
  return [match(0), match(1), own(0), own(1)];
}

interface Screen extends PanelGroup {
  surface: CanvasRenderingContext2D;
  texture: CanvasTexture;
  /** The number of the picture that it shows. */
  painted: number;
  /** Its place among all screens. */
  turn: number;
}

function openScreen(scene: ArenaScene, panels: PanelGroup, turn: number): Screen {
  const canvas = scene.canvas(...panels.pixels);
  // Painted in plain memory a picture goes over to the 3D four times as fast.
  const surface = canvas.getContext('2d', { willReadFrequently: true })!;
  const texture = scene.textureOf(canvas);
  if (panels.role === 'ribbon') texture.wrapS = RepeatWrapping;
  // The panels are turned over instead: that happens once, and not to every picture.
  texture.flipY = false;
  return { ...panels, surface, texture, painted: 0, turn };
}

/** Milliseconds between two pictures: while they are the show, and while the match is. */
const RHYTHM = { show: 1000 / 12, play: 1000 / 4 };
/** Milliseconds in which a new theme sweeps in. */
const WIPE = 700;

/** The arena's LED panels: television's themes, painted when they change and somebody sees them. */
export class LedPanels {
  readonly group = new Group();
  private view: WatchedView = {};
  private moment: CeremonyMoment | null = null;
  private seconds = 0;
  private wipe = 1;
  /** What the last picture told, and how many there were. */
  private key = '';
  private pictures = 0;
  private checked = Number.NEGATIVE_INFINITY;
  private frames = 0;
  /** What is on. */
  theme: BroadcastTheme = theme({});
  private changed = Number.NEGATIVE_INFINITY;

  constructor(scene: ArenaScene, groups: readonly PanelGroup[]) {
    for (const [turn, panels] of groups.entries()) {
      const { size, places } = panels;
      const screen = openScreen(scene, panels, turn);
      const material = new MeshBasicMaterial({ map: screen.texture, toneMapped: false });
      scene.materials.set(`led ${scene.materials.size}`, material);
      const [width, height] = size;
      const planes = places.map(({ x, y, z, turn = 0, wide = width }) => {
        const plane = new PlaneGeometry(wide, height).rotateY(turn).translate(x, y, z);
        const uv = plane.getAttribute('uv');
        for (let i = 0; i < uv.count; i++) uv.setXY(i, (uv.getX(i) * wide) / width, 1 - uv.getY(i));
        return plane;
      });
      const mesh = new Mesh(mergeGeometries(planes), material);
      mesh.onBeforeRender = () => this.paint(screen);
      this.group.add(mesh);
    }
  }

  /** A new theme is still sweeping in. */
  get changing(): boolean {
    return this.wipe < 1;
  }

  /** `now`: milliseconds of the page's clock. */
  update(view: WatchedView, moment: CeremonyMoment | null, now: number): void {
    this.frames++;
    const isShow = moment !== null || this.changing;
    if (now - this.checked < (isShow ? RHYTHM.show : RHYTHM.play)) return;
    this.checked = now;
    const last = this.theme.kind;
    this.theme = theme(view, moment);
    const { kind, revealed } = this.theme;
    // The first picture of all is simply there.
    if (kind !== last && this.pictures) this.changed = now;
    this.wipe = Math.min(1, (now - this.changed) / WIPE);
    this.seconds = moment?.time ?? view.elapsed ?? 0;
    const { score, clock, target } = view;
    const key = [kind, revealed, this.seconds, this.wipe, score, clock, target].join();
    if (key === this.key) return;
    this.key = key;
    this.pictures++;
    this.view = view;
    this.moment = moment;
  }

  /** While the match is played one is painted in a frame: all of them together would hold it up. */
  private mayWait({ painted, turn }: Screen): boolean {
    const isShow = this.moment !== null || this.changing;
    return painted > 0 && !isShow && this.frames % this.group.children.length !== turn;
  }

  private paint(screen: Screen): void {
    if (screen.painted === this.pictures || this.mayWait(screen)) return;
    screen.painted = this.pictures;
    const { surface, pixels, role, team, half } = screen;
    const [width, height] = pixels;
    const options = { role, team, time: this.seconds, wipe: this.wipe };
    const whole = half === undefined ? width : 2 * width;
    surface.setTransform(1, 0, 0, 1, half ? -width : 0, 0);
    drawPanel(surface, whole, height, this.view, this.moment, options);
    screen.texture.needsUpdate = true;
  }
}
