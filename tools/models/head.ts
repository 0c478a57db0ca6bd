import { Vector3 } from 'three';
import { SIDES, type Side } from '../../src/arena/assetContract.ts';
import { type Clay, chain, type Hold, type Point, soft } from './clay.ts';
import { outwards, restOf } from './skeleton.ts';

type Lump = (p: Vector3) => number;

const v = (x: number, y: number, z: number) => new Vector3(x, y, z);

const ball =
  (centre: Vector3, radius: number): Lump =>
  (p) =>
    p.distanceTo(centre) - radius;

const egg =
  (centre: Vector3, radii: Vector3): Lump =>
  (p) => {
    const near = p.clone().sub(centre).divide(radii);
    const far = near.length();
    return (far * (far - 1)) / near.divide(radii).length();
  };

/** A rod whose thickness changes from end to end. */
const rod =
  (a: Vector3, b: Vector3, ra: number, rb: number): Lump =>
  (p) => {
    const way = b.clone().sub(a);
    const along = Math.min(1, Math.max(0, p.clone().sub(a).dot(way) / way.lengthSq()));
    return p.distanceTo(a.clone().addScaledVector(way, along)) - (ra + (rb - ra) * along);
  };

/** Adds a lump, its edge worked in over so many metres. */
function add(to: number, lump: number, soften: number): number {
  const h = Math.max(0, soften - Math.abs(to - lump)) / soften;
  return Math.min(to, lump) - (h * h * soften) / 4;
}
const cut = (from: number, lump: number, soften: number) => -add(-from, lump, soften);

const SKULL: [Lump, number][] = [
  [egg(v(0, 1.735, -0.012), v(0.0725, 0.087, 0.092)), 0],
  [egg(v(0, 1.672, 0.031), v(0.055, 0.08, 0.061)), 0.025],
  [egg(v(0, 1.627, 0.03), v(0.042, 0.038, 0.049)), 0.025],
  [rod(v(0, 1.68, -0.03), v(0, 1.55, -0.012), 0.046, 0.052), 0.02],
  [ball(v(0, 1.601, 0.077), 0.017), 0.03],
  [egg(v(0, 1.634, 0.045), v(0.042, 0.032, 0.046)), 0.028],
];
const FEATURES: [Lump, number][] = [
  [rod(v(0, 1.704, 0.094), v(0, 1.665, 0.115), 0.0065, 0.0115), 0.008],
  // The underside slopes down to the lip: flat, it would get no light from the lamps above.
  [rod(v(0, 1.66, 0.108), v(0, 1.643, 0.09), 0.0095, 0.0075), 0.016],
  [rod(v(-0.008, 1.628, 0.082), v(0.008, 1.628, 0.082), 0.0155, 0.0155), 0.02],
];
const PAIRED: [(out: number) => Lump, number][] = [
  [(out) => rod(v(out * 0.014, 1.712, 0.091), v(out * 0.048, 1.712, 0.068), 0.0105, 0.0095), 0.016],
  [(out) => ball(v(out * 0.037, 1.66, 0.066), 0.02), 0.03],
  [(out) => ball(v(out * 0.034, 1.674, 0.0765), 0.0165), 0.024],
  [(out) => ball(v(out * 0.053, 1.677, 0.038), 0.014), 0.03],
  [(out) => ball(v(out * 0.0135, 1.661, 0.1), 0.0082), 0.006],
  [(out) => ball(v(out * 0.038, 1.622, 0.018), 0.011), 0.03],
];
const pairs = PAIRED.map(([lump, soften]) => [lump(-1), lump(1), soften] as const);
/** Skin goes round the eyes and is open before them, in an opening as wide and high as this. */
const OPENING = { up: 0.0024, wide: 0.0165, high: 0.0076 };
const EYES = SIDES.map((side) => {
  const centre = restOf(`Eye${side}`);
  const middle = centre.clone().add(v(0, OPENING.up, 0.017));
  return {
    middle,
    round: ball(centre, 0.0173),
    open: egg(middle, v(OPENING.wide, OPENING.high, 0.018)),
  };
});

