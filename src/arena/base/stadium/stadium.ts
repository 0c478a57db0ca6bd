import { Group, MathUtils } from 'three';
import type { KitSet } from '#clubs';
import type { Pair } from '#engine';
import type { ArenaScene } from '../scene.ts';
import { buildBenches } from './benches.ts';
import { Blocks } from './blocks.ts';
import { type Boards, buildBoards } from './boards.ts';
import { buildCrowd, type Crowd } from './crowd.ts';
import { Glow } from './glow.ts';
import { buildLowerTier } from './lowerTier.ts';
import { buildFloodlights, buildRoof } from './roof.ts';
import { type Site, spill } from './site.ts';
import { supportersColours } from './supporters.ts';
import { buildUpperTier } from './upperTier.ts';

const { lerp } = MathUtils;

export interface Stadium {
  /** Everything that another arena would replace. */
  parts: Group;
  crowd: Crowd;
  boards: Boards;
  /** From 0, while play is on, to 1: all lights off the pitch are up. */
  light(level: number): void;
}

/** Light of the stands, and of the beams: while play is on, and when all of it is up. */
const STANDS = [0.85, 1.4] as const;
const BEAMS = [0.4, 1.2] as const;

/** An indoor arena at night: stands, people, lights and boards around the pitch. */
export function buildStadium(
  scene: ArenaScene,
  kits: Pair<KitSet>,
  teams: Pair<{ name: string; abbr: string }>,
): Stadium {
  const parts = new Group();
  const site: Site = { blocks: new Blocks(spill), glow: new Glow(), seats: [] };
  // Hides the bare ground around the stands.
  site.blocks.box([0, -0.04, 0], [150, 0.02, 120], 0x3c4a50);
  // Between the lines and the walls.
  site.blocks.box([0, 0.03, 0], [56.2, 0.05, 35.6], 0x22302f);
  buildLowerTier(site);
  const colours = supportersColours(kits);
  buildUpperTier(site, colours);
  buildRoof(site);
  buildFloodlights(site);
  buildBenches(site);
  const boards = buildBoards(scene, site, parts, teams);
  const crowd = buildCrowd(scene, site.seats, colours);
  const stands = site.blocks.build(scene);
  const glow = site.glow.build(scene);
  parts.add(stands, glow, crowd.mesh);
  scene.add(parts);
  const light = (level: number) => {
    const lit = lerp(...STANDS, level);
    stands.material.color.setScalar(lit);
    crowd.light(lit);
    glow.material.color.setScalar(lerp(...BEAMS, level));
  };
  return { parts, crowd, boards, light };
}
