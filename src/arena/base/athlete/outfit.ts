import { type CanvasTexture, MeshStandardMaterial } from 'three';
import { hexNum, type KitSet, lumaOf, type UniformDescriptor } from '#clubs';
import { FONTS } from '#look';
import { paintKit } from '../kitPaint.ts';
import type { ArenaScene } from '../scene.ts';
import {
  type Back,
  CELLS,
  type Cell,
  CHEST,
  NUMBER_PLACES,
  NUMBER_WINDOW,
  numberCell,
  SHEET,
} from './sheet.ts';
import { standOut } from './standOut.ts';

type Context = CanvasRenderingContext2D;
export type Role = 'shirt' | 'keeper' | 'suit';

const hex = (colour: number): string => `#${colour.toString(16).padStart(6, '0')}`;

function fill(c: Context, [x, y, w, h]: Cell, colour: string): void {
  c.fillStyle = colour;
  c.fillRect(x, y, w, h);
}

/** A band across a cell; `from` and `to` are shares of its height. */
function band(c: Context, [x, y, w, h]: Cell, from: number, to: number, colour: string): void {
  fill(c, [x, y + from * h, w, (to - from) * h], colour);
}

/** Drawn on white, for the skin's colour shows through. */
function paintFace(c: Context, [x, y, w, h]: Cell): void {
  fill(c, [x, y, w, h], '#fff');
  const middle = x + w / 4;
  for (const side of [-1, 1]) {
    fill(c, [middle + side * 6 - 3, y + 0.28 * h, 6, 2], '#4b3a33');
    fill(c, [middle + side * 6 - 2, y + 0.35 * h, 4, 3], '#2a2422');
  }
  fill(c, [middle - 2, y + 0.48 * h, 4, 2], '#c9a294');
  fill(c, [middle - 5, y + 0.58 * h, 10, 2], '#a5645c');
}

function paintSheet(c: Context, uniform: UniformDescriptor): void {
  const [, , width, height] = CELLS.shirt;
  for (const side of [0, 1]) {
    c.save();
    c.translate((side * width) / 2, 0);
    paintKit(c, width / 2, height, uniform);
    c.restore();
  }
  fill(c, CELLS.shorts, uniform.shorts);
  const [x, y, w, h] = CELLS.shorts;
  for (const seam of [0, 0.5, 1]) fill(c, [x + seam * w - 3, y, 6, h], uniform.trim);
  // The seams reach into the cells on both sides.
  fill(c, CELLS.sleeve, uniform.sleeve);
  band(c, CELLS.sleeve, 0.8, 1, uniform.cuff);
  fill(c, CELLS.sock, uniform.socks);
  band(c, CELLS.sock, 0.06, 0.12, uniform.trim);
  band(c, CELLS.sock, 0.18, 0.24, uniform.trim);
  paintFace(c, CELLS.head);
  fill(c, CELLS.plain, '#fff');
  fill(c, CELLS.trim, uniform.trim);
}

/** A president's. */
export const SUIT = 0x1d2431;

/** White shirt and tie between the lapels. */
function paintLapels(c: Context, tie: string): void {
  const [x, y, w, h] = CELLS.shirt;
  const middle = x + w / 4;
  const wedge = (half: number, depth: number, colour: string) => {
    c.fillStyle = colour;
    c.beginPath();
    c.moveTo(middle - half, y);
    c.lineTo(middle + half, y);
    c.lineTo(middle, y + depth * h);
    c.fill();
  };
  wedge(22, 0.5, '#f2f5f8');
  wedge(6, 0.48, tie);
}

function uniformFor(role: Role, kits: KitSet): UniformDescriptor {
  const { uniform } = kits;
  if (role === 'shirt') return uniform;
  if (role === 'keeper') {
    // His side's colour on shoulders and hems: some of these shirts are as pale as skin.
    const [base, edge] = [hex(kits.gk), uniform.base];
    const cloth = { base, accent: edge, sleeve: base, cuff: edge, collar: edge };
    return { ...uniform, pattern: 'shoulder', ...cloth };
  }
  const suit = hex(SUIT);
  const cloth = { base: suit, sleeve: suit, cuff: suit, collar: suit };
  return { ...uniform, pattern: 'solid', ...cloth, shorts: suit, socks: suit, trim: suit };
}

/** What the outfits of one kind of body have in common. */
export interface Cut {
  /** Tells their materials from those of other bodies. */
  name: string;
  /** Pixels for one of the sheet's. */
  scale: number;
  /** Where the shirt has its number. */
  back: Back;
}
const PLAIN: Cut = { name: '', scale: 1, back: NUMBER_WINDOW };

/** Draws a club's badge into a cell of the sheet. */
export type Badge = (context: Context, cell: Cell) => void;

/** What a back says; without a name the number is larger. */
interface Print {
  number: string;
  name: string;
}