function skull(p: Vector3): number {
  let far = SKULL[0]![0](p);
  for (const [lump, soften] of SKULL.slice(1)) far = add(far, lump(p), soften);
  for (const [left, right, soften] of pairs) far = add(add(far, left(p), soften), right(p), soften);
  for (const { round, open } of EYES) far = cut(add(far, round(p), 0.014), open(p), 0.004);
  for (const [lump, soften] of FEATURES) far = add(far, lump(p), soften);
  return far;
}

/** Where somebody who comes from far away along a direction meets the head. */
function meet(from: Vector3, way: Vector3): Vector3 {
  const at = from.clone();
  for (let i = 0; i < 60; i++) {
    const gap = skull(at);
    if (gap < 1e-5) break;
    at.addScaledVector(way, 0.8 * gap);
  }
  return at;
}

const MIDDLE = v(0, 1.695, 0.006);
/** The head's surface seen from its middle; `turn` from the right ear by the face, `rise` from below. */
function around(turn: number, rise: number, off = 0): Vector3 {
  const level = Math.cos(rise);
  const way = v(-Math.cos(turn) * level, Math.sin(rise), Math.sin(turn) * level);
  return meet(MIDDLE.clone().addScaledVector(way, 0.2), way.clone().negate()).addScaledVector(
    way,
    off,
  );
}
const before = (x: number, y: number, off = 0): Vector3 =>
  meet(v(x, y, 0.2), v(0, 0, -1)).add(v(0, 0, off));

/** A point of the face that is near an eye moves to the edge of its opening, which would be ragged. */
function toRim(at: Vector3): Vector3 {
  if (at.z < 0.05) return at;
  for (const { middle } of EYES) {
    const [x, y] = [at.x - middle.x, at.y - middle.y];
    const far = Math.hypot(x / OPENING.wide, y / OPENING.high);
    if (far > 1.5 || far < 0.05) continue;
    const near =
      far < 0.5 ? 1.8 * far : far < 1 ? 0.9 + 0.16 * (far - 0.5) : 1.02 + 0.96 * (far - 1);
    return before(middle.x + (x * near) / far, middle.y + (y * near) / far);
  }
  return at;
}

const HEAD: Hold = [['Head', 1]];

/** How thick hair grows at a point of the skin or of the hair on it: a beard, and sides that are cropped. */
const beard = ({ x, y, z }: Vector3): readonly [number, number] => {
  const cheek = 1.668 - 0.35 * z;
  const lip = soft(y, 1.656, 1.648) * soft(Math.abs(x), 0.032, 0.024) * soft(z, 0.07, 0.08);
  const jaw = soft(y, cheek + 0.012, cheek - 0.006) * soft(z, -0.012, 0.004);
  return [0, Math.max(lip, jaw) * soft(y, 1.575, 1.6)];
};
const crop = ({ y, z }: Vector3): readonly [number, number] => [
  0,
  Math.max(soft(y, 1.695, 1.765), soft(z, 0.035, 0.06)),
];
const FULL = [0, 1] as const;

/** Turns crowd at the face: it needs the most points. */
const faceward = (share: number): number => {
  const turn = 2 * Math.PI * share;
  return turn + 0.5 * Math.cos(turn);
};

/** Down into the collar; the share is the head's in moving it. */
const NECK = [
  { y: 1.548, wide: 0.055, deep: 0.055, share: 0.5 },
  { y: 1.515, wide: 0.061, deep: 0.059, share: 0.15 },
  { y: 1.48, wide: 0.075, deep: 0.064, share: 0 },
];

