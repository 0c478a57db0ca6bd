import { filter, mix, RATE, type Signal } from './signal.ts';

/** The head lifts what is high, by 4 dB, and little is heard of what is very deep. */
function heard(sound: Signal): Signal {
  const lifted = filter(sound.slice(), 'low', 1682);
  mix(lifted, filter(sound.slice(), 'band', 1682), 0, 10 ** (2 / 20));
  mix(lifted, filter(sound.slice(), 'high', 1682), 0, 10 ** (4 / 20));
  return filter(lifted, 'high', 38, 0.5);
}

/** Samples between two measures, and how many such steps a measure takes in. */
const STEP = RATE / 10;
const STEPS = 4;

/** Momentary loudness as ITU-R BS.1770 has it, in LUFS: of 0.4 s each, every 0.1 s. */
export function loudness(ears: readonly Signal[]): number[] {
  const power = new Array<number>(Math.floor(ears[0]!.length / STEP)).fill(0);
  for (const ear of ears.map(heard)) {
    for (const i of power.keys())
      for (const value of ear.subarray(i * STEP, (i + 1) * STEP)) power[i]! += value ** 2 / STEP;
  }
  return power.slice(STEPS - 1).map((_, i) => {
    const mean = power.slice(i, i + STEPS).reduce((sum, value) => sum + value) / STEPS;
    return -0.691 + 10 * Math.log10(mean);
  });
}
