import { NimbraRenderer, readAssetStatus } from '#arena';
import type { MatchView } from '#engine';

/** The modelled hall, seen from close by. Rejects without it: its athletes are what one comes for. */
export async function openArena(
  canvas: HTMLCanvasElement,
  { teams, players }: MatchView,
  Renderer = NimbraRenderer,
): Promise<NimbraRenderer> {
  const renderer = new Renderer(canvas, { teams, players, mode: 'detail', lightweight: true });
  addEventListener('pagehide', () => renderer.dispose());
  const { url, fixturesUrl, lightmaps } = await readAssetStatus();
  if (await renderer.loadBlender(url, () => {}, fixturesUrl, lightmaps)) {
    renderer.setArena('blender');
  }
  return renderer;
}