function skin(clay: Clay, detail: number): void {
  const [columns, rows] = [4 + 24 * detail, 5 + 20 * detail];
  const turns = Array.from({ length: columns + 1 }, (_, c) => faceward((c % columns) / columns));
  const grid = Array.from({ length: rows + 1 }, (_, r) => {
    // From the crown to under the chin, closest together from brow to mouth.
    const share = r / rows;
    const rise = Math.PI / 2 - 2.75 * (share - 0.09 * Math.sin(2 * Math.PI * share));
    return turns.map((turn): Point => {
      const at = toRim(around(turn, rise));
      return { at, on: HEAD, uv: beard(at) };
    });
  });
  const neck = NECK.map(({ y, wide, deep, share }) =>
    turns.map((turn): Point => {
      const at = v(-wide * Math.cos(turn), y, deep * Math.sin(turn) - 0.012);
      return { at, on: chain('Chest', ['Head', share]) };
    }),
  );
  clay.sheet([...grid, ...neck], 'Skin');
}

/** A strip of something laid on the face: its rows from top to bottom, each from the right. */
function patch(
  clay: Clay,
  role: string,
  columns: number,
  rows: ((share: number) => { x: number; y: number; off: number; shade?: number })[],
): void {
  const uv = role === 'Hair' ? FULL : undefined;
  clay.sheet(
    rows.map((row) =>
      Array.from({ length: columns + 1 }, (_, c): Point => {
        const { x, y, off, shade } = row(c / columns);
        return { at: before(x, y, off), on: HEAD, shade, uv };
      }),
    ),
    role,
  );
}

function mouth(clay: Clay, detail: number): void {
  const columns = 8 * detail;
  const half = 0.0245;
  const x = (share: number) => half * (2 * share - 1);
  const dome = (share: number) => Math.sqrt(Math.max(0, 1 - (2 * share - 1) ** 2));
  /** The bow of the upper lip. */
  const bow = (share: number) =>
    0.0062 * dome(share) ** 0.8 - 0.0016 * Math.exp(-((x(share) / 0.004) ** 2));
  const line = (share: number) => 1.6275 - 0.0012 * Math.cos(2 * Math.PI * (share - 0.5)) + 0.001;
  patch(clay, 'Lips', columns, [
    (s) => ({ x: x(s), y: line(s) + bow(s), off: -0.001 }),
    (s) => ({ x: x(s), y: line(s) + 0.55 * bow(s), off: 0.0022 * dome(s) }),
    (s) => ({ x: x(s), y: line(s) + 0.0006 * dome(s), off: 0.0012 * dome(s) }),
  ]);
  patch(clay, 'Mouth', columns, [
    (s) => ({ x: x(s), y: line(s) + 0.0008, off: 0.001 * dome(s) }),
    (s) => ({ x: x(s), y: line(s) - 0.0008, off: 0.001 * dome(s) }),
  ]);
  patch(clay, 'Lips', columns, [
    (s) => ({ x: x(s), y: line(s) - 0.0006 * dome(s), off: 0.0012 * dome(s) }),
    (s) => ({ x: x(s), y: line(s) - 0.0045 * dome(s), off: 0.0032 * dome(s) }),
    (s) => ({ x: x(s), y: line(s) - 0.0088 * dome(s), off: -0.001 }),
  ]);
}

function brow(clay: Clay, side: Side, detail: number): void {
  const out = outwards(side);
  // From the right to the left, whichever side it is.
  const along = (s: number) => (out > 0 ? s : 1 - s);
  const edge = (s: number, up: number, off: number) => {
    const a = along(s);
    const thick = 0.0046 * (1 - 0.75 * a ** 2) * soft(a, -0.2, 0.25);
    return {
      x: out * (0.013 + 0.036 * a),
      y: 1.7095 + 0.0045 * Math.sin(2.3 * a) - 0.003 * a ** 3 + up * thick,
      off,
    };
  };
  patch(clay, 'Hair', 5 * detail, [
    (s) => edge(s, 1, -0.0005),
    (s) => edge(s, 0, 0.002),
    (s) => edge(s, -1, -0.0005),
  ]);
}

