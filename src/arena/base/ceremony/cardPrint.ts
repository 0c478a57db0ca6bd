import type { CanvasTexture } from 'three';
import { type CeremonyMoment, drawCardBack, drawCardFace, isRevealed } from '#broadcast';
import type { ArenaScene } from '../scene.ts';

export const CARD_PIXELS = [512, 790] as const;

/** The picture on a card's front: what is secret isn't even printed yet. */
export class CardPrint {
  readonly map: CanvasTexture;
  /** The moment whose card is to be read. */
  private printed: CeremonyMoment['id'] | null = null;

  constructor(scene: ArenaScene) {
    this.map = scene.texture(...CARD_PIXELS, drawCardBack);
  }

  /** Answers whether the front may be read. */
  update(moment: CeremonyMoment<'card'>): boolean {
    const shown = isRevealed(moment);
    const print = shown ? moment.id : null;
    if (print !== this.printed) {
      this.printed = print;
      const surface = (this.map.image as HTMLCanvasElement).getContext('2d')!;
      if (shown) drawCardFace(surface, ...CARD_PIXELS, moment);
      else drawCardBack(surface, ...CARD_PIXELS);
      this.map.needsUpdate = true;
    }
    return shown;
  }
}
