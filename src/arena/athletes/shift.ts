import { Vector3 } from 'three';
import { SIDES, type Side } from '../assetContract.ts';
import type { AthleteActor, Offset } from './actor.ts';
import { FEET, solveLeg } from './limb.ts';

export const newOffset = (): Offset => ({ x: 0, y: 0, z: 0 });

export const isOut = ({ x, y, z }: Offset): boolean => x !== 0 || y !== 0 || z !== 0;

const way = new Vector3();

/** Moves an offset towards where it shall be, by `most` metres. */
export function follow(offset: Offset, to: Offset, most: number): void {
  way.set(to.x - offset.x, to.y - offset.y, to.z - offset.z).clampLength(0, most);
  offset.x += way.x;
  offset.y += way.y;
  offset.z += way.z;
}

const ankles: Readonly<Record<Side, Vector3>> = { L: new Vector3(), R: new Vector3() };

/** Moves the body in its place; one who stands keeps his feet where they are, and bends his knees. */
export function shiftBody(actor: AthleteActor, offset: Offset, stands: boolean): void {
  if (!isOut(offset)) return;
  const { model, nodes, yaw } = actor;
  if (stands) {
    for (const side of SIDES) nodes.get(FEET[side])?.getWorldPosition(ankles[side]);
  }
  const sin = Math.sin(yaw);
  const cos = Math.cos(yaw);
  model.position.x += offset.x * cos - offset.z * sin;
  model.position.y += offset.y;
  model.position.z += offset.x * sin + offset.z * cos;
  if (stands) for (const side of SIDES) solveLeg(actor, side, ankles[side]);
}
