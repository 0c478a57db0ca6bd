import { slap, thump } from './ball.ts';
import { bend, mix, peakOf, type Random, type Signal, silence, vary } from './signal.ts';

/** Steps in a second; whole, so that the loop closes. */
const RUNNERS = [4, 3, 4, 3, 5, 4, 3, 4];

/** Studs of several runners on turf: a second that can follow itself without a seam. */
export function cleats(random: Random): Signal {
  const loop = silence(1);
  const step = (at: number, loudness: number, weight: number) => {
    const sound = silence(0.16);
    mix(sound, thump(150 * weight, 85 * weight, 0.05), 0, 0.22);
    mix(sound, slap(random, vary(random, 900, 0.3) * weight, 0.03), 0, 0.9);
    // The studs leave the turf.
    for (let i = 0; i < 6; i++) {
      const rub = slap(random, vary(random, 3400, 0.35), 0.02 + 0.015 * random(), 1.2);
      mix(sound, rub, 0.004 + 0.06 * random(), 0.5 * random());
    }
    // What rings on past the end is heard at the beginning.
    for (const round of [0, -1]) mix(loop, sound, at + round, loudness);
  };
  for (const [i, steps] of RUNNERS.entries()) {
    // Apart from each other, so that no gap is heard.
    const start = ((i * 0.746) % 1) / steps;
    const weight = vary(random, 1, 0.2);
    const distance = 1 - 0.09 * i;
    for (let k = 0; k < steps; k++) {
      step(start + k / steps, vary(random, distance, 0.25), k % 2 ? weight : 1.06 * weight);
    }
  }
  // Each step alone is short: together they must carry over a crowd.
  return bend(loop, 2.5 / peakOf([loop]));
}
