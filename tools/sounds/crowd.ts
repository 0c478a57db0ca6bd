import { slap } from './ball.ts';
import { inHall } from './hall.ts';
import { between, type Person, shout, speak, stand } from './people.ts';
import {
  filter,
  mix,
  RATE,
  type Random,
  ramp,
  type Signal,
  shape,
  silence,
  vary,
} from './signal.ts';

/** How a shout's pitch bends: up at its start, down as the breath ends. */
const arch = (hertz: number, seconds: number, bend: number) => (t: number) => {
  const x = t / seconds;
  return hertz * (1 + bend * (Math.sin(Math.PI * Math.min(1, x * 1.25)) - 0.6 * x * x));
};

/** People who shout again and again, each when he has the breath for it. */
export function keepShouting(
  cords: Signal,
  random: Random,
  { pitch, loudness }: Person,
  [from, to]: readonly [number, number],
): void {
  let at = from - 2 * random();
  while (at < to) {
    const seconds = 0.4 + 1.4 * random();
    const hertz = vary(random, pitch, 0.1);
    shout(cords, random, {
      at,
      seconds,
      pitch: arch(hertz, seconds, 0.08 + 0.16 * random()),
      loudness: vary(random, loudness, 0.3),
      attack: 0.05 + 0.15 * random(),
      release: 0.15 + 0.2 * random(),
      rough: 0.2,
    });
    at += seconds + 0.8 * random();
  }
}

/** A full stand that roars evenly: any second of it sounds like any other. */
export function roar(random: Random, seconds: number): Signal {
  const sound = silence(seconds);
  const blocks = stand(random, 14, 9);
  for (const [i, block] of blocks.entries()) {
    const cords = silence(seconds);
    for (const person of block.people) keepShouting(cords, random, person, [0, seconds]);
    // Every mouth between "oh" and "ah", or one of them would stand out.
    const vowel = between('o', 'a', i / blocks.length);
    mix(
      sound,
      speak(cords, random, block, () => vowel),
    );
  }
  return even(filter(inHall(sound, random, 0.25, 1.8), 'high', 160), 0.3);
}

/** Has every moment of a sound, so many seconds long, as loud as any other. */
function even(sound: Signal, seconds: number): Signal {
  const half = Math.round((seconds / 2) * RATE);
  const energy = new Float64Array(sound.length + 1);
  for (const [i, value] of sound.entries()) energy[i + 1] = energy[i]! + value * value;
  return sound.map((value, i) => {
    const from = Math.max(0, i - half);
    const to = Math.min(sound.length, i + half);
    return value / Math.sqrt((energy[to]! - energy[from]!) / (to - from));
  });
}

/** A near miss: everybody sees it within a tenth of a second, and the breath goes out of them. */
export function gasp(random: Random): Signal {
  const seconds = 1.9;
  const sound = silence(seconds);
  for (const block of stand(random, 12, 16)) {
    const cords = silence(seconds);
    for (const { pitch, loudness } of block.people) {
      const length = 0.9 + 0.7 * random();
      const hertz = vary(random, pitch, 0.12);
      const at = 0.12 * random() ** 4;
      shout(cords, random, {
        at,
        seconds: Math.min(length, 1.75 - at),
        pitch: (t) => hertz * (0.62 + 0.55 * Math.exp(-t / 0.42) * ramp(t, -0.12, 0.06)),
        loudness,
        attack: 0.01 + 0.05 * random(),
        release: 0.55 * length,
        rough: 0.45,
      });
    }
    mix(
      sound,
      speak(cords, random, block, (t) => between('o', 'u', ramp(t, 0.05, 0.45)), 0.09),
    );
  }
  filter(filter(inHall(sound, random, 0.5, 1.2), 'high', 150), 'low', 1900);
  return shape(sound, (t) => ramp(t, 1.9, 1.55));
}

/** One begins to clap, then some hundred join, each at his own pace and with his own hands. */
export function applause(random: Random): Signal {
  const seconds = 3;
  const sound = silence(seconds);
  for (let i = 0; i < 130; i++) {
    const pace = 0.2 + 0.12 * random();
    const hands = 900 + 2500 * random() ** 1.4;
    const loudness = i === 0 ? 1 : 0.25 + 0.75 * random() ** 2;
    const until = 2 + random();
    let at = i === 0 ? 0 : 0.1 + 0.6 * random() ** 0.7;
    for (; at < until; at += vary(random, pace, 0.07)) {
      const clap = slap(random, vary(random, hands, 0.08), 0.028 + 0.02 * random(), 1.3);
      mix(sound, clap, at, vary(random, loudness, 0.25) * ramp(at, until + 0.3, until - 0.9));
    }
  }
  for (const block of stand(random, 4, 7)) {
    const cords = silence(seconds);
    for (const person of block.people) keepShouting(cords, random, person, [0.5, 1.6]);
    mix(sound, speak(cords, random, block, 'e'), 0, 0.05);
  }
  return shape(inHall(sound, random, 0.3, 1.1), (t) => ramp(t, 3, 2.4));
}
