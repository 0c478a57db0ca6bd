import type { Side } from '#engine';
import type { PanelGroup, PanelPlace } from '../../base/ceremony/ledPanels.ts';

/** The screens along the far wall: the match in the middle, a club at each side. */
const WALL = { y: 2.85, z: -21.92, height: 3.98 };
const club = (team: Side): PanelGroup => ({
  role: 'team',
  team,
  size: [11.25, WALL.height],
  pixels: [768, 256],
  places: [{ x: team === 0 ? -29 : 29, y: WALL.y, z: WALL.z }],
});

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
  {
    role: 'main',
    size: [23.68, WALL.height],
    pixels: [1536, 256],
    places: [{ x: 0, y: WALL.y, z: WALL.z }],
  },
  club(0),
  club(1),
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
