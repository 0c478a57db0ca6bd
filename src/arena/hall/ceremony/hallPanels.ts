import { type PanelGroup, type PanelPlace, wallScreens } from '../../base/ceremony/ledPanels.ts';

/** The boards around the pitch. */
const HEIGHT = 0.81;
const Y = 0.56;
/** From one end to the other, seen from the pitch. */
const far = (from: number, to: number): PanelPlace => ({
  x: (from + to) / 2,
  y: Y,
  z: -18.2,
  wide: to - from - 0.08,
});
const end = (x: number, z: number): PanelPlace => ({
  x,
  y: Y,
  z,
  wide: 15.5,
  turn: (-Math.sign(x) * Math.PI) / 2,
});

/** The hall's LED panels. */
export const HALL_PANELS: readonly PanelGroup[] = [
  // Along the far wall.
  ...wallScreens({ y: 2.85, z: -21.92, height: 3.98, main: 23.68, club: 11.25, aside: 29 }),
  {
    role: 'ribbon',
    // Two of its words long, and repeated along the boards.
    size: [(HEIGHT * 1632) / 96, HEIGHT],
    pixels: [1632, 96],
    places: [
      far(-27.5, -15),
      far(-12, 18),
      far(21, 27.5),
      { x: 0, y: Y, z: 18.2, wide: 54.92, turn: Math.PI },
      ...[-27.95, 27.95].flatMap((x) => [end(x, -10.5), end(x, 10.5)]),
    ],
  },
];
