import { CUES, FILES } from '#audio';
import { slap } from './ball.ts';
import { caixa, choir, surdo, tune } from './band.ts';
import { keepShouting } from './crowd.ts';
import { between, shout, speak, stand } from './people.ts';
import { type Random, ramp, type Stereo, shape, silence, vary } from './signal.ts';
import { newStage, put, record, type Stage } from './stage.ts';

const { lead, explosion, bodyEnd, end } = CUES.goal;
/** Seconds since the recording's first sound. */
const BURST = explosion - lead;
const OVER = bodyEnd - lead;
const GONE = end - lead;

const BEAT = 0.48;
/** The drums find each other, then the stand finds its song. */
const DRUMS = BURST + 4 * BEAT;
const SONG = DRUMS + 8 * BEAT;
const CHANT = [
  'D3 1  G3 1  G3 .5  A3 .5  B3 1  A3 1  G3 1  A3 2',
  'D3 1  G3 1  G3 .5  A3 .5  B3 1  A3 .5  G3 .5  E3 1  G3 2',
];

/** Everybody at once: one long "gol", then whatever each of them has breath for. */
function shouts(stage: Stage, random: Random): void {
  for (const block of stand(random, 16, 11)) {
    const cords = silence(GONE);
    for (const person of block.people) {
      const pitch = vary(random, 1.12 * person.pitch, 0.08);
      // A few have seen it coming.
      const at = random() < 0.12 ? BURST * random() : BURST + 0.09 * random() ** 3;
      const seconds = 2 + 2.2 * random();
      shout(cords, random, {
        at,
        seconds,
        pitch: (t) => pitch * (1 - 0.22 * Math.exp(-t / 0.09) - 0.16 * (t / seconds) ** 2),
        loudness: 1.7 * person.loudness,
        attack: at < BURST ? 0.12 : 0.02,
        release: 0.8,
      });
      const hoarse = { pitch: person.pitch, loudness: 1.3 * person.loudness };
      keepShouting(cords, random, hoarse, [at + 0.8 * seconds + 2, GONE]);
    }
    const formed = speak(cords, random, block, (t) => between('o', 'a', ramp(t, 3, 5)), 0.08);
    put(stage, formed, 0.02 * random(), { gain: 0.16, side: block.side, far: 0.5 });
  }
}

/** Who jumps comes down on the planks. */
function jumps(stage: Stage, random: Random): void {
  for (let i = 0; i < 70; i++) {
    const at = BURST + (i < 12 ? 0.004 * i : 1.6 * random() ** 1.5);
    put(stage, surdo(random, vary(random, 70, 0.3), 0.2), at, {
      gain: (i < 12 ? 0.2 : 0.1) * random(),
      side: 2 * random() - 1,
    });
  }
}

/** Drums, and hands that clap on every other beat. */
function drums(stage: Stage, random: Random): void {
  const beats = Math.floor((OVER - DRUMS) / BEAT);
  for (let beat = 0; beat < beats; beat++) {
    const at = DRUMS + beat * BEAT;
    const deep = beat % 2 === 1;
    const gain = 0.5 * ramp(beat, -2, 6);
    put(stage, surdo(random, deep ? 58 : 76, deep ? 0.5 : 0.25), at, { gain, side: -0.2 });
    for (const [part, accent] of [
      [0, 0.7],
      [0.5, 0.35],
      [0.75, 0.6],
    ] as const)
      put(stage, caixa(random), at + part * BEAT, { gain: 0.5 * accent * gain, side: 0.3 });
    // Hands, each a little beside the beat.
    for (let i = 0; deep && i < 40; i++) {
      const clap = slap(random, 1000 + 1800 * random(), 0.04, 1.2);
      const late = 0.03 * (random() + random() - 1);
      put(stage, clap, at + late, { gain: 0.5 * gain * random(), side: 2 * random() - 1 });
    }
  }
}

/** What the stand sings to them, over and over. */
function song(stage: Stage, random: Random): void {
  for (let line = 0, at = SONG; at < OVER; line++, at += 8 * BEAT) {
    for (const note of tune(CHANT[line % CHANT.length]!)) {
      for (const side of [-0.9, -0.5, -0.1, 0.3, 0.7, 1]) {
        const octave = side === -0.5 || side === 0.7 ? 2 : 1;
        const sung = choir(random, octave * note.pitch, 0.86 * note.beats * BEAT, 'o', 9);
        const start = at + note.at * BEAT + 0.05 * random();
        put(stage, sung, start, { gain: 0.55 * ramp(line, -1.5, 1), side, far: 0.5 });
      }
    }
  }
}

/** A goal as the hall hears it. */
export function goal(random: Random): Stereo {
  const stage = newStage(FILES.goal.len);
  shouts(stage, random);
  jumps(stage, random);
  drums(stage, random);
  song(stage, random);
  const sound = record(stage, random, 1.8, 1);
  for (const ear of sound) shape(ear, (t) => ramp(t, GONE, OVER) ** 1.5);
  return sound;
}