/**
 * Part of a ball about an eye, from the right to the left; the rows' heights are angles. The row at
 * `edge` runs to `corner` at both ends, as lids do.
 */
function shell(
  clay: Clay,
  side: Side,
  look: {
    role: string;
    on: Hold;
    radius: number;
    columns: number;
    rows: readonly number[];
    edge?: number;
    corner?: number;
    /** How far its border sinks into the face. */
    sink?: number;
    shade?: number;
  },
): void {
  const { role, on, radius, columns, rows, edge, corner = 0, sink = 0, shade } = look;
  const centre = restOf(`Eye${side}`);
  const uv = role === 'Hair' ? FULL : undefined;
  clay.sheet(
    rows.map((row) => {
      const follows = edge !== undefined && Math.abs(row - edge) < 0.1;
      return Array.from({ length: columns + 1 }, (_, c): Point => {
        const turn = WIDE * ((2 * c) / columns - 1);
        const almond = Math.max(0, Math.cos((turn * Math.PI) / 2 / WIDE)) ** 0.8;
        const rise = follows ? row + (corner - edge) * (1 - almond) : row;
        const way = v(
          Math.sin(turn) * Math.cos(rise),
          Math.sin(rise),
          Math.cos(turn) * Math.cos(rise),
        );
        const border = (turn / WIDE) ** 6 + ((row - (edge ?? row)) / 0.7) ** 2;
        return { at: centre.clone().addScaledVector(way, radius - sink * border), on, shade, uv };
      });
    }),
    role,
  );
}

/** How far an eye reaches round its ball. */
const WIDE = 1.3;
const EYE_RADIUS = 0.0152;
/** A lid's edge at rest; the open eye's lid is turned down a little from there, the shut one's to the lower lid. */
const LID_EDGE = 0.45;
const LOWER_LID = -0.28;

function eye(clay: Clay, side: Side, detail: number): void {
  const centre = restOf(`Eye${side}`);
  const on: Hold = [[`Eye${side}`, 1]];
  const columns = 4 * detail + 2;
  const white = { role: 'EyeWhite', on, radius: EYE_RADIUS, columns, shade: 0.8 };
  shell(clay, side, { ...white, rows: [0.7, 0.35, 0, -0.35, -0.65] });
  // Pupil, iris and its dark edge: rings about +Z.
  const disc = 6 + 4 * detail;
  const rings = [
    [0, 0.05],
    [0.17, 0.05],
    [0.18, 0.9],
    [0.36, 1],
    [0.42, 0.35],
  ] as const;
  clay.sheet(
    rings.map(([angle, shade]) =>
      Array.from({ length: disc + 1 }, (_, c): Point => {
        const turn = (2 * Math.PI * (c % disc)) / disc;
        const way = v(
          Math.cos(turn) * Math.sin(angle),
          Math.sin(turn) * Math.sin(angle),
          Math.cos(angle),
        );
        return { at: centre.clone().addScaledVector(way, EYE_RADIUS + 0.0004), on, shade };
      }),
    ),
    'Eyes',
  );
  const lid = { on: [[`Lid${side}`, 1]] as Hold, columns, edge: LID_EDGE, corner: 0.1 };
  const radius = EYE_RADIUS + 0.0014;
  shell(clay, side, { ...lid, role: 'Skin', radius, rows: [1.9, 1.4, 0.9, LID_EDGE], shade: 0.84 });
  const lashes = [LID_EDGE + 0.08, LID_EDGE - 0.05];
  shell(clay, side, { ...lid, role: 'Hair', radius: radius + 0.0004, rows: lashes });
  const lower = {
    role: 'Skin',
    on: HEAD,
    columns,
    radius: radius - 0.0004,
    sink: 0.0012,
    shade: 0.96,
  };
  shell(clay, side, { ...lower, edge: LOWER_LID, rows: [LOWER_LID, -0.5, -0.85] });
}

