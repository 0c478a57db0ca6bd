import * as v from 'valibot';
import { HALL_FILES } from '../assetContract.ts';
import type { NimbraRenderer } from './nimbraRenderer.ts';
import { readJson } from './readJson.ts';

const assetStatus = v.object({
  /** The hall is there and may be shown. */
  ready: v.boolean(),
  /** Its model, lamps and lightmaps, as seen from the page. */
  url: v.string(),
  fixturesUrl: v.string(),
  lightmaps: v.string(),
});

/** Loads the hall that lies beside the page. False when there is none, or the renderer was given up. */
export async function loadShippedHall(
  renderer: NimbraRenderer,
  onProgress?: (event: ProgressEvent) => void,
): Promise<boolean> {
  const status = await readJson(new URL(HALL_FILES.status, document.baseURI), assetStatus);
  const { ready, url, fixturesUrl, lightmaps } = status;
  return ready && renderer.loadBlender(url, onProgress, fixturesUrl, lightmaps);
}
