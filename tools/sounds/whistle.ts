import { inHall } from './hall.ts';
import { draw, filter, mix, noise, RATE, type Random, ramp, type Signal, shape } from './signal.ts';

interface Blast {
  /** Hz. */
  pitch: number;
  /** Rounds of the pea in a second. */
  trill: number;
  /** Seconds until the breath ends, and of the whole sound. */
  breath: number;
  seconds: number;
}

/** A whistle with a pea in it, which shuts the window a little on each of its rounds. */
export function whistle(random: Random, { pitch, trill, breath, seconds }: Blast): Signal {
  let round = 0;
  let speed = trill;
  let phase = 0;
  const breathing = (t: number) =>
    ramp(t, 0, 0.012) * ramp(t, breath, breath - 0.05) * (1 - 0.1 * ramp(t, 0, breath));
  const step = 1 / RATE;
  const tone = draw(seconds, (t) => {
    round += speed * step;
    if (round >= 1) {
      round -= 1;
      speed = trill * (0.9 + 0.2 * random());
    }
    const open = 0.5 + 0.5 * Math.cos(2 * Math.PI * round);
    const settled = 1 - 0.06 * Math.exp(-t / 0.02) - 0.03 * ramp(t, breath - 0.06, breath);
    phase += 2 * Math.PI * pitch * settled * (0.975 + 0.04 * open) * step;
    const window = 0.22 + 0.78 * open ** 0.8;
    const wave = Math.sin(phase) + 0.16 * Math.sin(2 * phase + 0.4) + 0.07 * Math.sin(3 * phase);
    return wave * window * breathing(t);
  });
  const air = filter(noise(random, seconds), 'band', pitch, 1.4);
  mix(tone, shape(air, breathing), 0, 0.3);
  return inHall(tone, random, 0.16, 0.8);
}
