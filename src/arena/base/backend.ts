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
    const options = { canvas, antialias: true, powerPreference: 'high-performance' } as const;
    const renderer = new WebGLRenderer(options);
    // Whoever asks whether a shader has faults waits for the graphics processor, once for each.
    renderer.debug.checkShaderErrors = import.meta.env.DEV;
    return renderer;
  } catch (cause) {
    throw new Error('O 3D (WebGL) não está disponível neste aparelho.', { cause });
  }
}
