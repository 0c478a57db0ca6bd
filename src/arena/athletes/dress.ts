import { BufferAttribute, BufferGeometry, Color, type SkinnedMesh } from 'three';
import type { ViewPlayer } from '#engine';
import { BACK, type Piece } from '../assetContract.ts';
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
const EYES = [0x3a2412, 0x24160c, 0x2f3a24];
const WHITE = new Color(0xffffff);

/** The same athlete always looks the same. */
export function looksOf(id: string): number {
  let hash = 0;
  for (const letter of id) hash = (Math.imul(hash, 31) + letter.charCodeAt(0)) >>> 0;
  return hash;
}

/** The cells of the sheet that cloth shows; a number's is its own. */
const CLOTH: Partial<Record<Piece, Cell>> = {
  Jersey: CELLS.shirt,
  'Jersey.sleeve': CELLS.sleeve,
  Shorts: CELLS.shorts,
  Socks: CELLS.sock,
};

function images({ mesh, pieces }: Skin, number: Cell): BufferAttribute {
  const uv = mesh.geometry.getAttribute('uv');
  const made = new Float32Array(2 * uv.count);
  for (const { name, start, end } of pieces) {
    const cell = CLOTH[name as Piece];
    for (let i = start; i < end; i++) {
      const [round, down] = [uv.getX(i), 1 - uv.getY(i)];
      const at = cell
        ? imageOf(cell, round, down)
        : name === 'Jersey.back'
          ? imageOf(
              number,
              (round - BACK.left) / (BACK.right - BACK.left),
              (down - BACK.top) / (BACK.bottom - BACK.top),
            )
          : imageOf(name === 'Trim' ? CELLS.trim : CELLS.plain, 0.5, 0.5);
      made.set(at, 2 * i);
    }
  }
  return new BufferAttribute(made, 2);
}

function colours({ id }: Wearer): Partial<Record<Piece, Color>> {
  const looks = looksOf(id);
  const skin = new Color(SKIN[looks % SKIN.length]);
  return {
    Skin: skin,
    'Skin.arm': skin,
    'Skin.hand': skin,
    Lips: new Color(LIPS[looks % LIPS.length]),
    Mouth: new Color(0x120807),
    Hair: new Color(HAIR[looks % HAIR.length]),
    Eyes: new Color(EYES[looks % EYES.length]),
    EyeWhite: new Color(0xd9d2c8),
    Boots: new Color(0xe0f0e5),
  };
}

/** Puts a side's outfit with the wearer's own number on a figure, and gives him his own face. */
export function dress(mesh: SkinnedMesh, skin: Skin, wearer: Wearer, wardrobe: Wardrobe): void {
  const { geometry } = skin.mesh;
  const own = new BufferGeometry().setIndex(geometry.index);
  for (const name of ['position', 'normal', 'skinIndex', 'skinWeight']) {
    own.setAttribute(name, geometry.getAttribute(name));
  }
  const made = colours(wearer);
  tint(own, skin, ({ name }) => made[name as Piece] ?? WHITE);
  own.setAttribute('uv', images(skin, wardrobe.number(`${wearer.number || ''}`)));
  mesh.geometry = own;
  mesh.material = wardrobe.material(wearer.keeper || wearer.gk ? 'keeper' : 'shirt');
}
