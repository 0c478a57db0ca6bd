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
  ['the first half', [1, -1], -11, 11],
  ['the second half', [-1, 1], 11, -11],
  ['the shootout', [1, 1], -11, 11],
])('in %s each club has a bench of its own, with five seats', (_, dir, ours, theirs) => {
  const view = { dir, players } as unknown as MatchView;
  const seats = view.players
    .filter((p) => !p.active && !p.president)
    .map((p) => lugarNoBanco(p, view)?.x);
  const bench = [-1.8, -0.9, 0, 0.9, 1.8].map((x) => expect.closeTo(ours + x));
  expect(seats).toEqual([...bench, undefined, undefined, expect.closeTo(theirs - 1.8)]);
});
