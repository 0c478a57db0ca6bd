/*
 * Sculpts an athlete's whole body as one geometry from stacks of rings, each ring a height, two
 * radii and the joints that carry it. `sculpt` lofts the stacks one after another into a single
 * Sculptor, which gathers the vertices and a tint for each. The pieces overlap instead of being
 * joined: an arm begins inside its sleeve, a leg inside the trouser. Hair volume is the only
 * input, so one body serves everybody with the same volume, and what differs between people is
 * added later in figure.ts.
 */
import type { BufferGeometry } from 'three';
import { type Ring, Sculptor, SIDES } from './sculptor.ts';
import { CELLS, NUMBER_WINDOW } from './sheet.ts';

/** What a part of the body is made of; `cloth` shows the outfit's image as it is. */
export type Tint = 'cloth' | 'skin' | 'hair' | 'boots' | 'hands' | 'arms' | 'legs';

/** A body's shape, shared by everybody who has it. */
export interface Body {
  /**
   * Holds the positions, normals, skinning and image coordinates that `dress` builds on. Its
   * buffers are shared by several figures, so a change made in place shows on all of them.
   */
  geometry: BufferGeometry;
  /** What each vertex is made of. */
  tints: Tint[];
  /** Vertices that show the number; their image coordinates are shares of its cell. */
  number: { start: number; end: number };
}

/**
 * Runs from the collar down to the hem. NUMBER_RINGS points into this list by index: rings 3 to 6
 * put the number between y 1.435 and 1.1, and a ring inserted above them moves it unless the
 * indices move too.
 */
const SHIRT: Ring[] = [
  { y: 1.55, rx: 0.062, rz: 0.066, on: ['spine'] },
  { y: 1.52, rx: 0.11, rz: 0.085, on: ['spine'] },
  { y: 1.485, rx: 0.175, rz: 0.105, on: ['spine'] },
  { y: 1.435, rx: 0.212, rz: 0.127, z: 0.006, on: ['spine'] },
  { y: 1.35, rx: 0.212, rz: 0.14, z: 0.01, on: ['spine'] },
  { y: 1.24, rx: 0.196, rz: 0.134, z: 0.008, on: ['spine'] },
  { y: 1.1, rx: 0.18, rz: 0.126, on: ['spine', 'hips', 0.35] },
  { y: 1.0, rx: 0.186, rz: 0.134, on: ['hips'] },
  { y: 0.9, rx: 0.2, rz: 0.15, on: ['hips'] },
];
/** First and last ring of the shirt that the number covers. */
const NUMBER_RINGS: [number, number] = [3, 6];

/**
 * The order matters to `hair`, which takes the first six rings by index, from the crown at 1.862
 * down to 1.67. The last ring, at 1.5, lies below the shirt's collar at 1.55, so no gap opens at
 * the neck.
 */
const NECK_AND_HEAD: Ring[] = [
  { y: 1.862, rx: 0.004, rz: 0.004, z: -0.01, on: ['head'] },
  { y: 1.85, rx: 0.045, rz: 0.055, z: -0.008, on: ['head'] },
  { y: 1.82, rx: 0.073, rz: 0.088, z: -0.004, on: ['head'] },
  { y: 1.77, rx: 0.085, rz: 0.104, on: ['head'] },
  { y: 1.72, rx: 0.085, rz: 0.105, z: 0.004, on: ['head'] },
  { y: 1.67, rx: 0.078, rz: 0.1, z: 0.008, on: ['head'] },
  { y: 1.63, rx: 0.064, rz: 0.086, z: 0.016, on: ['head'] },
  { y: 1.605, rx: 0.048, rz: 0.06, z: 0.014, on: ['head'] },
  { y: 1.58, rx: 0.056, rz: 0.058, z: -0.004, on: ['head', 'spine', 0.4] },
  { y: 1.5, rx: 0.06, rz: 0.062, z: -0.006, on: ['spine'] },
];

/** `volume`: how far it stands off the head. */
const hair = (volume: number): Ring[] =>
  [0, 1, 2, 3, 4, 5].map((i) => {
    const ring = NECK_AND_HEAD[i]!;
    // The crown gets no extra radius and is only raised, so the cap still closes to a point. With
    // a volume of 0.034, ring 0 goes from y 1.862 to 1.896 and keeps its 0.004 radius, while ring
    // 4 stays at 1.72 and widens from 0.085 to 0.1088.
    const off = [0, 1, 1, 1, 0.7, 0.7][i]! * volume;
    return {
      ...ring,
      y: ring.y + (i < 3 ? volume : 0),
      rx: ring.rx + off,
      rz: ring.rz + off,
      z: (ring.z ?? 0) - 0.012,
    };
  });

