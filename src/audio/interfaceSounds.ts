import { buildGraph, type Graph } from './graph.ts';
import type { Sound } from './sound.ts';
import { chord, tone } from './voices/synth.ts';
import { voice } from './voices/voices.ts';

/** Always runs, while the arena's graph rests outside matches. */
export type InterfaceGraph = Graph<'UI' | 'MOMENTS'>;

/** The arena's is 1, at which these small sounds are lost on a phone that is set for a match. */
const VOLUME = 3;

export const buildInterface = (enabled: boolean): InterfaceGraph =>
  buildGraph(new AudioContext(), ['UI', 'MOMENTS'], enabled, VOLUME);

type Cue = (s: Sound, buses: InterfaceGraph['buses']) => void;

const tap: Cue = (s, { UI }) => voice(s, 'click', 0.05, { on: UI });

/** What the screens outside a match can play. */
export const UI_CUES = {
  tap,
  ok(_, { UI }) {
    tone(UI, 0.06, { wave: 'triangle', freq: [880, 875], len: 0.09 });
    tone(UI, 0.06, { wave: 'triangle', freq: [1318, 1312], len: 0.13, delay: 0.075 });
  },
  alerta: (_, { UI }) => tone(UI, 0.055, { wave: 'triangle', freq: [560, 440], len: 0.18 }),
  dia: (_, { UI }) => tone(UI, 0.03, { freq: [1700, 1600], len: 0.03 }),
  titulo(s, { MOMENTS }) {
    const major = { notes: [523.25, 659.25, 783.99], cut: 2600, detune: 6 };
    chord(MOMENTS, 0.14, { ...major, len: 1.3, attack: 0.02, release: 0.7 });
    voice(s, 'shimmer', 0.045, { delay: 0.12, on: MOMENTS });
  },
  temporada(_, { MOMENTS }) {
    const major = { notes: [392, 493.88, 587.33], cut: 2100, detune: 5 };
    chord(MOMENTS, 0.1, { ...major, len: 0.9, attack: 0.02, release: 0.5 });
  },
} satisfies Record<string, Cue>;

export type UiCue = keyof typeof UI_CUES;
