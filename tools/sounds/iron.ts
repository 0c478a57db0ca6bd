import { slap, thump } from './ball.ts';
import { inHall } from './hall.ts';
import { decay, draw, mix, type Random, ramp, type Signal, vary } from './signal.ts';

/** How a free tube bends: its overtones over the lowest one. */
const BENDING = [1, 2.756, 5.404, 8.933, 13.34, 18.64, 24.82];
/** How its wall rings, over the same. */
const SHELL = [3.61, 4.37, 6.72, 7.9, 10.6, 11.8, 15.7, 21.3];

/** The ball is soft: it wakes the middle tones most, and hardly the highest. */
const brightness = (hertz: number): number => Math.exp(-((Math.log2(hertz / 1500) / 1.7) ** 2));

interface Post {
  /** Its lowest tone, Hz. */
  lowest: number;
  /** Until the lowest tone has fallen by 60 dB. */
  ring: number;
  seconds: number;
}

/** A ball against the frame of the goal. */
export function post(random: Random, { lowest, ring, seconds }: Post): Signal {
  const tones = [...BENDING, ...SHELL].map((overtone, i) => ({
    // No tube is quite round: each tone is two, which beat against each other.
    pair: [1, 1 + 0.002 + 0.004 * random()].map((side) => lowest * overtone * side),
    loudness: vary(random, i < BENDING.length ? 1 : 0.6, 0.3) * brightness(lowest * overtone),
    seconds: ring / (1 + 0.16 * overtone),
  }));
  const sound = draw(seconds, (t) => {
    let value = 0;
    for (const { pair, loudness, seconds } of tones) {
      const level = loudness * decay(t, seconds);
      for (const hertz of pair) value += level * Math.sin(2 * Math.PI * hertz * t);
    }
    return 0.2 * value * ramp(t, 0, 0.0006) * ramp(t, seconds, seconds - 0.3);
  });
  mix(sound, thump(240, 120, 0.14), 0, 0.7);
  mix(sound, slap(random, 2300, 0.03), 0, 1.6);
  return inHall(sound, random, 0.15, 0.9);
}
