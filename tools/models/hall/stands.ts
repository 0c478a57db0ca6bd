import { generator } from '#common';
import type { Builder, Range } from './surfaces.ts';

/** Rows of seats that rise away from the pitch; seen as if they stood on the far side. */
interface Tier {
  /** Front edge and height of the first row. */
  z: number;
  y: number;
  rows: number;
  depth: number;
  rise: number;
  /** Where a row begins and ends, by its way behind the first one: corners are cut aslant. */
  span: (behind: number) => Range;
  /** Its sitters are seen from near. */
  near: boolean;
  /** It stands free: one sees its ends. */
  endsSeen?: boolean;
}

/** From stairs to stairs, and their width. */
const BLOCK = 9;
const STAIRS = 1.1;
/** From seat to seat, and the share of them that is taken. */
const SEAT = 0.74;
const TAKEN = 0.92;

/** The parts of a row between its stairs. */
function blocks([from, to]: Range): Range[] {
  const first = Math.ceil(from / BLOCK - 0.5);
  const last = Math.floor(to / BLOCK - 0.5);
  const stairs = Array.from({ length: last - first + 1 }, (_, i) => (first + i + 0.5) * BLOCK);
  const edges = [from - STAIRS / 2, ...stairs, to + STAIRS / 2];
  return edges
    .slice(1)
    .map((edge, i): Range => [edges[i]! + STAIRS / 2, edge - STAIRS / 2])
    .filter(([a, b]) => b - a > SEAT);
}

export function buildTier(side: Builder, tier: Tier): void {
  const { depth, rise, near } = tier;
  const random = generator(side.hall.sitters.length + 1);
  for (let row = 0; row < tier.rows; row++) {
    const [front, back] = [tier.span(row * depth), tier.span((row + 1) * depth)];
    const z = tier.z - row * depth;
    const y = tier.y + row * rise;
    side.wall('concrete', front, [y - rise, y], z);
    side.quad(
      'steps',
      [front[0], y, z],
      [front[1], y, z],
      [back[1], y, z - depth],
      [back[0], y, z - depth],
    );
    if (tier.endsSeen) {
      const [[left, right], rear] = [front, z - depth];
      side.quad('concrete', [left, 0, rear], [left, 0, z], [left, y, z], [left, y, rear]);
      side.quad('concrete', [right, 0, z], [right, 0, rear], [right, y, rear], [right, y, z]);
    }
    const parts = blocks(front);
    for (const [i, [from, to]] of parts.entries()) {
      side.wall('seats', [from, to], [y + 0.28, y + 0.42], z - 0.36);
      side.floor('seats', [from, to], [z - 0.74, z - 0.36], y + 0.42);
      side.wall('seats', [from, to], [y + 0.42, y + 0.84], z - 0.74);
      const seats = Math.floor((to - from) / SEAT);
      const inset = (to - from - seats * SEAT) / 2;
      for (let seat = 0; seat < seats; seat++) {
        if (random() > TAKEN) continue;
        side.seat([from + inset + (seat + 0.5) * SEAT, y, z - 0.62], near);
      }
      const next = parts[i + 1];
      if (next) side.wall('amber', [to + 0.1, next[0] - 0.1], [y - 0.05, y - 0.01], z + 0.01);
    }
  }
}
