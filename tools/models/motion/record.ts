import { Euler, type Object3D, Quaternion } from 'three';
import type { Control } from '../../../src/arena/assetContract.ts';
import { makeRig } from '../skeleton.ts';
import { type Pose, strike } from './pose.ts';
import type { Thing } from './staging.ts';

/** What a clip does to one node: its turns, and its places if it has any. */
export interface Track {
  turns: number[];
  places?: number[];
}

export interface Clip {
  name: string;
  times: number[];
  tracks: Map<string, Track>;
}

/** Nodes that leave their place, not only turn. */
const MOVES: readonly Control[] = ['AthleteRoot', 'Hips'];
/** What the game itself moves on the pitch: athletes' hands and faces. */
export const LIVE = /^(Eye|Lid|Index|Middle|Ring|Pinky|Thumb)/;

/** Evenly spaced, so many a second, the last at the end; `also` gets a key of its own. */
export function keyTimes(length: number, rate: number, also?: number | null): number[] {
  const steps = Math.round(length * rate);
  const times = Array.from({ length: steps + 1 }, (_, i) => (i * length) / steps);
  if (also && times.every((time) => Math.abs(time - also) > 1e-3)) times.push(also);
  return times.sort((a, b) => a - b);
}

/** Turns stay on the same side of the ball of turns, so that the way between two keys is the short one. */
function addTurn(turns: number[], turn: Quaternion): void {
  const last = turns.slice(-4);
  const dot = last.length
    ? last[0]! * turn.x + last[1]! * turn.y + last[2]! * turn.z + last[3]! * turn.w
    : 1;
  const sign = dot < 0 ? -1 : 1;
  turns.push(sign * turn.x, sign * turn.y, sign * turn.z, sign * turn.w);
}

/** Plays a movement on a rig and writes down every node but those left out. */
export function record(
  name: string,
  times: number[],
  poseAt: (time: number) => Pose,
  leaveOut?: RegExp,
): Clip {
  const rig = makeRig();
  const nodes = (Object.entries(rig) as [Control, Object3D][]).filter(
    ([node]) => !leaveOut?.test(node),
  );
  const tracks = new Map<string, Track>(
    nodes.map(([node]) => [node, { turns: [], places: MOVES.includes(node) ? [] : undefined }]),
  );
  for (const time of times) {
    strike(rig, poseAt(time));
    for (const [name, node] of nodes) {
      const track = tracks.get(name)!;
      addTurn(track.turns, node.quaternion);
      track.places?.push(...node.position.toArray());
    }
  }
  return { name, times, tracks };
}

/** Writes down something that is no part of a figure. */
export function recordThing(times: number[], at: (time: number) => Thing): Track {
  const track = { turns: [] as number[], places: [] as number[] };
  for (const time of times) {
    const { place, turn } = at(time);
    track.places.push(...place);
    addTurn(track.turns, new Quaternion().setFromEuler(new Euler(...turn)));
  }
  return track;
}
