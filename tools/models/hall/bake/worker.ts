import { parentPort } from 'node:worker_threads';
import { buildHall } from '../hall.ts';
import { sculptPeople } from '../people.ts';
import { emittersOf } from './emitters.ts';
import { Light } from './light.ts';
import { type Points, Solids } from './solids.ts';

/** Points whose light is wanted: from the lamps, or from other surfaces when `patches` has theirs. */
export interface Task {
  points: Points;
  range: readonly [from: number, to: number];
  rays: number;
  patches?: Float32Array;
}

const hall = buildHall();
const light = new Light(new Solids(hall, sculptPeople(hall.sitters)), emittersOf(hall));

parentPort!.on('message', ({ points, range, rays, patches }: Task) => {
  const found = patches
    ? light.bounced(points, range, rays, patches)
    : light.direct(points, range, rays);
  parentPort!.postMessage(found, [found.buffer as ArrayBuffer]);
});
