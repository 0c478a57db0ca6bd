import { Group } from 'three';
import type { MatchView, Pair } from '#engine';
import { BANCO, BANCO_ASSENTO } from '../bench.ts';
import type { KitSet } from '../kits.ts';
import type { ArenaScene } from '../scene.ts';
import { Blocks, type LightAt } from './blocks.ts';
import { buildBowl } from './bowl.ts';
import { buildCrowd, type Crowd, type Seat } from './crowd.ts';
import { Glow } from './glow.ts';
import { Panels } from './panels.ts';

const CONCRETE = 0x2a3c52;
const RAILS = 0x50687c;
const SEATS = 0x1d2f45;
/** Light strips, panels' texts and benches of each side. */
export const SIDE_COLOURS = ['#2effb9', '#90b4ff'] as const;
const GREEN = 0x13dba7;
const BLUE = 0x557dff;

/** The floodlights aim at the pitch; what spills over dies away up the stands. */
export const lightAt: LightAt = ([x, y, z], [nx, ny, nz]) => {
  const off = Math.hypot(Math.max(0, Math.abs(x) - 25), Math.max(0, Math.abs(z) - 16));
  const towardsPitch = Math.max(
    0,
    -(nx * Math.sign(x) * (Math.abs(x) > 25 ? 1 : 0)) - nz * Math.sign(z),
  );
  const facing = 0.35 + 0.4 * Math.max(0, ny) + 0.45 * towardsPitch;
  const spill = 1.25 * Math.exp(-off / 10) * facing;
  const haze = 0.05 + 0.004 * y;
  return [spill * 0.92 + haze * 0.6, spill + haze, spill * 1.06 + haze * 1.7];
};

export interface Stadium {
  parts: Group;
  crowd: Crowd;
  /** Names the side that defends each end, when that has changed. */
  nameEnds(view: Pick<MatchView, 'dir'>): void;
}

type Names = Pair<string>;

function buildTouchline(blocks: Blocks, seats: Seat[], side: -1 | 1): void {
  const rows = side < 0 ? 4 : 10;
  for (let row = 0; row < rows; row++) {
    const z = side * (19 + 0.85 * row);
    const y = 0.35 + 0.6 * row;
    blocks.box([0, (y + 0.025) / 2, z], [56, y + 0.025, 0.85], row % 2 ? CONCRETE : SEATS);
    for (let seat = 0; seat < 76; seat++) {
      // Stairs.
      if (seat % 19 === 18) continue;
      const facing = side < 0 ? 0 : Math.PI;
      seats.push({ x: -27.3 + 0.72 * seat, y: y + 0.24, z, facing, light: 0 });
    }
  }
  blocks.box([0, 0.48, side * 17.9], [54, 0.8, 0.25], CONCRETE);
  blocks.lamp([0, 0.87, side * 17.74], [54, 0.055, 0.05], side < 0 ? GREEN : BLUE);
}

function buildEnd(blocks: Blocks, seats: Seat[], side: -1 | 1): void {
  for (let row = 0; row < 3; row++) {
    const x = side * (29 + 0.85 * row);
    const y = 0.6 * row + 0.4;
    blocks.box([x, y / 2, 0], [0.85, y, 35], row % 2 ? SEATS : CONCRETE);
    for (let seat = 0; seat < 46; seat++) {
      if (seat % 15 === 14) continue;
      const facing = (-side * Math.PI) / 2;
      seats.push({ x, y: 0.6 * row + 0.62, z: -16.2 + 0.72 * seat, facing, light: 0 });
    }
  }
  blocks.box([side * 28.2, 0.4, 0], [0.2, 0.7, 35], CONCRETE);
  blocks.lamp([side * 28.08, 0.7, 0], [0.05, 0.055, 35], side < 0 ? GREEN : BLUE);
}

function buildBenches(blocks: Blocks): void {
  for (const side of [-1, 1]) {
    const x = side * BANCO.X;
    blocks.box([x, 0.23, BANCO.Z], [5, 0.34, 0.55], CONCRETE);
    for (let seat = -2; seat <= 2; seat++) {
      const at = x + seat * BANCO.PASSO;
      blocks.box([at, 0.7, BANCO.Z - 0.23], [0.7, 0.62, 0.08], RAILS);
      blocks.box([at, BANCO_ASSENTO - 0.03, BANCO.Z], [0.72, 0.06, 0.5], 0x2a3f50);
    }
    for (const end of [-2.55, 2.55]) {
      blocks.box([x + end, 1.2, BANCO.Z - 0.3], [0.09, 2.4, 0.09], 0x1a2633);
    }
    blocks.box([x, 2.42, BANCO.Z], [5.3, 0.1, 1.15], 0x1a2633);
    blocks.lamp([x, 2.34, BANCO.Z + 0.54], [5.1, 0.04, 0.05], side < 0 ? GREEN : BLUE);
  }
}

