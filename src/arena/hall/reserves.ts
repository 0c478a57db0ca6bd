import { Color, type Mesh, type Object3D, PropertyBinding } from 'three';
import type { KitSet } from '#clubs';
import type { Pair } from '#engine';
import { CROWD_MESH, RESERVES_WEAR } from '../assetContract.ts';

/** Share of white in every cloth: black would be lost in the benches' shade. */
const SHEEN = 0.03;
const WHITE = new Color(0xffffff);

/** Dresses the hall's benches: the left one is the first club's. */
export function dressReserves(model: Object3D, kits: Pair<KitSet>): void {
  const crowd = model.getObjectByName(PropertyBinding.sanitizeNodeName(CROWD_MESH)) as Mesh;
  const { color: colours } = crowd.geometry.attributes;
  const cloths = RESERVES_WEAR.map(([side, piece]) =>
    new Color(kits[side][piece]).lerp(WHITE, SHEEN),
  );
  for (let i = 0; i < colours!.count; i++) {
    const cloth = cloths[Math.round(255 * colours!.getW(i))];
    if (!cloth) continue;
    const light = [colours!.getX(i), colours!.getY(i), colours!.getZ(i)] as const;
    colours!.setXYZ(i, light[0] * cloth.r, light[1] * cloth.g, light[2] * cloth.b);
  }
}