/** The sheet of one role in one side's colours. */
class Outfit {
  readonly material: MeshStandardMaterial;
  private readonly texture: CanvasTexture;
  private readonly ink: string;
  private readonly outline: string;

  constructor(
    scene: ArenaScene,
    name: string,
    private readonly role: Role,
    private readonly kits: KitSet,
    private readonly cut: Cut,
  ) {
    const { scale } = cut;
    this.texture = scene.texture(scale * SHEET.width, scale * SHEET.height, (c) => {
      c.scale(scale, scale);
      this.paint(c);
    });
    this.material = scene.material(cut.name + name, () => {
      // Tone mapping would bleach the kits.
      const look = { vertexColors: true, roughness: 0.82, toneMapped: false };
      const cloth = new MeshStandardMaterial({ map: this.texture, ...look });
      cloth.onBeforeCompile = standOut;
      return cloth;
    });
    const shirt = lumaOf(hexNum(uniformFor(role, kits).base));
    const trim = lumaOf(kits.badge);
    const light = shirt > 0.55;
    this.ink = Math.abs(trim - shirt) > 0.4 ? hex(kits.badge) : light ? '#10141c' : '#ffffff';
    this.outline = light ? 'rgba(255,255,255,0.75)' : 'rgba(8,10,14,0.75)';
  }

  private paint(c: Context): void {
    paintSheet(c, uniformFor(this.role, this.kits));
    if (this.role === 'suit') paintLapels(c, hex(this.kits.kit));
  }

  private get context(): Context {
    this.texture.needsUpdate = true;
    return (this.texture.image as HTMLCanvasElement).getContext('2d')!;
  }

  /** The shirt goes on behind the print. */
  paintBack({ number, name }: Print, cell: Cell): void {
    const c = this.context;
    const [x, y, w, h] = cell;
    const [sx, sy, sw, sh] = CELLS.shirt;
    const { scale, back } = this.cut;
    const wide = (back.right - back.left) * sw;
    const high = (back.bottom - back.top) * sh;
    // Where an image is taken from counts in its own pixels.
    const from = [sx + back.left * sw, sy + back.top * sh, wide, high].map((at) => at * scale);
    c.drawImage(c.canvas, ...(from as [number, number, number, number]), x, y, w, h);
    if (name) this.write(c, name, 0.15, 0.14, cell);
    this.write(c, number, name ? 0.8 : 0.86, name ? 0.95 : 0.88, cell);
  }

  /** `size` and `foot`: shares of the cell's height. */
  private write(c: Context, text: string, size: number, foot: number, [x, y, w, h]: Cell): void {
    c.font = `${size * h}px ${FONTS.heavy}`;
    c.textAlign = 'center';
    c.lineJoin = 'round';
    c.lineWidth = 1.5 + 3 * size;
    c.strokeStyle = this.outline;
    c.fillStyle = this.ink;
    c.strokeText(text, x + w / 2, y + foot * h, w - 4);
    c.fillText(text, x + w / 2, y + foot * h, w - 4);
  }

  /** On the chest, in the place of the last one. */
  paintBadge(badge: Badge): void {
    const c = this.context;
    c.save();
    c.beginPath();
    c.rect(...CHEST);
    c.clip();
    this.paint(c);
    badge(c, CHEST);
    c.restore();
  }
}

/** What one side wears, with its back numbers in the same places of every sheet. */
export class Wardrobe {
  private readonly outfits = new Map<Role, Outfit>();
  private readonly prints = new Map<string, Print & { cell: Cell }>();
  private badge: Badge | null = null;

  constructor(
    private readonly scene: ArenaScene,
    private readonly side: number,
    readonly kits: KitSet,
    private readonly cut = PLAIN,
  ) {}

  material(role: Role): MeshStandardMaterial {
    let outfit = this.outfits.get(role);
    if (!outfit) {
      outfit = new Outfit(this.scene, `${role}${this.side}`, role, this.kits, this.cut);
      for (const print of this.prints.values()) outfit.paintBack(print, print.cell);
      if (this.badge) outfit.paintBadge(this.badge);
      this.outfits.set(role, outfit);
    }
    return outfit.material;
  }

  /** Where the sheets have a back's number, and the name above it if there is one. */
  number(number: string, name = ''): Cell {
    const text = `${number} ${name}`;
    let print = this.prints.get(text);
    if (!print) {
      print = { number, name, cell: numberCell(this.prints.size % NUMBER_PLACES) };
      this.prints.set(text, print);
      for (const outfit of this.outfits.values()) outfit.paintBack(print, print.cell);
    }
    return print.cell;
  }

  wear(badge: Badge): void {
    this.badge = badge;
    for (const outfit of this.outfits.values()) outfit.paintBadge(badge);
  }
}
