import {
  DoubleSide,
  Group,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  PlaneGeometry,
} from 'three';
import type { KitSet } from '#clubs';
import type { Pair } from '#engine';
import { buildGoals } from './goal.ts';
import { mergeByMaterial } from './merge.ts';
import type { ArenaScene } from './scene.ts';
import { flat } from './shadows.ts';
import { LAYER } from './space.ts';
import { turfImage } from './turf.ts';

function buildGround(scene: ArenaScene, detail: 1 | 2): void {
  scene.box(scene, [0, -0.4, 0], [100, 0.7, 85], scene.mat('plaza', 0x090f1c));
  scene.box(scene, [0, -0.04, 0], [55, 0.18, 37], scene.mat('apron', 0x0d1719));
  const turf = scene.material(
    'pitch',
    () =>
      new MeshStandardMaterial({
        map: scene.textureOf(turfImage(detail)),
        roughness: 0.98,
        metalness: 0,
      }),
  );
  const pitch = new Mesh(flat(50, 32), turf);
  pitch.position.y = LAYER.PITCH;
  scene.add(pitch);
}

/** The flags of an end carry the colour of the side that defends it first. */
function buildFlags(scene: ArenaScene, kits: readonly KitSet[]): void {
  const flags = new Group();
  for (const [end, { kit }] of kits.entries()) {
    const x = end === 0 ? -25 : 25;
    const cloth = scene.material(
      `flag${end}`,
      () => new MeshBasicMaterial({ color: kit, side: DoubleSide }),
    );
    for (const z of [-16, 16]) {
      scene.pipe(flags, [x, 0, z], [x, 1.25, z], 0.018, scene.mat('flagpole', 0xdce8ed));
      const flag = new Mesh(new PlaneGeometry(0.45, 0.3), cloth);
      flag.position.set(x + 0.23, 1.05, z);
      flags.add(flag);
    }
  }
  scene.add(mergeByMaterial(flags));
}

/** Holds the ball over the centre spot before a drop. */
function buildCage(scene: ArenaScene): Group {
  const metal = scene.mat('cage', 0x51616b);
  const bars = new Group();
  for (const z of [-0.65, 0.65]) {
    for (const x of [-0.65, 0.65]) scene.pipe(bars, [x, 0, z], [x, 0.9, z], 0.035, metal);
    for (const y of [0, 0.9]) scene.pipe(bars, [-0.65, y, z], [0.65, y, z], 0.035, metal);
  }
  scene.pipe(bars, [0, 0.9, 0], [0, 5, 0], 0.012, metal);
  const cage = mergeByMaterial(bars);
  cage.position.y = 5.98;
  scene.add(cage);
  return cage;
}

/** Everything that any arena keeps: ground, pitch, goals and flags. Returns the ball's cage. */
export function buildField(scene: ArenaScene, kits: Pair<KitSet>, detail: 1 | 2): Group {
  buildGround(scene, detail);
  scene.add(mergeByMaterial(buildGoals(scene)));
  buildFlags(scene, kits);
  return buildCage(scene);
}
