import type { Group } from 'three';
import type { CeremonyMoment, WatchedView } from '#broadcast';
import type { MatchView, Pair, Side } from '#engine';
import { LedPanels, type PanelGroup, wallScreens } from '../ceremony/ledPanels.ts';
import type { ArenaScene } from '../scene.ts';
import { Panels, type Place } from './panels.ts';
import { CONCRETE, type Site, STRIPS } from './site.ts';

const COLOURS: Pair<string> = ['#2effb9', '#90b4ff'];

/** Boards on the walls along both touchlines, `columns` counted from the halfway line. */
const alongside = (...columns: number[]): Place[] =>
  [-1, 1].flatMap((side) =>
    columns.map((column) => ({ x: 10.5 * column, y: 0.51, z: 17.74 * side, turned: side > 0 })),
  );
const BOARD = [9, 0.58] as const;

/** The screens over the far stand, and how far their frame goes to each side. */
const WALL = { y: 4.6, z: -24, height: 3, half: 18.1 };
const SCREENS = wallScreens({ ...WALL, main: 18, club: 9, aside: 13.6 });
/** What is presented runs along the touchlines as well, over the boards. */
const RIBBONS: PanelGroup[] = [
  {
    role: 'ribbon',
    size: BOARD,
    pixels: [1490, 96],
    places: alongside(-2, -1, 0, 1, 2).map(({ x, y, z, turned }) => {
      return { x, y, z: z - 0.03 * Math.sign(z), turn: turned ? Math.PI : 0 };
    }),
  },
];

export interface Boards {
  /** Names the side that defends each end, when that has changed. */
  nameEnds(view: Pick<MatchView, 'dir'>): void;
  /** Shows the match, and what is presented on top of it. */
  show(view: WatchedView, moment: CeremonyMoment | null): void;
  screens: LedPanels;
}

export function buildBoards(
  scene: ArenaScene,
  { blocks }: Site,
  parts: Group,
  teams: Pair<{ name: string; abbr: string }>,
): Boards {
  const { y, z, height, half } = WALL;
  const screens = new LedPanels(scene, SCREENS);
  const ribbons = new LedPanels(scene, RIBBONS);
  blocks.box([0, y, z - 0.15], [2 * half + 0.4, height + 0.4, 0.2], CONCRETE);
  blocks.lamp([0, y - height / 2 - 0.12, z], [2 * half, 0.06, 0.1], STRIPS[-1]);

  const wording = (side: Side) => ({
    text: `META · ${(teams[side].name || teams[side].abbr).toUpperCase()}`,
    colour: COLOURS[side],
  });
  const sponsor = { text: 'DUVESSA  /  GRAMA PRETA', colour: '#e7f8ff' };
  const middle = new Panels(scene, sponsor, ...BOARD, alongside(0));
  const left = new Panels(scene, wording(0), ...BOARD, alongside(-2, -1));
  const right = new Panels(scene, wording(1), ...BOARD, alongside(1, 2));
  parts.add(screens.group, ribbons.group, middle.mesh, left.mesh, right.mesh);
  let swapped = false;
  return {
    screens,
    nameEnds({ dir }) {
      if (dir[0] < 0 === swapped) return;
      swapped = !swapped;
      left.repaint(wording(swapped ? 1 : 0));
      right.repaint(wording(swapped ? 0 : 1));
    },
    show(view, moment) {
      const now = performance.now();
      screens.update(view, moment, now);
      ribbons.update(view, moment, now);
      ribbons.group.visible = moment !== null;
    },
  };
}
