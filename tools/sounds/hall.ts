import FFT from 'fft.js';
import {
  decay,
  filter,
  mix,
  noise,
  RATE,
  type Random,
  type Signal,
  type Stereo,
} from './signal.ts';

/** Seconds until the first wall answers. */
const LEAD = 0.012;

/** One ear's answer to a clap: dense, and darker the longer it lasts. */
function echoes(random: Random, seconds: number): Signal {
  const dark = filter(noise(random, seconds), 'low', 2200);
  const bright = filter(noise(random, seconds), 'high', 2200);
  const answer = dark.map((value, i) => {
    const t = i / RATE;
    return value * decay(t, seconds) + 0.5 * bright[i]! * decay(t, 0.4 * seconds);
  });
  filter(answer, 'high', 120);
  const late = new Float32Array(answer.length + Math.round(LEAD * RATE));
  mix(late, answer, LEAD);
  const energy = Math.sqrt(late.reduce((sum, value) => sum + value * value, 0));
  return late.map((value) => value / energy);
}

/** What the arena answers to a sound, about as loud; it falls by 60 dB in `seconds`. */
export function hall(sound: Signal, random: Random, seconds: number): Stereo {
  const left = echoes(random, seconds);
  const right = echoes(random, seconds);
  const length = sound.length + left.length;
  const fft = new FFT(2 ** Math.ceil(Math.log2(length)));
  const spectrum = (real: Signal, imaginary?: Signal): Float64Array => {
    const input = new Float64Array(2 * fft.size);
    for (let i = 0; i < real.length; i++) {
      input[2 * i] = real[i]!;
      if (imaginary) input[2 * i + 1] = imaginary[i]!;
    }
    const output = new Float64Array(2 * fft.size);
    fft.transform(output, input);
    return output;
  };
  // Both ears in one go: the left one is the real part, the right one the imaginary.
  const a = spectrum(sound);
  const b = spectrum(left, right);
  for (let i = 0; i < a.length; i += 2) {
    const real = a[i]! * b[i]! - a[i + 1]! * b[i + 1]!;
    a[i + 1] = a[i]! * b[i + 1]! + a[i + 1]! * b[i]!;
    a[i] = real;
  }
  fft.inverseTransform(b, a);
  const ear = (offset: number) => new Float32Array(length).map((_, i) => b[2 * i + offset]!);
  return [ear(0), ear(1)];
}

/** Adds the arena's answer to a sound that was made in it. */
export function inHall(sound: Signal, random: Random, loudness: number, seconds: number): Signal {
  const [answer] = hall(sound, random, seconds);
  mix(sound, answer, 0, loudness);
  return sound;
}
