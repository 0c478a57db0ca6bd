import { IcosahedronGeometry, Vector3 } from 'three';
import { Clay, type Point } from './clay.ts';
import { ModelFile } from './modelFile.ts';

const RADIUS = 0.11;
/** Shares of the way from a panel's middle to its seam, how high the leather stands there and how dark it is. */
const PROFILE = [
  [0, 1, 1],
  [0.55, 1, 1],
  [0.9, 0.999, 0.95],
  [1, 0.985, 0.45],
] as const;
const POINTS_A_SIDE = 2;

function icosahedron(): { corners: Vector3[]; sides: [number, number, number][] } {
  const solid = new IcosahedronGeometry(1).getAttribute('position');
  const corners: Vector3[] = [];
  const find = (i: number) => {
    const at = new Vector3().fromBufferAttribute(solid, i);
    const known = corners.findIndex((corner) => corner.distanceTo(at) < 1e-4);
    return known < 0 ? corners.push(at) - 1 : known;
  };
  const sides = Array.from({ length: 20 }, (_, side) => [0, 1, 2].map((i) => find(3 * side + i)));
  return { corners, sides: sides as [number, number, number][] };
}

/** A panel between corners that run round it as seen from outside, against the clock. */
function panel(clay: Clay, role: string, corners: Vector3[]): void {
  const middle = corners.reduce((sum, corner) => sum.add(corner), new Vector3()).normalize();
  const edge = corners.flatMap((corner, i) =>
    Array.from({ length: POINTS_A_SIDE }, (_, step) =>
      corner
        .clone()
        .lerp(corners[(i + 1) % corners.length]!, step / POINTS_A_SIDE)
        .normalize(),
    ),
  );
  edge.push(edge[0]!);
  clay.sheet(
    PROFILE.map(([share, height, shade]) =>
      edge.map((way): Point => {
        const at = middle
          .clone()
          .lerp(way, share)
          .normalize()
          .multiplyScalar(RADIUS * height);
        return { at, on: [], shade };
      }),
    ),
    role,
  );
}

/** Twelve dark and twenty light panels: what makes its rolling visible. */
export function ball(): ModelFile {
  const clay = new Clay();
  const { corners, sides } = icosahedron();
  // An edge's thirds are the corners of the panels.
  const third = (from: number, to: number) => corners[from]!.clone().lerp(corners[to]!, 1 / 3);
  for (const [a, b, c] of sides) {
    panel(clay, 'BallLight', [
      third(a, b),
      third(b, a),
      third(b, c),
      third(c, b),
      third(c, a),
      third(a, c),
    ]);
  }
  for (const corner of corners.keys()) {
    const ring: Vector3[] = [];
    let side = sides.find((it) => it.includes(corner))!;
    for (let i = 0; i < 5; i++) {
      const at = side.indexOf(corner);
      const [next, last] = [side[(at + 1) % 3]!, side[(at + 2) % 3]!];
      ring.push(third(corner, next));
      side = sides.find((it) => it !== side && it.includes(corner) && it.includes(last))!;
    }
    panel(clay, 'BallDark', ring);
  }
  const file = new ModelFile();
  file.scene.addChild(
    file.thing('Ball', clay, {
      BallLight: { colour: 0xf5f4ef, roughness: 0.42 },
      BallDark: { colour: 0x14171d, roughness: 0.42 },
    }),
  );
  return file;
}
