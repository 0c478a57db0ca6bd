import { CUES, FILES } from '#audio';
import {
  agogo,
  bell,
  brass,
  caixa,
  choir,
  cymbal,
  hertz,
  lips,
  string,
  surdo,
  tamborim,
  tune,
} from './band.ts';
import { filter, noise, type Random, ramp, type Stereo, shape } from './signal.ts';
import { newStage, put, record, type Stage } from './stage.ts';

const { impact, firstBeat, beat: BEAT, phrase: START, bar, outro, end } = CUES.president;
const BEATS = bar / BEAT;

/** His march: notes and the beats they last. It climbs for three phrases and comes home in the fourth. */
const MARCH = [
  'D4 1.5  D4 .5  F4 1  E4 .5  D4 .5  A4 2  G4 .5  F4 .5  E4 1',
  'F4 1.5  F4 .5  A4 1  G4 .5  F4 .5  D5 2  C#5 1  A4 1',
  'Bb4 1.5  Bb4 .5  D5 1  C5 .5  Bb4 .5  A4 1  C#5 1  E5 1  - 1',
  'D5 1.5  D5 .5  A4 1  F4 .5  E4 .5  D4 3  - 1',
];

/** The chord under every second beat of each phrase. */
const HARMONY = ['Dm Dm Dm A', 'F F Bb A', 'Gm Gm A A', 'Dm A Dm Dm'].map((line) =>
  line.split(' '),
);
const CHORDS: Readonly<Record<string, readonly [string, string, string]>> = {
  Dm: ['D3', 'F3', 'A3'],
  F: ['F3', 'A3', 'C4'],
  Gm: ['G3', 'Bb3', 'D4'],
  Bb: ['Bb3', 'D4', 'F4'],
  A: ['A3', 'C#4', 'E4'],
};

/** Seconds at which a beat of a phrase falls, and the chord that lies under it. */
const time = (phrase: number, beat: number): number => START + phrase * bar + beat * BEAT;
const chordAt = (line: number, beat: number) => CHORDS[HARMONY[line]![Math.floor(beat / 2)]!]!;

function entrance(stage: Stage, random: Random): void {
  const rise = impact - 0.86;
  const air = shape(noise(random, rise), (t) => (t / rise) ** 2);
  put(
    stage,
    filter(air, 'band', (t) => 500 + 6000 * (t / rise) ** 2, 0.8),
    0.86,
    { gain: 0.7 },
  );
  put(stage, surdo(random, 44, 1.1), impact, { gain: 1.1 });
  put(stage, cymbal(random, 2.2), impact, { gain: 0.4 });
  for (const note of ['D2', 'D3', 'A3', 'D4'])
    put(stage, brass(random, hertz(note), 0.06, 1.4), impact, { gain: 0.3 });
  put(stage, surdo(random, 70, 0.4), firstBeat, { gain: 0.7 });
  for (const note of ['A2', 'A3', 'C#4', 'G4'])
    put(stage, brass(random, hertz(note), 0.34, 1.2), firstBeat, { gain: 0.26 });
}

/** Deep brass has the tune; each phrase adds somebody. */
function march(stage: Stage, random: Random, phrase: number, line: number): void {
  for (const { pitch, at, beats } of tune(MARCH[line]!)) {
    const start = time(phrase, at);
    const seconds = 0.88 * beats * BEAT;
    put(stage, brass(random, pitch / 2, seconds), start, { gain: 0.54, side: -0.25 });
    put(stage, brass(random, pitch / 4, seconds, 0.8), start, { gain: 0.42, side: 0.1 });
    if (line > 0) put(stage, brass(random, pitch, seconds, 1.2), start, { gain: 0.32, side: 0.4 });
    if (line > 1) put(stage, choir(random, pitch, seconds, 'o'), start, { gain: 0.8, far: 0.6 });
  }
  for (let beat = 0; beat < BEATS; beat++) {
    const [root, third, fifth] = chordAt(line, beat);
    if (beat % 2 === 0) {
      put(stage, surdo(random, 58, 0.45), time(phrase, beat), { gain: 0.65 });
      put(stage, brass(random, hertz(root) / 2, 0.24, 0.7), time(phrase, beat), { gain: 0.34 });
    } else {
      for (const note of [root, third, fifth])
        put(stage, brass(random, hertz(note), 0.1, 0.9), time(phrase, beat), {
          gain: 0.1,
          side: 0.6,
        });
    }
    for (const [part, gain] of [
      [0, 0.38],
      [0.5, 0.2],
      [0.75, 0.26],
    ] as const)
      put(stage, caixa(random), time(phrase, beat + part), { gain, side: -0.15 });
  }
  if (line === 0) put(stage, cymbal(random, 1.6), time(phrase, 0), { gain: 0.25, side: 0.3 });
}

/** A roll that grows until the next phrase. */
function roll(stage: Stage, random: Random, phrase: number, from: number, gain: number): void {
  for (let beat = from; beat < BEATS; beat += 0.125) {
    const grown = ramp(beat, from - 1, BEATS) ** 1.5;
    put(stage, caixa(random, 0.1), time(phrase, beat), { gain: gain * grown, side: -0.15 });
  }
}

