import { inHall } from './hall.ts';
import {
  bend,
  decay,
  draw,
  filter,
  mix,
  noise,
  peakOf,
  type Random,
  ramp,
  type Signal,
  shape,
  silence,
  vary,
} from './signal.ts';

/** A skin that was struck: its pitch falls from the first to the second, in Hz, as it comes to rest. */
export function thump(from: number, to: number, seconds: number): Signal {
  let phase = 0;
  let last = 0;
  return draw(1.5 * seconds, (t) => {
    phase += 2 * Math.PI * (to + (from - to) * Math.exp(-t / (0.12 * seconds))) * (t - last);
    last = t;
    return Math.sin(phase) * decay(t, seconds) * ramp(t, 0, 0.0015);
  });
}

/** What two surfaces do when they meet: a moment of noise around a frequency. */
export function slap(random: Random, frequency: number, seconds: number, q = 0.8): Signal {
  const burst = shape(noise(random, seconds), (t) => decay(t, seconds) * ramp(t, 0, 0.0004));
  return filter(burst, 'band', frequency, q);
}

interface Strike {
  seconds: number;
  /** The skin's tones: pitch at first and at last, seconds, loudness. */
  skin: readonly (readonly [from: number, to: number, seconds: number, loudness: number])[];
  /** What the boot adds: frequency, seconds, loudness. */
  boot: readonly (readonly [frequency: number, seconds: number, loudness: number])[];
  echo: number;
}

/** The inside of a boot against leather: short and dull. */
export const PASS: Strike = {
  seconds: 0.42,
  skin: [
    [300, 165, 0.1, 0.7],
    [640, 430, 0.06, 0.5],
  ],
  boot: [
    [800, 0.04, 3.2],
    [2200, 0.014, 1.8],
  ],
  echo: 0.3,
};

/** The instep with full force: the deep thump is the ball's, the sharp slap the boot's. */
export const KICK: Strike = {
  seconds: 1,
  skin: [
    [230, 74, 0.26, 0.9],
    [560, 230, 0.1, 0.7],
  ],
  boot: [
    [700, 0.06, 2.4],
    [1300, 0.055, 4.5],
    [3300, 0.03, 4.4],
  ],
  echo: 0.7,
};

/** A ball that is struck high out of the hands: hollow and round. */
export const PUNT: Strike = {
  seconds: 1.1,
  skin: [
    [170, 94, 0.34, 0.9],
    [350, 262, 0.22, 0.6],
    [640, 540, 0.14, 0.45],
  ],
  boot: [
    [600, 0.07, 3.4],
    [1600, 0.025, 1.5],
  ],
  echo: 0.7,
};

export function strike(random: Random, { seconds, skin, boot, echo }: Strike): Signal {
  const sound = silence(seconds);
  for (const [from, to, length, loudness] of skin) mix(sound, thump(from, to, length), 0, loudness);
  for (const [hertz, length, loudness] of boot)
    mix(sound, slap(random, hertz, length), 0, loudness);
  return inHall(bend(sound, 2 / peakOf([sound])), random, 0.12, echo);
}

/** A ball that is let fall and bounces until it has no height left. */
export function bounces(random: Random): Signal {
  const sound = silence(2);
  let at = 0;
  let flight = 0.56;
  for (let loudness = 1; flight > 0.2; loudness *= 0.62, flight *= 0.72) {
    mix(sound, thump(190 + 40 * loudness, 118, 0.16), at, loudness);
    mix(sound, thump(vary(random, 610, 0.02), 570, 0.15), at, 0.45 * loudness);
    mix(sound, slap(random, 500 + 900 * loudness, 0.035), at, 2.6 * loudness);
    at += flight;
  }
  return inHall(sound, random, 0.16, 0.5);
}

/** Cord that catches the ball, gives way and swings back: hundreds of small rubs. */
export function net(random: Random): Signal {
  const sound = silence(1.3);
  mix(sound, thump(150, 90, 0.16), 0, 0.28);
  mix(sound, slap(random, 520, 0.13), 0, 1.3);
  const rub = (t: number): number => decay(t, 1.5) + 0.4 * Math.exp(-(((t - 0.36) / 0.1) ** 2));
  for (let i = 0; i < 900; i++) {
    const at = 1.15 * random() ** 1.5;
    const loudness = 0.6 * rub(at) * random() ** 2;
    mix(sound, slap(random, 1400 + 4200 * random(), 0.008 + 0.02 * random(), 1.6), at, loudness);
  }
  const brush = shape(noise(random, 1.25), (t) => ramp(t, 0, 0.012) * rub(t));
  mix(
    sound,
    filter(brush, 'band', (t) => 3000 - 1300 * t, 0.6),
    0,
    0.28,
  );
  shape(sound, (t) => ramp(t, 1.3, 1.05));
  return inHall(sound, random, 0.1, 0.4);
}