/**
 * Fills the space between shirt and trousers: it starts inside the shirt, whose hem is at 0.9, and
 * narrows to 0.05 at the crotch.
 */
const PELVIS: Ring[] = [
  { y: 1.02, rx: 0.168, rz: 0.118, on: ['hips'] },
  { y: 0.92, rx: 0.182, rz: 0.132, on: ['hips'] },
  { y: 0.84, rx: 0.16, rz: 0.122, on: ['hips'] },
  { y: 0.8, rx: 0.05, rz: 0.06, on: ['hips'] },
];

/**
 * The last ring goes back up, from 0.62 to 0.625, and in from 0.112 to 0.07. That turns the hem
 * inwards to about the thickness of the leg, so nobody looks up into an open tube.
 */
const TROUSER: Ring[] = [
  { y: 0.94, x: 0.088, rx: 0.098, rz: 0.124, on: ['hips', 'leg', 0.3] },
  { y: 0.86, x: 0.094, rx: 0.104, rz: 0.126, on: ['leg', 'hips', 0.25] },
  { y: 0.76, x: 0.1, rx: 0.106, rz: 0.12, on: ['leg'] },
  { y: 0.62, x: 0.104, rx: 0.112, rz: 0.122, on: ['leg'] },
  { y: 0.625, x: 0.102, rx: 0.07, rz: 0.08, on: ['leg'] },
];

const LEG: Ring[] = [
  { y: 0.74, x: 0.1, rx: 0.082, rz: 0.088, on: ['leg'] },
  { y: 0.6, x: 0.1, rx: 0.07, rz: 0.076, on: ['leg'] },
  { y: 0.52, x: 0.1, rx: 0.057, rz: 0.062, z: 0.006, on: ['leg', 'knee', 0.4] },
  { y: 0.46, x: 0.1, rx: 0.054, rz: 0.058, z: 0.002, on: ['knee', 'leg', 0.25] },
  { y: 0.4, x: 0.1, rx: 0.056, rz: 0.062, z: -0.008, on: ['knee'] },
];

/**
 * Starts at 0.44, above the leg's end at 0.4, and is a little wider there, so it hides the end of
 * the skin.
 */
const SOCK: Ring[] = [
  { y: 0.44, x: 0.1, rx: 0.058, rz: 0.062, z: -0.002, on: ['knee'] },
  { y: 0.36, x: 0.1, rx: 0.061, rz: 0.069, z: -0.012, on: ['knee'] },
  { y: 0.26, x: 0.1, rx: 0.054, rz: 0.06, z: -0.01, on: ['knee'] },
  { y: 0.14, x: 0.1, rx: 0.041, rz: 0.046, z: -0.006, on: ['knee'] },
  { y: 0.06, x: 0.1, rx: 0.042, rz: 0.05, on: ['foot'] },
];

/** From heel to toe: y counts backwards and z upwards. */
const BOOT: Ring[] = [
  { y: 0.08, x: 0.1, rx: 0.006, rz: 0.006, z: 0.05, on: ['foot'] },
  { y: 0.075, x: 0.1, rx: 0.028, rz: 0.036, z: 0.05, on: ['foot'] },
  { y: 0.04, x: 0.1, rx: 0.044, rz: 0.058, z: 0.062, on: ['foot'] },
  { y: -0.04, x: 0.101, rx: 0.046, rz: 0.05, z: 0.054, on: ['foot'] },
  { y: -0.12, x: 0.103, rx: 0.05, rz: 0.036, z: 0.042, on: ['foot'] },
  { y: -0.185, x: 0.104, rx: 0.036, rz: 0.026, z: 0.034, on: ['foot'] },
  { y: -0.2, x: 0.104, rx: 0.012, rz: 0.014, z: 0.03, on: ['foot'] },
];

/**
 * Ends in a hem turned inwards like the trouser's. The arm starts at 1.32, inside the sleeve, so
 * it stays covered while the shoulder bends.
 */
const SLEEVE: Ring[] = [
  { y: 1.512, x: 0.15, rx: 0.012, rz: 0.03, on: ['spine', 'arm', 0.3] },
  { y: 1.5, x: 0.178, rx: 0.046, rz: 0.062, on: ['spine', 'arm', 0.55] },
  { y: 1.45, x: 0.204, rx: 0.062, rz: 0.074, on: ['arm', 'spine', 0.2] },
  { y: 1.37, x: 0.214, rx: 0.062, rz: 0.07, on: ['arm'] },
  { y: 1.24, x: 0.224, rx: 0.066, rz: 0.072, on: ['arm'] },
  { y: 1.245, x: 0.222, rx: 0.042, rz: 0.046, on: ['arm'] },
];