/** Two who look at each other: a whistled tune at half the pace over a string, a bell and a heart. */
function duel(stage: Stage, random: Random, phrase: number, line: number): void {
  for (const half of [0, 1]) {
    const now = phrase + half;
    put(stage, bell(hertz('D4'), 3.6), time(now, 0), { gain: half ? 0.15 : 0.35, far: 0.5 });
    for (let beat = 0; beat < BEATS; beat += 0.5) {
      const chord = chordAt(line, (half * BEATS + beat) / 2);
      const note = chord[[0, 2, 1, 2][(2 * beat) % 4]!]!;
      const plucked = string(random, hertz(note), 1.1);
      const shaken = shape(plucked, (t) => 0.7 + 0.3 * Math.cos(2 * Math.PI * 8 * t));
      put(stage, shaken, time(now, beat), { gain: 0.25, side: 0.45, far: 0.4 });
    }
    for (let beat = 0; beat < BEATS; beat += line === 0 ? 2 : 1) {
      put(stage, surdo(random, 52, 0.3), time(now, beat), { gain: 0.36, far: 0.15 });
      put(stage, surdo(random, 48, 0.25), time(now, beat + 0.36), { gain: 0.26, far: 0.15 });
    }
    // Voices that come in once it gets serious, on the root of each chord.
    for (let beat = 0; line > 0 && beat < BEATS; beat += BEATS / 2) {
      const [root] = chordAt(line, (half * BEATS + beat) / 2);
      const sung = choir(random, hertz(root), 0.45 * bar, 'u', 10);
      put(stage, sung, time(now, beat), { gain: 0.5, far: 0.6 });
    }
  }
  let last: number | undefined;
  for (const { pitch, at, beats } of tune(MARCH[line]!)) {
    const sung = lips(random, 2 * pitch, 2 * beats * BEAT - 0.04, last);
    put(stage, sung, time(phrase, 2 * at), { gain: 0.09, side: -0.2, far: 0.6 });
    last = 2 * pitch;
  }
}

/** Sixteenths that small drums strike. */
const TAMBORIM = 'x.x.xx.x.x.xx.x.';
const AGOGO = 'h..h.l.l.h.hl.l.';

function samba(stage: Stage, random: Random, phrase: number, line: number): void {
  for (const { pitch, at, beats } of tune(MARCH[line]!)) {
    const start = time(phrase, at);
    const seconds = 0.85 * beats * BEAT;
    put(stage, brass(random, pitch, seconds, 1.5), start, { gain: 0.27, side: 0.3 });
    put(stage, brass(random, pitch / 2, seconds, 1.2), start, { gain: 0.28, side: -0.3 });
    put(stage, choir(random, pitch / 2, seconds, 'o', 12), start, {
      gain: 1.1,
      side: -0.5,
      far: 0.6,
    });
    put(stage, choir(random, pitch, seconds, 'a', 12), start, { gain: 0.9, side: 0.5, far: 0.6 });
  }
  for (let beat = 0; beat < BEATS; beat++) {
    const [root, , fifth] = chordAt(line, beat);
    const deep = beat % 2 === 1;
    put(stage, surdo(random, deep ? 56 : 74, deep ? 0.6 : 0.3), time(phrase, beat), {
      gain: deep ? 0.68 : 0.42,
    });
    for (const [part, note] of [
      [0, root],
      [0.75, fifth],
    ] as const)
      put(stage, brass(random, hertz(note) / 2, 0.2, 0.8), time(phrase, beat + part), {
        gain: 0.3,
      });
  }
  for (let sixteenth = 0; sixteenth < 4 * BEATS; sixteenth++) {
    // The third and fourth of each group come a little early: the sway of it.
    const start = time(phrase, sixteenth / 4 - (sixteenth % 4 > 1 ? 0.025 : 0));
    const accent = [0.26, 0.1, 0.13, 0.24][sixteenth % 4]!;
    put(stage, caixa(random, 0.09), start, { gain: accent, side: -0.2 });
    if (TAMBORIM[sixteenth % 16] === 'x')
      put(stage, tamborim(random), start, { gain: 0.22, side: 0.55 });
    const iron = AGOGO[sixteenth % 16];
    if (iron !== '.')
      put(stage, agogo(iron === 'h' ? 1175 : 880), start, { gain: 0.13, side: -0.6 });
  }
  if (line % 2 === 0) put(stage, cymbal(random, 1.8), time(phrase, 0), { gain: 0.28, side: 0.3 });
}

/** The music of a president who takes a penalty: his march, a duel in the dust, and a samba for all. */
export function president(random: Random): Stereo {
  const stage = newStage(FILES.president.len);
  entrance(stage, random);
  for (const line of [0, 1, 2]) march(stage, random, line, line);
  roll(stage, random, 2, 6, 0.5);
  put(stage, surdo(random, 42, 1.4), time(3, 0), { gain: 1 });
  put(stage, cymbal(random, 3), time(3, 0), { gain: 0.35 });
  duel(stage, random, 3, 0);
  duel(stage, random, 5, 1);
  roll(stage, random, 6, 4, 0.55);
  for (const [i, line] of [0, 1, 2, 3, 0].entries()) samba(stage, random, 7 + i, line);

  const sound = record(stage, random, 1.6, 0.7);
  for (const ear of sound) shape(ear, (t) => ramp(t, end, outro) ** 1.5);
  return sound;
}
