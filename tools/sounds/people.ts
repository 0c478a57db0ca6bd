import { filter, mix, noise, RATE, type Random, type Signal, silence, vary } from './signal.ts';

/** The resonances of a grown man's open mouth, Hz; shouting has opened it further. */
const VOWELS = {
  a: [860, 1280, 2500, 3500, 4700],
  o: [560, 900, 2450, 3300, 4600],
  u: [360, 720, 2300, 3200, 4500],
  e: [520, 1750, 2500, 3500, 4700],
} as const;
export type Vowel = keyof typeof VOWELS;
/** How wide the resonances are, Hz, and how loud; neighbours swing against each other. */
const WIDTHS = [130, 160, 260, 380, 700];
const HEIGHTS = [1, -0.9, 0.8, -0.7, 0.6];

export interface Person {
  /** Hz that the voice shouts at. */
  pitch: number;
  /** 1 is a voice as loud as the others; who sits further away is quieter. */
  loudness: number;
}

/** People who sit together. Their mouths are alike, so that one set of filters forms their vowels. */
interface Block {
  people: Person[];
  /** Resonances over a grown man's. */
  mouth: number;
  /** −1 is left, 1 right. */
  side: number;
}

/** Spreads values evenly, however many there are. */
const GOLDEN = 0.618;

/** A stand of blocks from left to right, with deep and high voices in each. */
export function stand(random: Random, blocks: number, size: number): Block[] {
  return Array.from({ length: blocks }, (_, i) => {
    const high = random() < 0.4;
    // Neighbours tune to each other; the blocks lie apart, or the stand would hum one note.
    const pitch = (high ? 400 : 240) * 2 ** (((i * GOLDEN) % 1) - 0.5);
    return {
      mouth: vary(random, high ? 1.2 : 1.02, 0.07),
      side: blocks > 1 ? (2 * ((i * 7) % blocks)) / (blocks - 1) - 1 : 0,
      people: Array.from({ length: size }, () => ({
        pitch: pitch * 2 ** (0.4 * (random() - 0.5)),
        // A few sit near, most far away.
        loudness: 0.08 / (0.08 + random()),
      })),
    };
  });
}

/** One breath of a voice. */
interface Shout {
  at: number;
  seconds: number;
  /** Hz after so many seconds. */
  pitch: (t: number) => number;
  loudness: number;
  /** Seconds to get loud and to fall silent. */
  attack: number;
  release: number;
  /** 0 is a singer, 1 hoarse. */
  rough?: number;
}

/** Samples between two looks at a shout's pitch and loudness. */
const STEP = 64;

/** What vocal cords do, before the mouth forms it: a saw, no period of which is quite like the last. */
export function shout(into: Signal, random: Random, voice: Shout): void {
  const { at, seconds, pitch, loudness, attack, release, rough = 0.5 } = voice;
  const start = Math.round(at * RATE);
  const end = Math.min(into.length, start + Math.round(seconds * RATE));
  let phase = random();
  let step = 0;
  let strain = 1;
  let hoarse = 1;
  let level = 0;
  let slope = 0;
  for (let i = start; i < end; i++) {
    if ((i - start) % STEP === 0) {
      const t = (i - start) / RATE;
      step = pitch(t) / RATE;
      const rise = Math.min(1, t / attack, Math.max(0, seconds - t - STEP / RATE) / release);
      slope = (loudness * rise * rise * (3 - 2 * rise) - level) / STEP;
    }
    level += slope;
    const advance = step * strain;
    phase += advance;
    if (phase >= 1) {
      phase -= 1;
      strain = 1 + 0.03 * rough * (random() - 0.5);
      hoarse = 1 + 0.7 * rough * (random() - 0.5);
    }
    // The corners of the saw are rounded over a sample, or it would ring.
    let saw = 2 * phase - 1;
    if (phase < advance) saw += (1 - phase / advance) ** 2;
    else if (phase > 1 - advance) saw -= (1 - (1 - phase) / advance) ** 2;
    if (i >= 0) into[i]! += saw * level * hoarse;
  }
}

/** Lets the mouths of a block form what its cords gave; `breath` is the air that is heard with it. */
export function speak(
  cords: Signal,
  random: Random,
  { mouth }: Pick<Block, 'mouth'>,
  vowel: Vowel | ((t: number) => readonly number[]),
  breath = 0.05,
): Signal {
  const air = noise(random, cords.length / RATE);
  let level = 0;
  const sound = cords.map((value, i) => {
    level += (Math.abs(value) - level) * 0.002;
    return value + breath * 6 * level * air[i]!;
  });
  const mouthAt = typeof vowel === 'string' ? () => VOWELS[vowel] : vowel;
  const formed = silence(cords.length / RATE);
  for (const [i, width] of WIDTHS.entries()) {
    const hertz = (t: number) => mouth * mouthAt(t)[i]!;
    const sharpness = hertz(0) / width;
    // The lowest one lets what lies below it through: that is where the pitch is heard.
    const pass = i === 0 ? 'low' : 'band';
    const height = HEIGHTS[i]! / (i === 0 ? sharpness : 1);
    mix(formed, filter(sound.slice(), pass, hertz, sharpness), 0, height);
  }
  return formed;
}

/** Goes from one vowel's resonances to another's. */
export const between = (from: Vowel, to: Vowel, share: number): number[] =>
  VOWELS[from].map((hertz, i) => hertz + (VOWELS[to][i]! - hertz) * share);
