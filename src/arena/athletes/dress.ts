import { type BufferAttribute, Color, type SkinnedMesh } from 'three';
import type { KitSet } from '#clubs';
import type { ViewPlayer } from '#engine';
import { BACK, type Piece } from '../assetContract.ts';
import { bootColour, GLOVES } from '../base/athlete/figure.ts';
import type { Wardrobe } from '../base/athlete/outfit.ts';
import { CELLS, type Cell, imageOf } from '../base/athlete/sheet.ts';
import { type Skin, tint } from './skin.ts';

/** Whom a figure is dressed as. */
export type Wearer = Pick<
  ViewPlayer,
  'id' | 'team' | 'name' | 'number' | 'gk' | 'keeper' | 'president'
>;

const SKIN = [0xc88b65, 0x9a6247, 0xe2b18c, 0xb57653, 0x70432f, 0xd49e7e];
const LIPS = [0xa36d4f, 0x824e38, 0xb68a6d, 0x955d41, 0x663727, 0xac7b62];
const HAIR = [0x18140f, 0x2b201b, 0x090909];
/** A president's hair. */
const GREY = 0x9a968f;
const EYES = [0x3a2412, 0x24160c, 0x2f3a24];
const WHITE = new Color(0xffffff);

/** The same athlete always looks the same. */
export function looksOf(id: string): number {
  let hash = 0;
  for (const letter of id) hash = (Math.imul(hash, 31) + letter.charCodeAt(0)) >>> 0;
  return hash;
}

/** How much of a full beard somebody wears, and how short his sides are cropped, 0 to 1. */
const BEARDS = [0, 0.3, 0.12, 0.62, 0, 0.45, 0.2];
const CROPS = [0.6, 0.35, 0.7, 0.1, 0.5];

const blend = new Color();

/** Skin shines through hair that is short; the model says where it grows how thick. */
function grown(id: string, { Skin, Hair }: Partial<Record<Piece, Color>>, president = false) {
  const looks = looksOf(id);
  const beard = BEARDS[looks % BEARDS.length]!;
  const crop = president ? 0.2 : CROPS[looks % CROPS.length]!;
  return (name: string, thick: number): Color | null => {
    if (name === 'Skin' && thick > 0) return blend.lerpColors(Skin!, Hair!, beard * thick);
    if (name === 'Hair' && thick < 1) return blend.lerpColors(Hair!, Skin!, crop * (1 - thick));
    return null;
  };
}

/** The cells of the sheet that cloth shows; a back has its own. */
const CLOTH: Partial<Record<Piece, Cell>> = {
  Jersey: CELLS.shirt,
  'Jersey.sleeve': CELLS.sleeve,
  Shorts: CELLS.shorts,
  Socks: CELLS.sock,
};
/** Where a cell has one colour all over. */
const middle = (cell: Cell) => imageOf(cell, 0.5, 0.5);

/** Which part of the sheet a point of a piece shows. */
function imageAt(
  name: string,
  round: number,
  down: number,
  back: Cell,
  keeper: boolean,
): [number, number] {
  const cell = CLOTH[name as Piece];
  if (cell) return imageOf(cell, round, down);
  if (name === 'Jersey.back') {
    const across = (round - BACK.left) / (BACK.right - BACK.left);
    return imageOf(back, across, (down - BACK.top) / (BACK.bottom - BACK.top));
  }
  if (name === 'Trim') return middle(CELLS.trim);
  return middle(name === 'Skin.arm' && keeper ? CELLS.sleeve : CELLS.plain);
}

function colours(
  { id, president }: Wearer,
  keeper: boolean,
  kits: KitSet,
): Partial<Record<Piece, Color>> {
  const looks = looksOf(id);
  const skin = new Color(SKIN[looks % SKIN.length]);
  return {
    Skin: skin,
    // The sheet's long sleeve.
    'Skin.arm': keeper ? WHITE : skin,
    'Skin.hand': keeper ? new Color(GLOVES) : skin,
    Lips: new Color(LIPS[looks % LIPS.length]),
    Mouth: new Color(0x120807),
    Hair: new Color(president ? GREY : HAIR[looks % HAIR.length]),
    Eyes: new Color(EYES[looks % EYES.length]),
    EyeWhite: new Color(0xd9d2c8),
    Boots: new Color(bootColour(looks, kits)),
  };
}

/** Letters that a back has room for. */
const LONGEST_NAME = 14;

const surname = (name: string): string =>
  name.trim().split(' ').at(-1)!.toUpperCase().slice(0, LONGEST_NAME);

/** Where the sheets have his back; it is printed when it isn't there yet. */
export function backOf(
  { president, number, name }: Pick<Wearer, 'president' | 'number' | 'name'>,
  wardrobe: Wardrobe,
): Cell {
  return wardrobe.number(president ? 'P' : `${number || ''}`, surname(name));
}

/** Puts a side's outfit with the wearer's own name and number on a figure, and gives him his face. */
export function dress(mesh: SkinnedMesh, skin: Skin, wearer: Wearer, wardrobe: Wardrobe): void {
  const keeper = wearer.keeper || wearer.gk;
  const back = backOf(wearer, wardrobe);
  const made = colours(wearer, keeper, wardrobe.kits);
  const { color, uv } = mesh.geometry.attributes as Record<'color' | 'uv', BufferAttribute>;
  const hair = grown(wearer.id, made, wearer.president);
  tint(color, skin, ({ name }, up) => hair(name, up) ?? made[name as Piece] ?? WHITE);
  for (const { name, start, end } of skin.pieces) {
    for (let i = start; i < end; i++) {
      const round = skin.cloth.getX(i);
      uv.setXY(i, ...imageAt(name, round, 1 - skin.cloth.getY(i), back, keeper));
    }
  }
  uv.needsUpdate = true;
  mesh.material = wardrobe.material(keeper ? 'keeper' : 'shirt');
}
