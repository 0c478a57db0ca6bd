import { buildBowl } from './bowl.ts';
import { buildFarWall } from './farWall.ts';
import { buildGround } from './ground.ts';
import { buildPress } from './press.ts';
import { buildRoof } from './roof.ts';
import type { Hall } from './surfaces.ts';

/** A modern indoor arena for television: a dark bowl of seats round a bright pitch. */
export function buildHall(): Hall {
  const hall: Hall = { quads: [], sitters: [] };
  buildGround(hall);
  buildFarWall(hall);
  buildPress(hall);
  buildBowl(hall);
  buildRoof(hall);
  return hall;
}
