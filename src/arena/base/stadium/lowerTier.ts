import { CONCRETE, SEAT_BACKS, type Site, STEPS, STRIPS } from './site.ts';

const DEPTH = 0.85;
const RISE = 0.6;
/** From seat to seat. */
const STEP = 0.72;

type End = -1 | 1;

/** Height of a row's steps; the near side flattens out, for the cameras look over it. */
const topOf = (row: number): number =>
  0.375 + RISE * Math.min(row, 9) + 0.25 * Math.max(0, row - 9);

/** Rows along a touchline; the near side has more of them, for the cameras look down on it. */
function buildTouchline({ blocks, seats }: Site, side: End): void {
  const facing = side < 0 ? 0 : Math.PI;
  for (let row = 0; row < (side < 0 ? 4 : 20); row++) {
    const z = side * (19 + DEPTH * row);
    const top = topOf(row);
    blocks.box([0, top / 2, z], [63, top, DEPTH], row % 2 ? CONCRETE : STEPS);
    blocks.box([0, top + 0.2, z + 0.36 * side], [62.4, 0.4, 0.05], SEAT_BACKS);
    for (let seat = -43; seat <= 43; seat++) {
      const stairs = seat % 19 === 9 || seat % 19 === -9;
      if (!stairs) seats.push({ x: STEP * seat, y: top + 0.215, z, facing });
    }
  }
  blocks.box([0, 0.48, side * 17.9], [54, 0.8, 0.25], CONCRETE);
  blocks.lamp([0, 0.87, side * 17.74], [54, 0.055, 0.05], STRIPS[side]);
}

/** Three rows behind a goal. */
function buildEnd({ blocks, seats }: Site, side: End): void {
  const facing = (-side * Math.PI) / 2;
  for (let row = 0; row < 3; row++) {
    const x = side * (29 + DEPTH * row);
    const top = 0.4 + RISE * row;
    blocks.box([x, top / 2, 0], [DEPTH, top, 35], row % 2 ? STEPS : CONCRETE);
    blocks.box([x + 0.36 * side, top + 0.2, 0], [0.05, 0.4, 34.4], SEAT_BACKS);
    for (let seat = 0; seat < 46; seat++) {
      const stairs = seat % 15 === 14;
      if (!stairs) seats.push({ x, y: top + 0.22, z: STEP * seat - 16.2, facing });
    }
  }
  blocks.box([side * 28.2, 0.4, 0], [0.2, 0.7, 35], CONCRETE);
  blocks.lamp([side * 28.08, 0.7, 0], [0.05, 0.055, 35], STRIPS[side]);
}

/** The rows next to the pitch, behind a wall with a strip of light that shines on the floor. */
export function buildLowerTier(site: Site): void {
  // Under the cameras.
  site.blocks.box([0, 2.9, 45], [100, 5.8, 35], STEPS);
  for (const side of [-1, 1] as const) {
    buildTouchline(site, side);
    buildEnd(site, side);
    site.glow.floor({ x: [-27, 27], z: [17.7 * side, 15.4 * side] }, STRIPS[side]);
    site.glow.floor({ x: [28 * side, 25.6 * side], z: [-17, 17] }, STRIPS[side]);
  }
}
