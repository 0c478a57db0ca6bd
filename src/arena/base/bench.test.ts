import { expect, test } from 'vitest';
import type { MatchView } from '#engine';
import { lugarNoBanco } from './bench.ts';

/** Club 0: a starter, a president and seven reserves; club 1: one reserve. */
const players = [
  { id: 'S', team: 0, active: true, president: false },
  { id: 'P', team: 0, active: false, president: true },
  ...[1, 2, 3, 4, 5, 6, 7].map((i) => ({ id: `R${i}`, team: 0, active: false, president: false })),
  { id: 'Z', team: 1, active: false, president: false },
];

test.each([
  ['first', [1, -1], -11, 11],
  ['second', [-1, 1], 11, -11],
])(
  'in the %s half the reserves sit on the side that their club defends',
  (_, dir, ours, theirs) => {
    const view = { dir, players } as unknown as MatchView;
    const seats = view.players
      .filter((p) => !p.active && !p.president)
      .map((p) => lugarNoBanco(p, view)?.x);
    const bench = [-1.8, -0.9, 0, 0.9, 1.8].map((x) => expect.closeTo(ours + x));
    expect(seats).toEqual([...bench, undefined, undefined, expect.closeTo(theirs - 1.8)]);
  },
);
