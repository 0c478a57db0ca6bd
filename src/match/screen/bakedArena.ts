import * as v from 'valibot';
import type { ArenaRenderer } from './partners.ts';

/** Tells whether the arena with its baked light is shipped, and where; beside the page. */
const STATUS = 'asset-status.json';
const status = v.object({
  ready: v.boolean(),
  url: v.string(),
  fixturesUrl: v.string(),
  lightmaps: v.string(),
});

/** Changes from the arena that needs no files to the baked one, if renderer and files are there. */
export async function loadBakedArena(
  renderer: ArenaRenderer,
  progress: (share: number, text: string) => void,
): Promise<void> {
  if (!renderer.loadBlender) return;
  const response = await fetch(STATUS);
  if (!response.ok) return;
  const { ready, url, fixturesUrl, lightmaps } = v.parse(status, await response.json());
  if (!ready) return;
  const report = (share: number) => progress(0.15 + 0.85 * share, 'Carregando a arena');
  report(0);
  const loaded = ({ lengthComputable, loaded, total }: ProgressEvent) => {
    if (lengthComputable) report(loaded / total);
  };
  if (await renderer.loadBlender(url, loaded, fixturesUrl, lightmaps))
    renderer.setArena?.('blender');
}
