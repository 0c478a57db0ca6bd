import { NimbraRenderer } from '#arena';

/** From close by, for feet and tackles, or as on television. */
export type Framing = 'close' | 'wide';

/** The match's own renderer with the camera that the page's reader chose. */
export class SceneRenderer extends NimbraRenderer {
  private framing: Framing = 'close';

  /** Rejects when the modelled hall is not to be had: here it is what one comes for. */
  async open(): Promise<void> {
    await this.ready;
    await this.loadBlender();
    this.setArena('blender');
  }

  frame(framing: Framing): void {
    this.framing = framing;
    this.initial = true;
  }

  protected override updateCamera(...frame: Parameters<NimbraRenderer['updateCamera']>): void {
    this.mode = this.framing === 'wide' ? 'tv' : 'action';
    super.updateCamera(...frame);
  }
}
