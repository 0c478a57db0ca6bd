export { NimbraRenderer } from './baked/nimbraRenderer.ts';
export { loadShippedHall } from './baked/shippedHall.ts';
export { RENDER_BACKEND } from './base/backend.ts';
export { type CameraMode, MODE_LABEL } from './base/baseCamera.ts';
export {
  clubColour,
  type KitSet,
  kitSetFor,
  matchKits,
  type UniformDescriptor,
  uniformOf,
} from './base/kits.ts';
export { Velbo3D } from './base/velbo3d.ts';
export { VelboDebug } from './debug/velboDebug.ts';
