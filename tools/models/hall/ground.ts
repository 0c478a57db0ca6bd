import { Builder, type Hall, type Range, type Side } from './surfaces.ts';

/** What the game draws itself: grass and the ground round it, 55 × 37 m. */
const APRON = { x: 27.5, z: 18.5 };
const BOARD: Range = [0.155, 0.965];

/** Spans of the LED boards along a side, and their distance from the middle of the pitch. */
const BOARDS: readonly (readonly [Side, number, readonly Range[]])[] = [
  [
    'far',
    18.2,
    [
      [-27.5, -15],
      [-12, 18],
      [21, 27.5],
    ],
  ],
  ['near', 18.2, [[-27.46, 27.46]]],
  [
    'left',
    27.95,
    [
      [-18.25, -2.75],
      [2.75, 18.25],
    ],
  ],
  [
    'right',
    27.95,
    [
      [-18.25, -2.75],
      [2.75, 18.25],
    ],
  ],
];

/** The floor round the pitch and the casings of the boards on it. */
export function buildGround(hall: Hall): void {
  const lower = new Builder(hall, 'LOWER');
  const { x, z } = APRON;
  lower.floor('floor', [-41, 41], [-26.6, -z], 0);
  lower.floor('floor', [-41, 41], [z, 27], 0);
  lower.floor('floor', [-41, -x], [-z, z], 0);
  lower.floor('floor', [x, 41], [-z, z], 0);
  lower.on(null).floor('turf', [-25, 25], [-16, 16], 0.061);
  lower.on(null).floor('apron', [-x, x], [-z, z], 0.05);
  for (const [side, away, spans] of BOARDS) {
    const boards = new Builder(hall, 'LOWER', side);
    for (const span of spans) {
      boards.box('casing', span, [0, 1.0], [-away - 0.3, -away - 0.04], 'bottom');
      boards.floor('amber', span, [-away - 0.12, -away - 0.08], 1.005);
      boards.on(null).wall('led-board', span, BOARD, -away);
    }
  }
}
