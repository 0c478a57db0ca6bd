import FFT from 'fft.js';
import { decay, filter, mix, noise, type Random, RATE, type Signal, type Stereo } from './signal.ts';

interface Hall {
  /** Until the hall has fallen silent by 60 dB. */
  seconds: number;
  /** Before the first wall answers. */
  lead?: number;
}

/** One ear's answer to a clap: dense, and darker the longer it lasts. */
function echoes(random: Random, { seconds, lead = 0.012 }: Hall): Signal {
  const dark = filter(noise(random, seconds), 'low', 2200);
  const bright = filter(noise(random, seconds), 'high', 2200);
  const answer = dark.map((value, i) => {
    const t = i / RATE;
    return value * decay(t, seconds) + 0.5 * bright[i]! * decay(t, 0.4 * seconds);
  });
  filter(answer, 'high', 120);
  const late = new Float32Array(answer.length + Math.round(lead * RATE));
  mix(late, answer, lead);
  const energy = Math.sqrt(late.reduce((sum, value) => sum + value * value, 0));
  return late.map((value) => value / energy);
}

/** What the arena answers to a sound, as loud as the sound and longer by the echo. */
export function hall(sound: Signal, random: Random, room: Hall): Stereo {
  const left = echoes(random, room);
  const right = echoes(random, room);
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
