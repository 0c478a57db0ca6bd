import { slap, thump } from './ball.ts';
import { shout, speak, type Vowel } from './people.ts';
import {
  decay,
  draw,
  filter,
  mix,
  noise,
  RATE,
  type Random,
  ramp,
  type Signal,
  shape,
  silence,
  vary,
} from './signal.ts';

const STEPS: Readonly<Record<string, number>> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** The frequency of a note such as "C#4" or "Bb3". */
export function hertz(note: string): number {
  const [letter = '', ...rest] = note;
  const octave = Number(rest.at(-1));
  const bend = rest.includes('#') ? 1 : rest.includes('b') ? -1 : 0;
  return 440 * 2 ** (octave - 4 + (STEPS[letter]! + bend - 9) / 12);
}

interface Note {
  pitch: number;
  /** Beats since the line began, and beats it lasts. */
  at: number;
  beats: number;
}

/** Reads a line such as "D4 1.5  - .5": notes or rests, and the beats they last. */
export function tune(line: string): Note[] {
  const notes: Note[] = [];
  let at = 0;
  for (const [, name = '', length] of line.matchAll(/(\S+) ([\d.]+)/g)) {
    const beats = Number(length);
    if (name !== '-') notes.push({ pitch: hertz(name), at, beats });
    at += beats;
  }
  return notes;
}

/** Several players on one note: saws a little apart, which open as they get loud. */
export function brass(random: Random, pitch: number, seconds: number, bright = 1): Signal {
  const length = seconds + 0.12;
  const players = [0.9965, 1, 1.0035].map((apart) => ({ apart, phase: random() }));
  const loudness = (t: number) =>
    ramp(t, 0, 0.03) * (0.72 + 0.28 * decay(t, 0.5)) * ramp(t, length, seconds - 0.03);
  const sound = draw(length, (t) => {
    const lip = 1 - 0.02 * Math.exp(-t / 0.018);
    const vibrato = 1 + 0.004 * ramp(t, 0.25, 0.6) * Math.sin(2 * Math.PI * 5.2 * t);
    let value = 0;
    for (const player of players) {
      player.phase += (pitch * player.apart * lip * vibrato) / RATE;
      value += 2 * (player.phase % 1) - 1;
    }
    return (value / 3) * loudness(t);
  });
  const opening = (t: number) => 260 + pitch * (1.5 + 5 * bright * loudness(t));
  return filter(filter(sound, 'low', opening, 0.9), 'low', (t) => 1.6 * opening(t));
}

/** A plucked string: what comes round it is softened each time. */
export function string(random: Random, pitch: number, seconds: number, soft = 0.5): Signal {
  const period = RATE / pitch + soft;
  const round = silence((Math.ceil(period) + 2) / RATE).map(() => random() * 2 - 1);
  let at = 0;
  const length = round.length;
  const whole = Math.floor(period);
  const part = period - whole;
  return draw(seconds, (t) => {
    const read = (back: number) => round[(at - back + 2 * length) % length]!;
    const one = read(whole) * (1 - part) + read(whole + 1) * part;
    const two = read(whole - 1) * (1 - part) + read(whole) * part;
    const value = 0.9985 * (one * (1 - soft) + two * soft);
    round[at] = value;
    at = (at + 1) % length;
    return value * ramp(t, seconds, seconds - 0.05);
  });
}

/** A bell of the kind that strikes the hour. */
export function bell(pitch: number, seconds: number): Signal {
  const tones = [
    [0.5, 0.5, 1],
    [1, 1, 0.8],
    [1.19, 0.7, 0.6],
    [1.5, 0.35, 0.45],
    [2, 0.8, 0.5],
    [2.67, 0.3, 0.25],
    [3.01, 0.3, 0.2],
    [4.1, 0.2, 0.12],
  ] as const;
  return draw(seconds, (t) => {
    let value = 0;
    for (const [overtone, loudness, lasting] of tones)
      value +=
        loudness * decay(t, 1.6 * seconds * lasting) * Math.sin(2 * Math.PI * pitch * overtone * t);
    return 0.3 * value * ramp(t, 0, 0.001) * ramp(t, seconds, seconds - 0.4);
  });
}

