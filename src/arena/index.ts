export { RENDER_BACKEND } from './base/backend.ts';
export { FONTS, loadFonts } from './base/fonts.ts';
export {
  type KitSet,
  type KitVariant,
  kitSetFor,
  matchKits,
  type UniformDescriptor,
  uniformOf,
} from './base/kits.ts';
export { type RendererOptions, Velbo3D } from './base/velbo3d.ts';
