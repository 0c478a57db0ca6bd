/*
 * Builds short arena sounds out of pitched tones and bursts of filtered noise, so none of them
 * needs a recording. A call to voice finds the recipe by name, notes it, settles the bus and hands
 * over loudness and options; the recipe then layers its tones and bursts on that bus. Most recipes
 * spread the caller's options first and their own values after, so delay and pan come through
 * while the recipe's pitch and length win. Nothing is kept between calls, so voices may overlap.
 */
import type { Bus, BusName } from '../graph.ts';
import type { Sound } from '../sound.ts';
import { note } from '../trace.ts';
import { busOf } from '../tracks/owned.ts';
import { burst, type Timing, tone, vary } from './synth.ts';

interface VoiceOptions extends Timing {
  /** In place of the voice's own. */
  on?: Bus;
  /** Seconds, for voices of no fixed length. */
  len?: number;
  /**
   * Hz; only beep reads it, since the others set their own pitch.
   */
  freq?: number;
}
interface Voice {
  bus: BusName;
  play(bus: Bus, gain: number, options: VoiceOptions): void;
}

/** Whatever no recording holds. */
const VOICES = {
  touch: {
    bus: 'BALL',
    play(bus, gain, at) {
      // The pitch starts anywhere from about 202 to 228 Hz, 6% around 215, so that repeated
      // touches don't sound like one sample.
      tone(bus, gain, { ...at, freq: [vary(215, 0.06), 120], len: 0.07 });
      burst(bus, 0.5 * gain, { ...at, freq: vary(1900, 0.1), q: 1.2, len: 0.04 });
    },
  },
  control: {
    bus: 'BALL',
    play(bus, gain, at) {
      tone(bus, gain, { ...at, freq: [vary(160, 0.06), 90], len: 0.1 });
      burst(bus, 0.35 * gain, { ...at, type: 'lowpass', freq: 900, len: 0.06 });
    },
  },
  header: {
    bus: 'BALL',
    play(bus, gain, at) {
      tone(bus, gain, { ...at, freq: [vary(290, 0.05), 170], len: 0.08 });
      burst(bus, 0.45 * gain, { ...at, freq: 1500, q: 0.9, len: 0.05 });
    },
  },
  bounce: {
    bus: 'BALL',
    play(bus, gain, at) {
      tone(bus, gain, { ...at, freq: [vary(125, 0.08), 70], len: 0.13 });
      burst(bus, 0.3 * gain, { ...at, type: 'lowpass', freq: 600, len: 0.05 });
    },
  },
  body: {
    bus: 'PLAYER',
    play(bus, gain, at) {
      tone(bus, gain, { ...at, freq: [vary(95, 0.1), 55], len: 0.16 });
      burst(bus, 0.4 * gain, { ...at, type: 'lowpass', freq: 450, len: 0.09 });
    },
  },
  glove: {
    bus: 'GK',
    play(bus, gain, at) {
      burst(bus, gain, { ...at, freq: vary(1300, 0.08), q: 0.8, len: 0.08, attack: 0.001 });
      tone(bus, 0.7 * gain, { ...at, freq: [240, 150], len: 0.06 });
    },
  },
  scrape: {
    bus: 'PLAYER',
    play(bus, gain, { len = 0.32, ...at }) {
      burst(bus, gain, { ...at, freq: 700, sweep: 2600, q: 0.7, len, attack: 0.03 });
    },
  },
  whoosh: {
    bus: 'GK',
    play(bus, gain, at) {
      burst(bus, gain, { ...at, freq: 400, sweep: 1600, q: 0.6, len: 0.22, attack: 0.05 });
    },
  },
  click: {
    bus: 'UI',
    play: (bus, gain) => tone(bus, gain, { wave: 'triangle', freq: [2300, 1800], len: 0.022 }),
  },
  /** A die lands and rattles for `len` seconds, ever faster and more softly. */
  dice: {
    bus: 'MOMENTS',
    play(bus, gain, { len = 0 }) {
      tone(bus, gain, { freq: [150, 60], len: 0.2 });
      const rest = Math.max(0.4, len);
      // The gap shrinks by 14% a step but stays at 0.03 s or more: unbounded, the gaps would add
      // up to about 0.71 s and a longer rattle would never end. With `len` 0 the rest is 0.4 s and
      // the bursts fall at 0.08, 0.18, 0.266 and 0.34 s.
      for (
        let delay = 0.08, gap = 0.1;
        delay < rest;
        delay += gap, gap = Math.max(0.03, gap * 0.86)
      ) {
        const rattle = 0.42 * (1 - delay / rest) + 0.05;
        burst(bus, rattle, { freq: 1400, q: 0.9, len: 0.045, delay });
      }
    },
  },
  throwAir: {
    bus: 'MOMENTS',
    play(bus, gain) {
      burst(bus, gain, { type: 'lowpass', freq: 500, sweep: 2400, len: 0.35, attack: 0.08 });
    },
  },
  impact: {
    bus: 'MOMENTS',
    play(bus, gain, at) {
      tone(bus, gain, { ...at, freq: [62, 30], len: 0.7, attack: 0.004 });
      burst(bus, 0.6 * gain, { ...at, type: 'lowpass', freq: 1100, len: 0.28 });
    },
  },
  riser: {
    bus: 'MOMENTS',
    play(bus, gain, { len = 1, ...at }) {
      // The attack is a share of the length, so the peak stays before the end: at 0.85 s of 1 s.
      burst(bus, gain, { ...at, freq: 260, sweep: 4200, q: 1.4, len, attack: 0.85 * len });
    },
  },
  shimmer: {
    bus: 'MOMENTS',
    play(bus, gain, at) {
      // `as const` keeps the filter's type a literal, which burst requires.
      const hiss = { type: 'highpass', freq: 9000, sweep: 3200, q: 0.5 } as const;
      burst(bus, gain, { ...at, ...hiss, len: 0.6, attack: 0.01 });
    },
  },
  beep: {
    bus: 'UI',
    play(bus, gain, { freq = 440, len = 0.1, ...at }) {
      tone(bus, gain, { ...at, wave: 'square', freq: [freq, 0.995 * freq], len, attack: 0.002 });
      tone(bus, 0.6 * gain, { ...at, freq: [2 * freq, 1.99 * freq], len: 0.8 * len });
    },
  },
  pulse: {
    bus: 'MOMENTS',
    play(bus, gain, at) {
      tone(bus, gain, { ...at, freq: [58, 44], len: 0.22, attack: 0.006 });
    },
  },
} satisfies Record<string, Voice>;

export type VoiceName = keyof typeof VOICES;

/** Plays one of the arena's own voices. */
export function voice(s: Sound, name: VoiceName, gain: number, options: VoiceOptions = {}): void {
  note(s, `sintese:${name}`);
  // Typed as Voice so that one call fits every recipe, also those that take fewer arguments.
  // `play` is called without its object, so no recipe may use `this`.
  const { bus, play }: Voice = VOICES[name];
  play(options.on ?? busOf(s, bus), gain, options);
}
