import { wait } from '#common';

/** Families of everything that is painted on a canvas; `heavy` and `narrow` come in one weight each. */
export const FONTS = Object.freeze({
  display: '"Space Grotesk Variable", "Inter Variable", "Segoe UI", sans-serif',
  heavy: 'Anton, Impact, sans-serif',
  narrow: '"Barlow Condensed", "Arial Narrow", Arial, sans-serif',
});

const FACES = [
  '700 54px "Space Grotesk Variable"',
  '700 54px "Inter Variable"',
  '54px Anton',
  '700 54px "Barlow Condensed"',
];

/** Milliseconds after which text is painted in whatever letters there are. */
const PATIENCE = 20_000;

let loading: Promise<unknown> | undefined;

/** Canvases don't wait for a font: whoever paints text waits here first. Never rejects. */
export function loadFonts(): Promise<unknown> {
  loading ??= Promise.race([
    import('./fonts.css')
      .then(() => Promise.all(FACES.map((face) => document.fonts.load(face, 'Ação 0123'))))
      .catch((error) => console.warn('Fontes indisponíveis.', error)),
    wait(PATIENCE),
  ]);
  return loading;
}