/** A mast at each corner with a bank of lamps that looks down on the pitch. */
function buildTowers(blocks: Blocks, glow: Glow): void {
  for (const x of [-31, 31]) {
    for (const z of [-23, 23]) {
      blocks.box([x, 6.5, z], [0.22, 13, 0.22], RAILS);
      blocks.box([x, 13, z], [3, 0.2, 1.1], CONCRETE);
      for (let lamp = -1; lamp <= 1; lamp++) {
        blocks.lamp([x + 0.84 * lamp, 12.86, z], [0.66, 0.035, 0.8], 0xbdeeff);
        glow.beam([x + 0.84 * lamp, 12.8, z], [x * (0.42 + 0.2 * lamp), 0, z * 0.25], 0x9fd4ff);
      }
      glow.flare([x, 12.9, z], 5, 0xbfe6ff);
    }
  }
}

function buildPanels(scene: ArenaScene, parts: Group, names: Names, abbrs: Names) {
  const row = (columns: number[]) =>
    [-1, 1].flatMap((side) =>
      columns.map((j) => ({ x: 10.5 * j, y: 0.51, z: side * 17.74, turned: side > 0 })),
    );
  const wording = (side: number) => ({ text: names[side]!, colour: SIDE_COLOURS[side]! });
  const ends = [
    new Panels(scene, wording(0), 9, 0.58, row([-2, -1])),
    new Panels(scene, wording(1), 9, 0.58, row([1, 2])),
  ];
  const sponsor = { text: 'DUVESSA  /  GRAMA PRETA', colour: '#e7f8ff' };
  const score = { text: `${abbrs[0]}    ×    ${abbrs[1]}`, colour: '#e1f8ff' };
  parts.add(
    ...ends.map((end) => end.mesh),
    new Panels(scene, sponsor, 9, 0.58, row([0])).mesh,
    new Panels(scene, score, 13, 2.2, [{ x: 0, y: 4, z: -24 }]).mesh,
  );
  let defender: number | undefined;
  return ({ dir }: Pick<MatchView, 'dir'>) => {
    const left = dir[0] > 0 ? 0 : 1;
    if (left === defender) return;
    defender = left;
    for (const [end, side] of [left, 1 - left].entries()) {
      ends[end]!.repaint({ text: `META · ${names[side]!}`, colour: SIDE_COLOURS[side]! });
    }
  };
}

/** Stands, crowd, lights and boards: all that another arena would replace. */
export function buildStadium(
  scene: ArenaScene,
  kits: readonly KitSet[],
  names: Names,
  abbrs: Names,
): Stadium {
  const parts = new Group();
  const blocks = new Blocks(lightAt);
  const glow = new Glow();
  const seats: Seat[] = [];
  for (const side of [-1, 1] as const) buildTouchline(blocks, seats, side);
  for (const side of [-1, 1] as const) buildEnd(blocks, seats, side);
  buildBowl(blocks, seats, glow);
  // Hides the bare ground around the stands.
  blocks.box([0, -0.04, 0], [150, 0.02, 120], 0x0a0f18);
  buildBenches(blocks);
  buildTowers(blocks, glow);
  blocks.box([0, 4.1, -24.12], [13.5, 2.7, 0.2], CONCRETE);
  blocks.lamp([0, 2.65, -24], [13.5, 0.06, 0.26], GREEN);
  for (const side of [-1, 1] as const) {
    glow.floor([-27, side * 17.7], [27, side * 15.4], side < 0 ? GREEN : BLUE);
    glow.floorAcross([side * 28, -17], [side * 25.6, 17], side < 0 ? GREEN : BLUE);
  }
  for (const seat of seats) {
    seat.light = lightAt([seat.x, seat.y, seat.z], [0, 1, 0])[1];
  }
  const crowd = buildCrowd(scene, seats, kits);
  const nameEnds = buildPanels(scene, parts, names, abbrs);
  parts.add(blocks.build(scene), glow.build(scene), crowd.mesh);
  scene.add(parts);
  return { parts, crowd, nameEnds };
}
