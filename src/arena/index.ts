export { RENDER_BACKEND } from './base/backend.ts';
export { type CameraMode, MODE_LABEL } from './base/baseCamera.ts';
export type { Drawn } from './base/drawnView.ts';
export { Velbo3D } from './base/velbo3d.ts';
export { VelboDebug } from './debug/velboDebug.ts';
export { NimbraRenderer } from './hall/nimbraRenderer.ts';
export { loadShippedHall } from './hall/shippedHall.ts';
