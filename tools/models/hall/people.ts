import { Color, Vector3 } from 'three';
import { generator } from '#common';
import { RESERVES_WEAR } from '../../../src/arena/assetContract.ts';
import type { Sitter, Spot } from './surfaces.ts';

/** Triangles of many people in one; colours are linear. */
export interface People {
  positions: number[];
  normals: number[];
  colours: number[];
  triangles: number[];
  /** Where each one's points begin. */
  starts: number[];
  /** What a point is of a club's kit: its place in the list of that; none where it has a colour of its own. */
  worn: (number | null)[];
}

interface Cloth {
  colour: Color;
  worn: number | null;
}

const CLOTHES = [
  0x323c4c, 0x242a33, 0x465364, 0x66727f, 0x9ba4ad, 0xd8dce0, 0x2f5780, 0x8f3838, 0x386b58,
  0xb3722f,
];
const TROUSERS = [0x1b2029, 0x28303d, 0x3a3f46];
const SKIN = [0xd69d76, 0x9d6449, 0xe6b798, 0xb77d5f, 0x78503c];
const HAIR = [0x17120f, 0x2c1f17, 0x4a3525, 0x6d6a66];

/** A cross-section of a limb: its middle and half its width and depth. */
type Ring = readonly [middle: Spot, wide: number, deep: number];

/** From the wrist of the right arm, seen from the front of a chair's foot; the left one mirrors it. */
const HANDS: readonly Spot[] = [
  [0.12, 0.56, 0.34],
  [0.04, 0.72, 0.27],
  [0.05, 0.9, 0.32],
  [0.26, 1.5, 0.1],
];
/** How often people do what their hands show: rest, fold, clap, cheer. */
const MOODS = [0.5, 0.78, 0.93, 1];
/** Reserves do the first two. */
const CALM = 0.78;

const WHITE = new Color(0xffffff);

class Sculptor {
  readonly people: People = {
    positions: [],
    normals: [],
    colours: [],
    triangles: [],
    starts: [],
    worn: [],
  };
  private readonly random = generator(99);

  private pick(colours: readonly number[]): Cloth {
    const colour = new Color(colours[Math.floor(this.random() * colours.length)]);
    return { colour, worn: null };
  }

  /** A limb along its rings; the last one closes to a point where it has no width. */
  private limb(
    place: (at: Vector3) => Vector3,
    rings: readonly Ring[],
    sides: number,
    clothOf: (ring: number, front: boolean) => Cloth,
  ): void {
    const { positions, normals, colours, triangles, worn } = this.people;
    const start = positions.length / 3;
    const origin = place(new Vector3());
    const way = new Vector3(...rings.at(-1)![0]).sub(new Vector3(...rings[0]![0])).normalize();
    const across = new Vector3(1, 0, 0).addScaledVector(way, -way.x).normalize();
    const front = across.clone().cross(way);
    for (const [r, [middle, wide, deep]] of rings.entries()) {
      const narrows = r > 0 ? rings[r - 1]![1] - wide : 0;
      for (let side = 0; side < sides; side++) {
        const angle = (2 * Math.PI * (side + 0.5)) / sides;
        const [x, z] = [Math.cos(angle), Math.sin(angle)];
        const at = new Vector3(...middle)
          .addScaledVector(across, wide * x)
          .addScaledVector(front, deep * z);
        const normal = across.clone().multiplyScalar(x).addScaledVector(front, z);
        normal.addScaledVector(way, narrows > 0.08 ? 1.2 : 0).normalize();
        positions.push(...place(at).toArray());
        normals.push(...place(normal).sub(origin).normalize().toArray());
        const cloth = clothOf(r, z > 0);
        colours.push(...cloth.colour.toArray());
        worn.push(cloth.worn);
        if (r === rings.length - 1) continue;
        const a = start + r * sides + side;
        const b = start + r * sides + ((side + 1) % sides);
        triangles.push(a, a + sides, b);
        if (rings[r + 1]![1] > 0) triangles.push(b, a + sides, b + sides);
      }
    }
  }

  seat({ at, facing, near, club }: Sitter): void {
    const { random } = this;
    this.people.starts.push(this.people.positions.length / 3);
    const turn = facing + 0.5 * (random() - 0.5);
    const size = 0.93 + 0.14 * random();
    const lean = 0.24 * random() - 0.08;
    const foot = new Vector3(...at);
    const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
    const place = ({ x, y, z }: Vector3) =>
      new Vector3(x * cos + z * sin, y, z * cos - x * sin).multiplyScalar(size).add(foot);
    const mood = random() * (club === undefined ? 1 : CALM);
    const hand = HANDS[MOODS.findIndex((share) => mood <= share)]!;
    const wears = (piece: 'kit' | 'shorts' | 'socks', own: Cloth): Cloth => {
      const worn = RESERVES_WEAR.findIndex(([side, name]) => side === club && name === piece);
      return worn < 0 ? own : { colour: WHITE, worn };
    };
    const shirt = wears('kit', this.pick(CLOTHES));
    const legs = this.pick(TROUSERS);
    const skin = this.pick(SKIN);
    const hair = this.pick(HAIR);

    const trunk: Ring[] = [
      [[0, 0.4, 0], 0.19, 0.14],
      [[0, 0.9, lean], 0.27, 0.14],
      [[0, 1.02, lean], 0.07, 0.07],
    ];
    this.limb(place, trunk, 4, () => shirt);
    const face: Ring[] = near
      ? [
          [[0, 1.13, lean + 0.03], 0.105, 0.12],
          [[0, 1.235, lean + 0.02], 0.1, 0.115],
        ]
      : [[[0, 1.16, lean + 0.03], 0.115, 0.13]];
    const neck: Ring = [[0, 1.0, lean + 0.02], 0.06, 0.07];
    const head: Ring[] = [neck, ...face, [[0, 1.3, lean + 0.01], 0, 0]];
    this.limb(place, head, near ? 5 : 4, (ring, front) => (ring > 1 || !front ? hair : skin));
    if (!near) return;
    const lap: Ring[] = [
      [[0, 0.47, 0], 0.19, 0.09],
      [[0, 0.46, 0.46], 0.17, 0.07],
    ];
    this.limb(place, lap, 4, () => wears('shorts', legs));
    const shins: Ring[] = [
      [[0, 0.46, 0.42], 0.16, 0.06],
      [[0, 0.02, 0.4], 0.13, 0.05],
    ];
    this.limb(place, shins, 4, () => wears('socks', legs));
    for (const side of [-1, 1]) {
      const arm: Ring[] = [
        [[0.25 * side, 0.88, lean], 0.06, 0.06],
        [[hand[0] * side, hand[1], hand[2] + lean], 0.04, 0.04],
      ];
      this.limb(place, arm, 3, (ring) => (ring ? skin : shirt));
    }
  }
}

/** Every sitter in a pose, size and colours of his own; the same ones every time. */
export function sculptPeople(sitters: readonly Sitter[]): People {
  const sculptor = new Sculptor();
  for (const sitter of sitters) sculptor.seat(sitter);
  return sculptor.people;
}
