import { type NimbraRenderer, readAssetStatus } from '#arena';

/** Rejects when the modelled hall is not to be had: its athletes are what one comes for. */
export async function openHall(renderer: NimbraRenderer): Promise<void> {
  const { url, fixturesUrl, lightmaps } = await readAssetStatus();
  if (await renderer.loadBlender(url, () => {}, fixturesUrl, lightmaps)) {
    renderer.setArena('blender');
  }
}
