import { generator } from '#common';
import { writeBand } from './signs.ts';
import { buildTier } from './stands.ts';
import { Builder, type Hall, type Range } from './surfaces.ts';

/** The front of the far wall, in which the LED walls hang, and of what stands over it. */
export const FAR = { wall: -21.98, signs: -26.1 } as const;
/** Half the length between the walls over the end stands. */
export const HALF = 39.7;
/** Nothing stands farther towards the cameras than this. */
const OPEN = 27;

/** Heights of the wall over the lower rows: suites behind glass, then the signs' band. */
const SUITES: Range = [7.7, 8.8];
const BAND: Range = [8.8, 10.4];
const UPPER = { y: 10.6, rows: 7, depth: 0.95, rise: 0.66 };

/** Rooms with open fronts; in some of them nobody has the light on. */
function buildSuites(walls: Builder, [left, right]: Range, z: number): void {
  const back = z - 1.7;
  const bays = Math.round((right - left) / 3.3);
  const edge = (bay: number) => left + ((right - left) * bay) / bays;
  const random = generator(bays);
  walls.wall('wood', [left, right], SUITES, back);
  walls.floor('wood', [left, right], [back, z], SUITES[0]);
  walls.ceiling('panel', [left, right], [back, z], SUITES[1]);
  for (let bay = 0; bay < bays; bay++) {
    const [from, to] = [edge(bay), edge(bay + 1)];
    walls.box('cladding', [from - 0.08, from + 0.08], SUITES, [back, z], 'top bottom back');
    if (random() < 0.25) continue;
    walls.ceiling('warm', [from + 0.4, to - 0.4], [back + 0.4, back + 0.7], SUITES[1] - 0.02);
  }
  walls.wall('rail', [left, right], [SUITES[0], SUITES[0] + 0.05], z + 0.01);
}

/** Suites, the band and the upper rows: they go round the far side and both ends. */
function buildUpper(side: Builder, z: number, span: (behind: number) => Range): void {
  const x = span(0);
  const walls = side.on(z === FAR.signs ? 'FAR_WALL' : 'SHELL');
  walls.wall('cladding', x, [z === FAR.signs ? 5 : 0, SUITES[0]], z);
  buildSuites(walls, x, z);
  walls.wall('panel', x, BAND, z);
  walls.wall('amber', x, [BAND[1], BAND[1] + 0.07], z + 0.02);
  walls.wall('cladding', x, [BAND[1] + 0.07, 11.1], z);
  buildTier(side, { ...UPPER, z: z - 0.2, span: (behind) => span(behind + 0.2), near: false });
  const [front, over] = [span(-6), side.on('ROOF')];
  over.quad(
    'house',
    [front[1], 16.2, z + 6],
    [front[0], 16.2, z + 6],
    [front[0], 16.5, z + 6.25],
    [front[1], 16.5, z + 6.25],
  );
  over.box('truss', front, [15.9, 16.1], [z + 6, z + 6.2], 'ends back');
  over.wall('amber', front, [15.97, 16.03], z + 6.22);
  const deep = UPPER.rows * UPPER.depth;
  const top = UPPER.y + (UPPER.rows - 1) * UPPER.rise;
  const behind = span(deep + 0.2);
  walls.wall('cladding', behind, [top, 18], z - 0.2 - deep);
  walls.wall('tube', behind, [top + 1.9, top + 1.97], z - 0.1 - deep);
}

function buildEnd(side: Builder): void {
  const z = -29.6;
  // As seen from the pitch the left end's far corner is on the right.
  const span: Range = [-20, 15.6];
  const rows = { z, y: 1, rows: 11, depth: 0.9, rise: 0.58 };
  buildTier(side, { ...rows, span: () => span, near: true, endsSeen: true });
  side.wall('panel', span, [0, 1], z + 0.02);
  side.wall('amber', span, [1.0, 1.05], z + 0.04);
  writeBand(side.on('SHELL'), [-15, 0, 15], -HALF + 0.05);
  buildUpper(side, -HALF, (behind) => [-OPEN, -FAR.signs + behind]);
}

/** The rows round the pitch: low ones behind the walls and boards, high ones over the signs. */
export function buildBowl(hall: Hall): void {
  const far = new Builder(hall, 'STANDS');
  const row = { z: FAR.wall - 0.1, y: 5.5, rows: 4, depth: 0.98, rise: 0.52 };
  buildTier(far, { ...row, span: () => [-HALF, HALF], near: true });
  buildUpper(far, FAR.signs, (behind) => [-HALF - behind, HALF + behind]);
  for (const side of ['left', 'right'] as const) buildEnd(new Builder(hall, 'STANDS', side));

  const near = new Builder(hall, 'STANDS', 'near');
  const span: Range = [-28, 28];
  buildTier(near, {
    z: -19.6,
    y: 1,
    rows: 7,
    depth: 0.85,
    rise: 0.5,
    span: () => span,
    near: false,
    endsSeen: true,
  });
  near.wall('panel', span, [0, 1], -19.58);
  const wall = near.on('NEAR_WALL');
  const wide: Range = [-50, 50];
  wall.wall('cladding', wide, [4, BAND[0]], -OPEN - 0.5);
  wall.wall('panel', wide, BAND, -OPEN - 0.5);
  wall.wall('amber', wide, [BAND[1], BAND[1] + 0.07], -OPEN - 0.48);
  wall.wall('cladding', wide, [BAND[1], 18], -OPEN - 0.5);
  wall.floor('steps', wide, [-OPEN - 0.5, -25.55], 4);
}
