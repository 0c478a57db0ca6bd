/** Samples per second of everything made here. */
export const RATE = 44_100;

/** One channel of sound. */
export type Signal = Float32Array<ArrayBuffer>;
export type Stereo = [left: Signal, right: Signal];
/** Draws from [0, 1). */
export type Random = () => number;

const samplesIn = (seconds: number): number => Math.round(seconds * RATE);

export const silence = (seconds: number): Signal => new Float32Array(samplesIn(seconds));

/** A sound from its value at each second since it began. */
export const draw = (seconds: number, valueAt: (t: number) => number): Signal =>
  silence(seconds).map((_, i) => valueAt(i / RATE));

export const noise = (random: Random, seconds: number): Signal =>
  draw(seconds, () => random() * 2 - 1);

/** Lays a sound over another, from a second on; what sticks out is cut off. */
export function mix(into: Signal, sound: Signal, seconds = 0, gain = 1): void {
  const start = samplesIn(seconds);
  const from = Math.max(0, -start);
  const to = Math.min(sound.length, into.length - start);
  for (let i = from; i < to; i++) into[start + i]! += sound[i]! * gain;
}

/** Changes a sound's loudness over its seconds, in place. */
export function shape(sound: Signal, gainAt: (t: number) => number): Signal {
  for (let i = 0; i < sound.length; i++) sound[i]! *= gainAt(i / RATE);
  return sound;
}

/** The straight line from 0 at `from` to 1 at `to`, flat on both sides; falls when `to` is earlier. */
export const ramp = (t: number, from: number, to: number): number =>
  Math.min(1, Math.max(0, (t - from) / (to - from)));

/** What is left after `t` seconds of a sound that falls by 60 dB in `seconds`. */
export const decay = (t: number, seconds: number): number => Math.exp((-6.9 * t) / seconds);

/** A value with a random deviation of at most a share of it. */
export const vary = (random: Random, value: number, share: number): number =>
  value * (1 + (random() * 2 - 1) * share);

/** Samples between two looks at a frequency that moves. */
const GLIDE_STEP = 32;

/** Filters a sound in place: state-variable, 12 dB an octave. */
export function filter(
  sound: Signal,
  pass: 'low' | 'band' | 'high',
  frequency: number | ((t: number) => number),
  q = Math.SQRT1_2,
): Signal {
  const k = 1 / q;
  let a1 = 0;
  let a2 = 0;
  let a3 = 0;
  const tune = (hertz: number) => {
    const g = Math.tan((Math.PI * Math.min(hertz, 0.45 * RATE)) / RATE);
    a1 = 1 / (1 + g * (g + k));
    a2 = g * a1;
    a3 = g * a2;
  };
  if (typeof frequency === 'number') tune(frequency);
  let band = 0;
  let low = 0;
  for (let i = 0; i < sound.length; i++) {
    if (typeof frequency === 'function' && i % GLIDE_STEP === 0) tune(frequency(i / RATE));
    const input = sound[i]!;
    const rest = input - low;
    const middle = a1 * band + a2 * rest;
    const bottom = low + a2 * band + a3 * rest;
    band = 2 * middle - band;
    low = 2 * bottom - low;
    if (pass === 'low') sound[i] = bottom;
    else if (pass === 'band') sound[i] = k * middle;
    else sound[i] = input - k * middle - bottom;
  }
  return sound;
}

export function peakOf(channels: readonly Signal[]): number {
  let peak = 0;
  for (const channel of channels)
    for (const value of channel) peak = Math.max(peak, Math.abs(value));
  return peak;
}

/** Keeps a sound below 1: what would be louder is bent, not cut. */
export const bend = (sound: Signal, drive: number): Signal =>
  sound.map((value) => Math.tanh(drive * value));
