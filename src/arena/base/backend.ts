import { REVISION, WebGLRenderer } from 'three';

declare module '#common' {
  interface Modules {
    RENDER_BACKEND: typeof RENDER_BACKEND;
  }
}

/** What draws the arena: an interface of the graphics processor, and the 3D library's version. */
export const RENDER_BACKEND = Object.freeze({ name: 'webgl', revision: REVISION });

/** Its failure is shown to the player. */
export function openBackend(canvas: HTMLCanvasElement): WebGLRenderer {
  try {
    return new WebGLRenderer({ canvas, antialias: true, powerPreference: 'high-performance' });
  } catch (cause) {
    throw new Error('O 3D (WebGL) não está disponível neste aparelho.', { cause });
  }
}
