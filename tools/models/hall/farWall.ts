import { FAR, HALF } from './bowl.ts';
import { write, writeBand } from './signs.ts';
import { Builder, type Hall, type Range } from './surfaces.ts';

/** The game hangs its LED walls here: half widths and middles along the wall, and their heights. */
const SCREENS: readonly (readonly [middle: number, half: number])[] = [
  [0, 11.84],
  [-29, 5.625],
  [29, 5.625],
];
const SCREEN_Y: Range = [0.86, 4.84];
/** Openings for the benches between the LED walls, and how deep they go. */
const NICHE: Range = [12.2, 23];
const NICHE_TOP = 3.02;
const NICHE_BACK = -26.5;
/** Top of the wall; the far rows begin above it. */
const TOP = 5.02;

/** The signs of the pairing for which the hall is written; others are drawn over them. */
const FIRST = 'R8N';
const SECOND = 'KIVORA';

function buildNiche(lower: Builder, side: -1 | 1): void {
  const x: Range = side < 0 ? [-NICHE[1], -NICHE[0]] : NICHE;
  const deep: Range = [NICHE_BACK, FAR.wall];
  lower.wall('bench', x, [0, NICHE_TOP], NICHE_BACK);
  lower.floor('floor', x, deep, 0.02);
  lower.ceiling('cladding', x, deep, NICHE_TOP);
  const [x0, x1] = x;
  const [z0, z1] = deep;
  lower.quad('panel', [x0, 0, z1], [x0, 0, z0], [x0, NICHE_TOP, z0], [x0, NICHE_TOP, z1]);
  lower.quad('panel', [x1, 0, z0], [x1, 0, z1], [x1, NICHE_TOP, z1], [x1, NICHE_TOP, z0]);
  lower.ceiling('tube', [x0 + 0.6, x1 - 0.6], [z1 - 1.3, z1 - 0.9], NICHE_TOP - 0.02);
  lower.wall('tube', [x0 + 0.6, x1 - 0.6], [NICHE_TOP - 0.16, NICHE_TOP - 0.1], z0 + 0.02);
  lower.wall('amber', x, [NICHE_TOP, NICHE_TOP + 0.05], FAR.wall + 0.02);
  const middle = (x0 + x1) / 2;
  const seats: Range = [middle - 4.4, middle + 4.4];
  lower.box('bench', seats, [0.3, 0.44], [-24.5, -23.95], 'back');
  lower.box('bench', seats, [0.44, 1.15], [-24.58, -24.48], 'bottom');
  for (let seat = -4; seat <= 4; seat++) {
    if (seat !== side * 3) lower.seat([middle + 0.94 * seat, 0.02, -24.25], true, side < 0 ? 0 : 1);
  }
}

/** LED walls' frames, the benches between them, and the signs. */
export function buildFarWall(hall: Hall): void {
  const wall = new Builder(hall, 'FAR_WALL');
  const lower = wall.on('LOWER');
  const z = FAR.wall;
  for (const x of [
    [-HALF, -NICHE[1]],
    [-NICHE[0], NICHE[0]],
    [NICHE[1], HALF],
  ] as const) {
    wall.wall('cladding', x, [0, TOP], z);
  }
  for (const [middle, half] of SCREENS) {
    const x: Range = [middle - half, middle + half];
    const [low, high] = SCREEN_Y;
    for (const y of [low - 0.07, high + 0.02]) wall.wall('amber', x, [y, y + 0.05], z + 0.02);
    for (const edge of [x[0] - 0.07, x[1] + 0.02]) {
      wall.wall('amber', [edge, edge + 0.05], [low - 0.07, high + 0.07], z + 0.02);
    }
    wall.on(null).wall('led-wall', x, SCREEN_Y, z + 0.06);
  }
  for (const side of [-1, 1] as const) {
    const x: Range = side < 0 ? [-NICHE[1], -NICHE[0]] : NICHE;
    lower.wall('panel', x, [NICHE_TOP, TOP], z + 0.01);
    buildNiche(lower, side);
  }
  wall.box('panel', [-HALF, HALF], [TOP, 5.55], [z - 0.1, z + 0.12], 'back ends');
  wall.wall('amber', [-HALF, HALF], [5.45, 5.5], z + 0.14);
  wall.box('rail', [-HALF, HALF], [6.15, 6.2], [z, z + 0.05], 'back ends');

  write(lower, `${FIRST}  /  BANCO`, [-16.5, 3.63, -21.95], 0.42);
  write(lower, `${SECOND}  /  BANCO`, [16.5, 3.63, -21.95], 0.34);
  write(lower, FIRST, [-16.45, 2.39, -26.45], 0.4);
  write(lower, SECOND, [16.5, 2.39, -26.45], 0.3);
  write(wall, `${FIRST}  /  ${SECOND}`, [0, 9.64, -26.05], 0.62);
  writeBand(wall, [-29, -14.5, 14.5, 29], -26.05);
}
