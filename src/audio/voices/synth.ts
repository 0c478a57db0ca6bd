import { type Bus, SILENCE } from '../graph.ts';

/** Gives a sound that is heard often a slightly different `value` each time. */
export const vary = (value: number, share: number): number =>
  value * (1 + (Math.random() * 2 - 1) * share);

/** When and where a voice is heard; seconds, and −1 to 1. */
export interface Timing {
  delay?: number;
  pan?: number;
}

interface Shape extends Timing {
  len: number;
  attack: number;
  /** The whole length, unless the voice holds its loudness until then. */
  release?: number;
}

interface Envelope {
  stage: GainNode;
  start: number;
  end: number;
}

/** A stage on a bus. A place that could not be told is in the middle. */
export function stageOn(bus: Bus, pan = 0): GainNode {
  const { context } = bus.level;
  const stage = new GainNode(context);
  if (pan) stage.connect(new StereoPannerNode(context, { pan })).connect(bus.input);
  else stage.connect(bus.input);
  return stage;
}

/** Answers null for what nobody would hear, or what is no number: the graph throws at those. */
function shape(bus: Bus, loudness: number, options: Shape): Envelope | null {
  const { len, attack, release = len, delay = 0, pan } = options;
  if (!(loudness > SILENCE && loudness < Number.POSITIVE_INFINITY && Number.isFinite(delay + len)))
    return null;
  const stage = stageOn(bus, pan);
  const start = bus.level.context.currentTime + delay;
  const end = start + len;
  const { gain } = stage;
  gain.setValueAtTime(SILENCE, start);
  gain.exponentialRampToValueAtTime(loudness, start + attack);
  gain.setValueAtTime(loudness, start + Math.max(attack, len - release));
  gain.exponentialRampToValueAtTime(SILENCE, end);
  return { stage, start, end };
}

/** What a source plays past its envelope's end, so that it does not click. */
const TAIL = 0.05;

interface Burst extends Timing {
  len: number;
  freq: number;
  type?: BiquadFilterType;
  q?: number;
  /** Frequency that the filter reaches at the end. */
  sweep?: number;
  attack?: number;
}

/** Filtered noise: whatever scrapes, slaps or hisses. */
export function burst(bus: Bus, loudness: number, options: Burst): void {
  const { len, freq, type = 'bandpass', q = 1, sweep, attack = 0.002 } = options;
  const envelope = shape(bus, loudness, { ...options, attack });
  if (!envelope) return;
  const { stage, start, end } = envelope;
  const { context } = stage;
  const filter = new BiquadFilterNode(context, { type, frequency: freq, Q: q });
  if (sweep) {
    filter.frequency.setValueAtTime(freq, context.currentTime);
    filter.frequency.exponentialRampToValueAtTime(sweep, end);
  }
  const source = new AudioBufferSourceNode(context, { buffer: bus.noise });
  source.connect(filter).connect(stage);
  source.start(start, Math.random() * 1.2, len + TAIL);
}

interface Tone extends Timing {
  len: number;
  /** Where its pitch begins and ends. */
  freq: readonly [from: number, to: number];
  wave?: OscillatorType;
  attack?: number;
}

/** A blip: whatever thuds or beeps. */
export function tone(bus: Bus, loudness: number, options: Tone): void {
  const { freq, wave = 'sine', attack = 0.003 } = options;
  const envelope = shape(bus, loudness, { ...options, attack });
  if (!envelope) return;
  const { stage, start, end } = envelope;
  const source = new OscillatorNode(stage.context, { type: wave });
  source.frequency.setValueAtTime(freq[0], start);
  source.frequency.exponentialRampToValueAtTime(freq[1], end);
  source.connect(stage);
  source.start(start);
  source.stop(end + TAIL);
}

interface Chord extends Timing {
  len: number;
  notes: readonly number[];
  wave?: OscillatorType;
  attack?: number;
  release?: number;
  /** Low-pass: its frequency, the one it opens from, and how sharp it is. */
  cut?: number;
  open?: number;
  q?: number;
  /** Cents by which each note is doubled above and below. */
  detune?: number;
  /** Depth of the vibrato, Hz. */
  vib?: number;
  /** What the pitch is multiplied by until the end. */
  glide?: number;
}

/** Seconds in which an open filter closes at most, and Hz of the vibrato. */
const CLOSING = 0.35;
const VIBRATO = 5.5;

/** The ceremonies' voice. */
export function chord(bus: Bus, loudness: number, options: Chord): void {
  const { len, notes, wave = 'sawtooth', attack = 0.01, release = 0.25 } = options;
  const { cut = 1800, open, q = 0.8, detune, vib, glide } = options;
  const envelope = shape(bus, loudness, { ...options, attack, release });
  if (!envelope) return;
  const { stage, start, end } = envelope;
  const { context } = stage;
  const filter = new BiquadFilterNode(context, { type: 'lowpass', frequency: cut, Q: q });
  if (open) {
    filter.frequency.setValueAtTime(open, start);
    filter.frequency.exponentialRampToValueAtTime(cut, start + Math.min(len, CLOSING));
  }
  filter.connect(stage);

  const play = (source: OscillatorNode): void => {
    source.start(start);
    source.stop(end + TAIL);
  };
  let vibrato: GainNode | null = null;
  if (vib) {
    const wobble = new OscillatorNode(context, { frequency: VIBRATO });
    vibrato = new GainNode(context, { gain: vib });
    wobble.connect(vibrato);
    play(wobble);
  }
  const cents = detune ? [-detune, detune] : [0];
  const mix = new GainNode(context, { gain: 1 / (notes.length * cents.length) });
  mix.connect(filter);
  for (const frequency of notes) {
    for (const detune of cents) {
      const source = new OscillatorNode(context, { type: wave, frequency, detune });
      if (glide) {
        source.frequency.setValueAtTime(frequency, start);
        source.frequency.exponentialRampToValueAtTime(frequency * glide, end);
      }
      vibrato?.connect(source.frequency);
      source.connect(mix);
      play(source);
    }
  }
}
