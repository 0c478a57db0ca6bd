import { loadShippedHall, type NimbraRenderer } from '#arena';
import { redraw } from './frameClock.ts';
import type { MatchScreen } from './matchScreen.ts';

/** A share from 0 to 1, and what is being done. */
export type Progress = (share: number, text?: string) => void;

/** The hall's files have come to this page once and are kept. */
let atHand = false;

/**
 * Has the modelled hall loaded. Only one whose files are at hand is waited for: until the others come,
 * the plain arena is played in.
 */
export async function openHall(renderer: NimbraRenderer, progress: Progress): Promise<void> {
  const loading = load(renderer, atHand ? progress : () => {});
  if (atHand) await loading;
}

async function load(renderer: NimbraRenderer, progress: Progress): Promise<void> {
  const report = (share: number) => progress(0.15 + 0.85 * share, 'Carregando a arena');
  const advance = ({ lengthComputable, loaded, total }: ProgressEvent) => {
    if (lengthComputable) report(loaded / total);
  };
  try {
    report(0);
    if (await loadShippedHall(renderer, advance)) atHand = true;
  } catch (error) {
    console.warn('O ginásio não abriu; o jogo segue na arena simples.', error);
  }
}

/** Goes over to the hall once it stands and nobody plays in the plain arena before his eyes. */
export function moveIntoHall(s: MatchScreen, covered = false): void {
  const renderer = s.arena?.renderer;
  if (!renderer?.blenderReady || renderer.arena === 'blender' || (s.match && !covered)) return;
  renderer.setArena('blender');
  document.body.dataset.ready = 'blender';
  redraw(s);
}