const ARM: Ring[] = [
  { y: 1.32, x: 0.214, rx: 0.046, rz: 0.05, on: ['arm'] },
  { y: 1.22, x: 0.219, rx: 0.042, rz: 0.045, on: ['arm', 'elbow', 0.3] },
  { y: 1.14, x: 0.221, rx: 0.042, rz: 0.044, on: ['elbow', 'arm', 0.25] },
  { y: 1.04, x: 0.222, rx: 0.037, rz: 0.04, on: ['elbow'] },
  { y: 0.93, x: 0.222, rx: 0.026, rz: 0.031, on: ['elbow'] },
];

/**
 * Begins 1.5 cm above the arm's end with the same radii, which hides the seam between glove or
 * skin and sleeve colour.
 */
const HAND: Ring[] = [
  { y: 0.945, x: 0.222, rx: 0.026, rz: 0.031, on: ['elbow'] },
  { y: 0.89, x: 0.222, rx: 0.024, rz: 0.044, z: 0.004, on: ['elbow'] },
  { y: 0.82, x: 0.218, rx: 0.022, rz: 0.042, z: 0.006, on: ['elbow'] },
  { y: 0.765, x: 0.214, rx: 0.012, rz: 0.022, z: 0.006, on: ['elbow'] },
];

/** An athlete of 1.86 m; `volume` is that of his hair in metres. */
export function sculpt(volume: number): Body {
  const clay = new Sculptor<Tint>();
  const { shirt, sleeve, shorts, sock, head, plain } = CELLS;
  const number = { start: 0, end: 0 };
  const [first, last] = NUMBER_RINGS;
  // The window's edges are shares of the way round; times SIDES they become the side positions
  // that `from` and `to` take.
  const left = NUMBER_WINDOW.left * SIDES;
  const right = NUMBER_WINDOW.right * SIDES;
  const cloth = { cell: shirt, tint: 'cloth' } as const;
  clay.loft(SHIRT, { ...cloth, to: left });
  clay.loft(SHIRT, { ...cloth, from: right });
  // The shirt's window column is made in three pieces, rings 0 to 3, 3 to 6 and 6 to 8. Neighbours
  // name the same border ring, so they meet without a gap.
  clay.loft(SHIRT, { ...cloth, from: left, to: right, rings: [0, first] });
  clay.loft(SHIRT, { ...cloth, from: left, to: right, rings: [last, SHIRT.length - 1] });
  // The tints grow with the vertices, so their count before and after the next loft bounds the
  // number's vertices, end excluded. Any other loft between the two readings would have its image
  // coordinates rewritten by `dress` as well.
  number.start = clay.tints.length;
  clay.loft(SHIRT, { ...cloth, from: left, to: right, rings: [first, last], loose: true });
  number.end = clay.tints.length;

  clay.loft(PELVIS, { cell: shorts, tint: 'cloth' });
  clay.loft(NECK_AND_HEAD, { cell: head, tint: 'skin' });
  const cap = hair(volume);
  clay.loft(cap, { cell: plain, tint: 'hair', rings: [0, 2] });
  // Below the top the hair covers only part of the way round, twelve sides and then eight, both
  // centred on side 12, which leaves the face free.
  clay.loft(cap, { cell: plain, tint: 'hair', from: 6, to: 18, rings: [2, 3] });
  clay.loft(cap, { cell: plain, tint: 'hair', from: 8, to: 16, rings: [3, 5] });
  // Limb rings are written for one side only; `hand` is all that differs between the two passes.
  for (const hand of [0, 1] as const) {
    const thin = { hand, step: 2 };
    clay.loft(TROUSER, { ...thin, cell: shorts, tint: 'cloth' });
    clay.loft(LEG, { ...thin, cell: plain, tint: 'legs' });
    clay.loft(SOCK, { ...thin, cell: sock, tint: 'cloth' });
    clay.loft(BOOT, { ...thin, cell: plain, tint: 'boots', forwards: true });
    clay.loft(SLEEVE, { ...thin, cell: sleeve, tint: 'cloth' });
    clay.loft(ARM, { ...thin, cell: plain, tint: 'arms' });
    clay.loft(HAND, { ...thin, cell: plain, tint: 'hands' });
  }
  return { geometry: clay.finish(), tints: clay.tints, number };
}
