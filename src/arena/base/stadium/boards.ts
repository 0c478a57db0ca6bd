import type { Group } from 'three';
import type { MatchView, Pair, Side } from '#engine';
import type { ArenaScene } from '../scene.ts';
import { Panels, type Place } from './panels.ts';
import { CONCRETE, type Site, STRIPS } from './site.ts';

const COLOURS: Pair<string> = ['#2effb9', '#90b4ff'];
const TEAL = STRIPS[-1];

/** Panels on the walls along both touchlines, `columns` counted from the halfway line. */
const alongside = (...columns: number[]): Place[] =>
  [-1, 1].flatMap((side) =>
    columns.map((column) => ({ x: 10.5 * column, y: 0.51, z: 17.74 * side, turned: side > 0 })),
  );

/** Names the side that defends each end, when that has changed. */
export type NameEnds = (view: Pick<MatchView, 'dir'>) => void;

export function buildBoards(
  scene: ArenaScene,
  { blocks }: Site,
  parts: Group,
  teams: Pair<{ name: string; abbr: string }>,
): NameEnds {
  const show = (text: string, colour: string, w: number, h: number, places: Place[]) => {
    const panels = new Panels(scene, { text, colour }, w, h, places);
    parts.add(panels.mesh);
    return panels;
  };
  const score = `${teams[0].abbr}    ×    ${teams[1].abbr}`;
  show(score, '#e1f8ff', 13, 2.2, [{ x: 0, y: 4, z: -24 }]);
  blocks.box([0, 4.1, -24.12], [13.5, 2.7, 0.2], CONCRETE);
  blocks.lamp([0, 2.65, -24], [13.5, 0.06, 0.26], TEAL);
  show('DUVESSA  /  GRAMA PRETA', '#e7f8ff', 9, 0.58, alongside(0));

  const wording = (side: Side) => ({
    text: `META · ${(teams[side].name || teams[side].abbr).toUpperCase()}`,
    colour: COLOURS[side],
  });
  const left = new Panels(scene, wording(0), 9, 0.58, alongside(-2, -1));
  const right = new Panels(scene, wording(1), 9, 0.58, alongside(1, 2));
  parts.add(left.mesh, right.mesh);
  let swapped = false;
  return ({ dir }) => {
    if (dir[0] < 0 === swapped) return;
    swapped = !swapped;
    left.repaint(wording(swapped ? 1 : 0));
    right.repaint(wording(swapped ? 0 : 1));
  };
}
