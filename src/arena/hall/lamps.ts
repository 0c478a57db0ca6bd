import {
  Color,
  DoubleSide,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
  PMREMGenerator,
  Scene,
  Vector3,
  type WebGLRenderer,
  type WebGLRenderTarget,
} from 'three';
import * as v from 'valibot';
import { disposeAsset } from '../base/disposeAsset.ts';

const triple = v.tuple([v.number(), v.number(), v.number()]);

/** The hall's lamps: squares that shine one way. Places are the modeller's, with Z up. */
export const lampList = v.object({
  fixtures: v.array(
    v.object({
      id: v.string(),
      blenderLocation: triple,
      target: triple,
      /** Linear. */
      color: triple,
      watts: v.number(),
      sizeMeters: v.number(),
    }),
  ),
});
export type Lamp = v.InferOutput<typeof lampList>['fixtures'][number];

export const placeOf = ([x, y, z]: Lamp['target']): Vector3 => new Vector3(x, z, -y);

const DARK = new Color(0.025, 0.027, 0.032);

/** What shining things in the hall mirror: its lamps in the dark. */
export function reflectionsOf(lamps: readonly Lamp[], renderer: WebGLRenderer): WebGLRenderTarget {
  const scene = new Scene();
  scene.background = DARK;
  for (const { blenderLocation, target, color, watts, sizeMeters } of lamps) {
    const material = new MeshBasicMaterial({ side: DoubleSide });
    material.color.setRGB(...color).multiplyScalar(Math.min(3, watts / 300));
    const lamp = new Mesh(new PlaneGeometry(sizeMeters, sizeMeters), material);
    lamp.position.copy(placeOf(blenderLocation));
    lamp.lookAt(placeOf(target));
    scene.add(lamp);
  }
  const generator = new PMREMGenerator(renderer);
  const reflections = generator.fromScene(scene, 0.1, 0.1, 120);
  generator.dispose();
  disposeAsset(scene);
  return reflections;
}
