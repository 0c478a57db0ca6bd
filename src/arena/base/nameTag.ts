import { type CanvasTexture, Sprite, SpriteMaterial } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { FONTS } from '#look';
import type { DrawnView } from './drawnView.ts';
import { AIDS } from './photo.ts';
import type { ArenaScene } from './scene.ts';
import { pixelSize } from './space.ts';

/** Pixels of the plate's image; its width follows the name. */
const HEIGHT = 128;
const LETTERS = 54;

const NOME = Object.freeze({
  /** Height of the letters on screen, in pixels. */
  alvoPx: 15,
  /** Smallest and largest height of the plate, in metres. */
  minMundo: 1.2,
  maxMundo: 5.2,
  /** The letters' part of the plate's height. */
  TEXTO_FRACAO: LETTERS / HEIGHT,
});

/** The lower edge of the plate: above an athlete's head. */
const FOOT = 1.96;

/** First and last name if they are short, else the last one. */
export function shortName(name: string): string {
  const words = name.trim().split(/\s+/);
  const last = words.at(-1)!;
  const both = `${words[0]} ${last}`;
  return words.length > 1 && both.length <= 16 ? both : last.slice(0, 14);
}

const FONT = `700 ${LETTERS}px ${FONTS.display}`;

/** A rounded box whose lower edge points at the athlete. */
function callout(w: number): Path2D {
  const path = new Path2D();
  const middle = w / 2;
  path.moveTo(middle - 22, 94);
  path.arcTo(8, 94, 8, 8, 26);
  path.arcTo(8, 8, middle, 8, 26);
  path.arcTo(w - 8, 8, w - 8, 94, 26);
  path.arcTo(w - 8, 94, middle, 94, 26);
  path.lineTo(middle + 22, 94);
  path.lineTo(middle, 120);
  path.closePath();
  return path;
}

function paintPlate(c: CanvasRenderingContext2D, w: number, text: string): void {
  const shape = callout(w);
  c.fillStyle = 'rgba(8, 14, 12, 0.82)';
  c.fill(shape);
  c.lineWidth = 4;
  c.strokeStyle = 'rgba(123, 220, 78, 0.9)';
  c.stroke(shape);
  c.font = FONT;
  c.textAlign = 'center';
  c.textBaseline = 'middle';
  c.fillStyle = '#f2fff0';
  c.fillText(text, w / 2, 53, w - 30);
}

/** The plate with the name of whoever has the ball. */
export class NameTag {
  readonly sprite: Sprite;
  private readonly texture: CanvasTexture;
  /** The full name that it shows. */
  private name = '';

  constructor(private readonly scene: ArenaScene) {
    this.texture = scene.texture(4 * HEIGHT, HEIGHT, () => {});
    const look = { map: this.texture, depthTest: false, toneMapped: false, fog: false };
    this.sprite = new Sprite(scene.material('name', () => new SpriteMaterial(look)));
    this.sprite.center.set(0.5, 0);
    this.sprite.renderOrder = 20;
    this.sprite.visible = false;
    this.sprite.layers.set(AIDS);
    scene.add(this.sprite);
  }

  show(name: string, x: number, z: number): void {
    if (name !== this.name) this.write(name);
    this.sprite.position.set(x, FOOT, z);
  }

  /** Metres from its pointer to its upper edge. */
  scale(height: number): void {
    const { width } = this.texture.image as HTMLCanvasElement;
    this.sprite.scale.set((height * width) / HEIGHT, height, 1);
  }

  private write(name: string): void {
    this.name = name;
    const text = shortName(name);
    const canvas = this.texture.image as HTMLCanvasElement;
    canvas.width = clamp(Math.ceil(this.scene.measure(FONT, text)) + 68, 192, 640);
    paintPlate(canvas.getContext('2d')!, canvas.width, text);
    // Another width needs another place on the graphics processor.
    this.texture.dispose();
    this.texture.needsUpdate = true;
  }
}

/** World height of a plate whose letters keep their size on screen. */
export function alturaDoNome(
  distance: number,
  fov: number,
  canvasHeight: number,
  least: number = NOME.minMundo,
): number {
  const tall = NOME.alvoPx / NOME.TEXTO_FRACAO;
  return clamp(tall * pixelSize(distance, fov, canvasHeight), least, NOME.maxMundo);
}

const OPEN_PLAY: readonly string[] = ['live', 'setpiece-live', 'shootout-live'];

/**
 * Who carries the plate: a president at his penalty, else the ball's owner if `carriers` may. Behind the
 * menus nobody does.
 */
export function named(view: DrawnView, carriers: boolean): ViewPlayer | null {
  const { setPiece, stage, ball, players } = view;
  if (
    setPiece?.purpose === 'president' &&
    (stage === 'setpiece-ready' || stage === 'setpiece-live')
  ) {
    const taker = players.find((p) => p.id === setPiece.taker);
    if (taker) return taker;
  }
  if (!carriers || view.preview || view.paused) return null;
  if (!OPEN_PLAY.includes(stage) || ball.z > 0.6) return null;
  return players.find((p) => p.id === ball.owner && p.active) ?? null;
}
