import { type FaceConfig, faceToSvgString, svgs } from 'facesjs';
import sharp from 'sharp';
import { PORTRAIT_FRAME } from '#clubs';
import { between, drawsFor, oneOf, whole } from './draws.ts';
import { BROWS, COMPLEXIONS, EYES, GREYING, HEADS, MOUTHS, NOSES, OLDER, YOUNG } from './looks.ts';
import { OUTFITS, type Outfit } from './wardrobe.ts';

export interface Sitter {
  /** Club and name: the same person always looks the same. */
  id: string;
  outfit: Outfit;
  /** Main, second and trim colour of the club. */
  colours: [string, string, string];
}

/** Pixels. */
const SIZE = 256;
const BACKGROUND = '#aebbcd';

// The library finds clothes by name among its own jerseys.
Object.assign(svgs.jersey, OUTFITS);

function faceOf({ id, outfit, colours }: Sitter): FaceConfig {
  const draws = drawsFor(id, 'face');
  const athlete = outfit === 'shirt';
  const looks = athlete ? YOUNG : OLDER;
  const { skin, hair } = oneOf(draws, COMPLEXIONS);
  const flip = () => draws() < 0.5;
  return {
    fatness: between(draws, athlete ? 0.1 : 0.4, athlete ? 0.7 : 1),
    teamColors: colours,
    body: { id: 'body', color: skin, size: 1 },
    jersey: { id: outfit },
    head: { id: oneOf(draws, HEADS), shave: 'rgba(0,0,0,0)' },
    ear: { id: oneOf(draws, ['ear1', 'ear2', 'ear3']), size: between(draws, 0.7, 1.2) },
    hair: {
      id: oneOf(draws, looks.hair),
      color: oneOf(draws, athlete ? hair : GREYING),
      flip: flip(),
    },
    hairBg: { id: 'none' },
    eye: { id: oneOf(draws, EYES), angle: whole(draws, -4, 8) },
    eyebrow: { id: oneOf(draws, BROWS), angle: whole(draws, -6, 10) },
    nose: { id: oneOf(draws, NOSES), size: between(draws, 0.6, 1.1), flip: flip() },
    mouth: { id: oneOf(draws, MOUTHS), flip: flip() },
    facialHair: { id: oneOf(draws, looks.beard) },
    eyeLine: { id: athlete ? 'none' : oneOf(draws, ['line2', 'line3', 'line4']) },
    smileLine: { id: athlete ? 'none' : 'line1', size: 1 },
    miscLine: { id: oneOf(draws, looks.lines) },
    glasses: { id: oneOf(draws, looks.glasses) },
    accessories: { id: oneOf(draws, looks.accessories) },
  };
}

/** A square portrait as a webp file. */
export function paintPortrait(sitter: Sitter): Promise<Buffer> {
  const svg = faceToSvgString(faceOf(sitter))
    .replace('viewBox="0 0 400 600"', `viewBox="${PORTRAIT_FRAME}"`)
    .replace('width="100%"', `width="${SIZE}"`)
    .replace('height="100%"', `height="${SIZE}"`);
  return sharp(Buffer.from(svg))
    .flatten({ background: BACKGROUND })
    .webp({ quality: 82, effort: 6 })
    .toBuffer();
}
