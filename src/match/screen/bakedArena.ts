import * as v from 'valibot';
import type { ArenaRenderer } from './optionalModules.ts';

/** Where the arena with its baked light lies, if it is shipped; beside the page. */
const STATUS = 'asset-status.json';
const status = v.object({
  ready: v.boolean(),
  url: v.string(),
  fixturesUrl: v.string(),
  lightmaps: v.string(),
});

/** None when there is no such file, or another thing in its place. */
async function readStatus(): Promise<v.InferOutput<typeof status> | null> {
  try {
    return v.parse(status, await (await fetch(STATUS)).json());
  } catch {
    return null;
  }
}

/** Changes from the arena that needs no files to the baked one, where renderer and files are there. */
export async function loadBakedArena(
  renderer: ArenaRenderer,
  progress: (share: number, text: string) => void,
): Promise<void> {
  if (!renderer.loadBlender) return;
  const files = await readStatus();
  if (!files?.ready) return;
  const report = (share: number) => progress(0.15 + 0.85 * share, 'Carregando a arena');
  report(0);
  const advance = ({ lengthComputable, loaded, total }: ProgressEvent) => {
    if (lengthComputable) report(loaded / total);
  };
  const { url, fixturesUrl, lightmaps } = files;
  if (await renderer.loadBlender(url, advance, fixturesUrl, lightmaps)) {
    renderer.setArena?.('blender');
  }
}
