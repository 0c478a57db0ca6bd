/*
 * Turns a sitter into a skinned mesh with joints, sharing as much as possible between people.
 * `makeFigure` picks a cached body by hair volume, derives the colours from role, kit and variety,
 * and asks the wardrobe for the cell of the back number. `dress` then makes a geometry that
 * borrows the body's buffers and owns only its colours and image coordinates. Variety is plain
 * arithmetic on list lengths, so the same sitter and kit give the same looks.
 */
import {
  BufferAttribute,
  BufferGeometry,
  Color,
  Skeleton,
  SkinnedMesh,
  Sphere,
  Vector3,
} from 'three';
import type { KitSet } from '#clubs';
import { type Body, sculpt, type Tint } from './body.ts';
import { SUIT, type Wardrobe } from './outfit.ts';
import { type Cell, imageOf } from './sheet.ts';
import { type Joints, makeJoints } from './skeleton.ts';

/** Somebody to draw; `variety` tells him from the others. */
export interface Sitter {
  role: 'outfield' | 'keeper' | 'president';
  /** On the back. */
  text: string;
  /**
   * A whole number from 0 up, since it is used to index the lists of colours and volumes.
   */
  variety: number;
}

/**
 * `palette` recognises the two dark tones by value, so a change to either has to be made there
 * too.
 */
const SKIN = [0xd69d76, 0x9d6449, 0xe6b798, 0xb77d5f, 0x78503c];
/**
 * The first two are the ones that dark skins draw from.
 */
const HAIR = [0x15130f, 0x2b1a10, 0x4a2f1b, 0x0f0f12, 0x6b4a26, 0xc9b37c];
/** Metres that the hair stands off: shaved, short, full. */
const VOLUMES = [0.004, 0.012, 0.016, 0.034];
/**
 * Six colours and a step of 5 share no divisor, so six varieties in a row get six different pairs.
 */
const BOOTS = [0xe0f0e5, 0xff5a36, 0xd8ff3e, 0x35c8ff, 0x20242c, 0xffd23e];

/** A keeper's. */
export const GLOVES = 0xe0f0e5;

/** `variety` tells an athlete from the others. */
export const bootColour = (variety: number, kits: KitSet): number =>
  BOOTS[(variety * 5 + kits.badge) % BOOTS.length]!;

function palette({ role, variety }: Sitter, kits: KitSet): Record<Tint, number> {
  const skin = SKIN[variety % SKIN.length]!;
  const dark = skin === 0x78503c || skin === 0x9d6449;
  // Variety 1 has skin 0x9d6449, so its hair is entry 7 % 2 = 1; variety 5 has light skin and gets
  // entry 35 % 6 = 5.
  const hair = HAIR[(variety * 7) % (dark ? 2 : HAIR.length)]!;
  const suited = role === 'president';
  return {
    cloth: 0xffffff,
    skin,
    hair,
    boots: suited ? 0x0b0c10 : bootColour(variety, kits),
    hands: role === 'keeper' ? GLOVES : skin,
    arms: suited ? SUIT : role === 'keeper' ? kits.gk : skin,
    legs: suited ? SUIT : skin,
  };
}

const bodies = new Map<number, Body>();

function bodyWith(volume: number): Body {
  const known = bodies.get(volume);
  if (known) return known;
  const body = sculpt(volume);
  bodies.set(volume, body);
  return body;
}

/** The shared body in somebody's own colours and with his own number. */
function dress({ geometry, tints, number }: Body, colours: Record<Tint, number>, cell: Cell) {
  const own = new BufferGeometry().setIndex(geometry.index);
  for (const name of ['position', 'normal', 'skinIndex', 'skinWeight']) {
    own.setAttribute(name, geometry.getAttribute(name));
  }
  const paint = new Float32Array(tints.length * 3);
  const colour = new Color();
  for (const [i, tint] of tints.entries()) {
    colour.setHex(colours[tint]).toArray(paint, 3 * i);
  }
  own.setAttribute('color', new BufferAttribute(paint, 3));
  // Cloned because the loop below overwrites the number's coordinates; in the shared buffer, the
  // next person's would start from already converted values.
  const uv = geometry.getAttribute('uv').clone();
  for (let i = number.start; i < number.end; i++) {
    uv.setXY(i, ...imageOf(cell, uv.getX(i), uv.getY(i)));
  }
  own.setAttribute('uv', uv);
  return own;
}

export interface Figure {
  mesh: SkinnedMesh;
  joints: Joints;
  colours: Record<Tint, number>;
  /** Where the outfits' sheets hold his back number. */
  numberCell: Cell;
}

export function makeFigure(sitter: Sitter, wardrobe: Wardrobe, kits: KitSet): Figure {
  const body = bodyWith(VOLUMES[(sitter.variety * 3 + 1) % VOLUMES.length]!);
  const colours = palette(sitter, kits);
  const numberCell = wardrobe.number(sitter.text);
  const mesh = new SkinnedMesh(dress(body, colours, numberCell));
  const joints = makeJoints();
  mesh.add(joints.at('hips'));
  // The hips must hang on the mesh by now, with the joints still at rest: binding takes their
  // current world matrices as the pose the body was sculpted in.
  mesh.bind(new Skeleton(joints.all));
  // Room for somebody who lies or jumps.
  mesh.boundingSphere = new Sphere(new Vector3(0, 1, 0), 1.8);
  return { mesh, joints, colours, numberCell };
}