function ear(clay: Clay, side: Side, detail: number): void {
  const out = outwards(side);
  const [columns, rows] = [6 + 4 * detail, [0, 0.45, 0.8, 1, 1.02, 0.9]];
  const lift = [0.003, 0.001, 0.007, 0.006, 0.002, -0.008];
  clay.sheet(
    rows.map((size, r) =>
      Array.from({ length: columns + 1 }, (_, c): Point => {
        const turn = (out * 2 * Math.PI * (c % columns)) / columns;
        const up = Math.sin(turn);
        const back = Math.cos(turn);
        const y = 1.68 + size * (0.026 * up + 0.003 * back);
        const z = -0.008 - size * (0.0145 + 0.004 * up) * back;
        // It lies on the head at the front and stands off behind.
        const at = meet(v(out * 0.2, y, z), v(-out, 0, 0));
        at.x += out * (lift[r]! + 0.007 * (1 + back) * size);
        return { at, on: HEAD, shade: r === 1 ? 0.8 : 1 };
      }),
    ),
    'Skin',
  );
}

/** Where the hair ends by the turn: forehead, temples, sideburns, over the ears, nape. */
function hairline(turn: number): number {
  // 0 in the middle of the face, 1 at the back.
  const back = (1 - Math.sin(turn)) / 2;
  const ways = [
    [0, 0.82],
    [0.06, 0.8],
    [0.17, 0.62],
    [0.26, 0.42],
    [0.33, 0.05],
    [0.42, -0.06],
    [0.5, 0.16],
    [0.62, 0.05],
    [0.72, -0.35],
    [1, -0.52],
  ] as const;
  const next = ways.findIndex(([at]) => at >= back);
  const [b, a] = [ways[next]!, ways[Math.max(0, next - 1)]!];
  return a[1] + (b[1] - a[1]) * soft(back, a[0], Math.max(b[0], a[0] + 1e-6));
}

function hair(clay: Clay, detail: number): void {
  const columns = 24 * detail;
  const rows = 8 * detail;
  // The last row tucks the hair's edge into the skin.
  const shares = Array.from({ length: rows + 1 }, (_, r) => 0.97 * (r / rows) ** 0.95).concat(1);
  clay.sheet(
    shares.map((share) =>
      Array.from({ length: columns + 1 }, (_, c): Point => {
        const turn = faceward((c % columns) / columns);
        const ragged = 0.035 * Math.sin(11 * turn) + 0.025 * Math.sin(17 * turn + 1);
        const rise = Math.PI / 2 - share * (Math.PI / 2 - hairline(turn) - ragged);
        // Full on top, cropped to nothing at its edge.
        const thick = 0.006 + 0.009 * soft(rise, 0.15, 1.1);
        const tuft = 1 + 0.14 * Math.sin(9 * turn + 14 * share) * share;
        const off = share === 1 ? -0.003 : thick * tuft * (1 - 0.35 * share ** 6);
        const strand = 0.5 + 0.5 * Math.sin(23 * turn + 9 * Math.sin(7 * share));
        const at = around(turn, rise, off);
        return { at, on: HEAD, shade: 1 - 0.45 * strand * share, uv: crop(at) };
      }),
    ),
    'Hair',
  );
}

/** For somebody who is never dressed as another: his beard is painted on, as dark as that. */
export function paintBeard({ points, faces }: Clay, dark: number): void {
  const skin = new Set(
    faces.filter(({ role }) => role === 'Skin').flatMap(({ corners }) => corners),
  );
  for (const [i, point] of points.entries()) {
    if (skin.has(i) && point.uv) point.shade = (point.shade ?? 1) * (1 - dark * point.uv[1]);
    point.uv = undefined;
  }
}

/** The figure's head and neck; `detail` is 1 for the pitch and 2 for pictures from close by. */
export function sculptHead(clay: Clay, detail: number): void {
  skin(clay, detail);
  hair(clay, detail);
  mouth(clay, detail);
  for (const side of SIDES) {
    brow(clay, side, detail);
    eye(clay, side, detail);
    ear(clay, side, detail);
  }
}