/** Somebody who whistles a tune through his lips, sliding into each note. */
export function lips(random: Random, pitch: number, seconds: number, from = 0.94 * pitch): Signal {
  const length = seconds + 0.05;
  const loudness = (t: number) => ramp(t, 0, 0.05) * ramp(t, length, seconds - 0.06);
  let phase = 0;
  const tone = draw(length, (t) => {
    const slide = pitch + (from - pitch) * Math.exp(-t / 0.035);
    phase += (slide * (1 + 0.012 * ramp(t, 0.2, 0.6) * Math.sin(2 * Math.PI * 5.6 * t))) / RATE;
    return loudness(t) * (Math.sin(2 * Math.PI * phase) + 0.05 * Math.sin(4 * Math.PI * phase));
  });
  const air = filter(noise(random, length), 'band', pitch, 6);
  mix(tone, shape(air, loudness), 0, 0.16);
  return tone;
}

/** Men who sing one note together. */
export function choir(
  random: Random,
  pitch: number,
  seconds: number,
  vowel: Vowel,
  size = 8,
): Signal {
  const cords = silence(seconds + 0.3);
  for (let i = 0; i < size; i++) {
    const voice = pitch * 2 ** ((0.3 * (random() - 0.5)) / 12);
    const speed = 4.8 + 1.2 * random();
    const late = 0.05 * random();
    shout(cords, random, {
      at: late,
      seconds: seconds + 0.2,
      pitch: (t) =>
        voice * (1 - 0.05 * Math.exp(-t / 0.04) + 0.007 * Math.sin(2 * Math.PI * speed * t)),
      loudness: 1 / size,
      attack: 0.06,
      release: 0.2,
      rough: 0.15,
    });
  }
  return speak(cords, random, { mouth: vary(random, 1.02, 0.03) }, vowel);
}

/** The great drum that carries a samba; it also does for an orchestra's. */
export function surdo(random: Random, pitch = 62, seconds = 0.7): Signal {
  const sound = silence(1.5 * seconds);
  mix(sound, thump(1.9 * pitch, pitch, seconds));
  mix(sound, thump(3.4 * pitch, 2.6 * pitch, 0.4 * seconds), 0, 0.4);
  mix(sound, slap(random, 900, 0.03), 0, 0.9);
  return sound;
}

/** A snare: wires that rattle under a tight skin. */
export function caixa(random: Random, seconds = 0.14): Signal {
  const sound = silence(seconds + 0.05);
  mix(sound, thump(330, 205, 0.09), 0, 0.5);
  mix(sound, slap(random, 2600, seconds, 0.5), 0, 1.4);
  mix(sound, slap(random, 6200, 0.7 * seconds, 0.7), 0, 0.9);
  return sound;
}

/** The smallest drum, struck with a whip of a stick. */
export function tamborim(random: Random): Signal {
  const sound = silence(0.12);
  mix(sound, thump(900, 690, 0.07), 0, 0.6);
  mix(sound, slap(random, 3400, 0.03), 0, 1.4);
  return sound;
}

/** Two cones of iron; a wooden stick. */
export function agogo(pitch: number): Signal {
  return draw(0.35, (t) => {
    const ring = Math.sin(2 * Math.PI * pitch * t) + 0.6 * Math.sin(2 * Math.PI * 2.71 * pitch * t);
    return 0.5 * ring * decay(t, 0.32) * ramp(t, 0, 0.001);
  });
}

export function cymbal(random: Random, seconds: number): Signal {
  const crash = shape(noise(random, seconds), (t) => decay(t, seconds) * ramp(t, 0, 0.003));
  return filter(filter(crash, 'high', 3200), 'low', (t) => 15_000 - 8000 * ramp(t, 0, seconds));
}
