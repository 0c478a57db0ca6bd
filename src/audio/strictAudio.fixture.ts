/*
 * A stand-in for the browser's audio with a clock of its own. It refuses what some browser refuses,
 * and knows what can be heard.
 */
import { expect, vi } from 'vitest';
import { FILES } from './files.ts';

const check = (...values: number[]): void => {
  if (!values.every(Number.isFinite)) throw new TypeError(`Not finite: ${values}`);
};

type Change =
  | { kind: 'set' | 'linear' | 'exponential'; value: number; time: number }
  | { kind: 'target'; value: number; time: number; speed: number };

class Param {
  private changes: Change[] = [];

  constructor(
    private context: StrictContext,
    private initial: number,
  ) {
    check(initial);
  }

  private add(change: Change): void {
    check(change.value, change.time);
    if (change.time < 0) throw new RangeError('A time before the start.');
    const place = this.changes.findLastIndex(({ time }) => time <= change.time);
    this.changes.splice(place + 1, 0, change);
  }

  setValueAtTime = (value: number, time: number) => this.add({ kind: 'set', value, time });
  linearRampToValueAtTime = (value: number, time: number) =>
    this.add({ kind: 'linear', value, time });

  exponentialRampToValueAtTime(value: number, time: number) {
    if (value <= 0) throw new RangeError('An exponential ramp to 0.');
    this.add({ kind: 'exponential', value, time });
  }

  setTargetAtTime(value: number, time: number, speed: number) {
    check(speed);
    this.add({ kind: 'target', value, time, speed });
  }

  cancelScheduledValues(from: number) {
    check(from);
    this.changes = this.changes.filter(({ time }) => time < from);
  }

  get value(): number {
    const now = this.context.currentTime;
    let value = this.initial;
    let since = 0;
    for (const [i, change] of this.changes.entries()) {
      const ramp = change.kind === 'linear' || change.kind === 'exponential';
      if (ramp && change.time > now) {
        const share = (now - since) / (change.time - since);
        return change.kind === 'linear'
          ? value + (change.value - value) * share
          : value * (change.value / value) ** share;
      }
      if (change.time > now) break;
      if (change.kind === 'target') {
        const until = Math.min(now, this.changes[i + 1]?.time ?? now);
        value =
          change.value + (value - change.value) * Math.exp((change.time - until) / change.speed);
      } else value = change.value;
      since = change.time;
    }
    return value;
  }
}

class Node {
  readonly outputs = new Set<Node | Param>();

  constructor(readonly context: StrictContext) {}

  protected param = (value: number) => new Param(this.context, value);

  connect<To extends Node | Param>(to: To): To {
    this.outputs.add(to);
    return to;
  }

  disconnect(): void {
    this.outputs.clear();
  }

  get heard(): boolean {
    return [...this.outputs].some((to) => to instanceof Node && to.heard);
  }
}

class Gain extends Node {
  readonly gain;
  constructor(context: StrictContext, { gain = 1 } = {}) {
    super(context);
    this.gain = this.param(gain);
  }
  override get heard(): boolean {
    return this.gain.value > 0.0002 && super.heard;
  }
}

class Filter extends Node {
  readonly frequency;
  constructor(context: StrictContext, { frequency = 350, Q = 1 } = {}) {
    super(context);
    check(Q);
    this.frequency = this.param(frequency);
  }
}

class Panner extends Node {
  constructor(context: StrictContext, { pan = 0 } = {}) {
    super(context);
    check(pan);
    if (Math.abs(pan) > 1) throw new RangeError('Beyond the sides.');
  }
}

class Source extends Node {
  onended: (() => void) | null = null;
  loop = false;
  from = Number.POSITIVE_INFINITY;
  to = Number.POSITIVE_INFINITY;

  protected begin(when: number): void {
    check(when);
    if (when < 0) throw new RangeError('A start before the start.');
    if (this.from < Number.POSITIVE_INFINITY) throw new Error('Started twice.');
    this.from = Math.max(when, this.context.currentTime);
    this.context.sources.add(this);
  }

  stop(when = 0): void {
    check(when);
    if (this.from === Number.POSITIVE_INFINITY) throw new Error('Stopped before it was started.');
    this.to = Math.min(this.to, Math.max(when, this.context.currentTime));
  }
}

class Oscillator extends Source {
  readonly frequency;
  constructor(context: StrictContext, { frequency = 440, detune = 0 } = {}) {
    super(context);
    check(detune);
    this.frequency = this.param(frequency);
  }
  start = (when = 0) => this.begin(when);
}

class Buffer {
  readonly duration;
  /** The recording that it holds. */
  name?: string;
  constructor(private options: { length: number; sampleRate: number }) {
    this.duration = options.length / options.sampleRate;
  }
  getChannelData = () => new Float32Array(this.options.length);
}

class BufferSource extends Source {
  readonly buffer: Buffer;
  private rate: number;
  constructor(
    context: StrictContext,
    options: { buffer: Buffer; loop?: boolean; playbackRate?: number },
  ) {
    super(context);
    this.buffer = options.buffer;
    this.loop = options.loop ?? false;
    this.rate = options.playbackRate ?? 1;
    check(this.rate);
  }
  start(when = 0, offset = 0, duration = Number.MAX_VALUE): void {
    check(offset, duration);
    if (offset < 0 || duration < 0) throw new RangeError('Outside of the recording.');
    this.begin(when);
    const length = Math.min(duration, this.buffer.duration - offset) / this.rate;
    if (!this.loop) this.to = this.from + length;
  }
}

class StrictContext {
  static all: StrictContext[] = [];
  readonly sampleRate = 8000;
  readonly destination: Node;
  readonly sources = new Set<Source>();
  /** How many recordings it was given. */
  decoded = 0;
  currentTime = 0;
  state = 'running';

  constructor() {
    this.destination = new Node(this);
    Object.defineProperty(this.destination, 'heard', { value: true });
    StrictContext.all.push(this);
  }

  async suspend() {
    this.state = 'suspended';
  }
  async resume() {
    this.state = 'running';
  }

  async decodeAudioData(data: ArrayBuffer): Promise<Buffer> {
    const file = new TextDecoder().decode(data);
    const [name, { at, len }] = Object.entries(FILES).find(([, entry]) => entry.file === file)!;
    const length = (at + len) * this.sampleRate;
    this.decoded++;
    return Object.assign(new Buffer({ length, sampleRate: this.sampleRate }), { name });
  }

  advance(seconds: number): void {
    if (this.state !== 'running') return;
    this.currentTime += seconds;
    for (const source of this.sources) {
      if (source.to > this.currentTime) continue;
      this.sources.delete(source);
      source.onended?.();
    }
  }

  /** What can be heard now: recordings by their names, "synth" for everything else. The hall is left out. */
  get sounds(): string[] {
    const heard = [...this.sources].filter(
      ({ loop, from, heard }) => !loop && from <= this.currentTime && heard,
    );
    return heard
      .map((source) => (source instanceof BufferSource && source.buffer.name) || 'synth')
      .filter((name) => name !== 'crowdGoal');
  }
}

const NODES = {
  AudioContext: StrictContext,
  AudioBuffer: Buffer,
  AudioBufferSourceNode: BufferSource,
  BiquadFilterNode: Filter,
  ConvolverNode: Node,
  DynamicsCompressorNode: Node,
  GainNode: Gain,
  OscillatorNode: Oscillator,
  StereoPannerNode: Panner,
};

/** A page that has only a clock, a sound and files, of which the `missing` ones can't be read. */
export class SilentPage {
  readonly document = Object.assign(new EventTarget(), { hidden: false });
  private now = 0;

  constructor(private missing: readonly string[] = []) {
    StrictContext.all = [];
    vi.spyOn(performance, 'now').mockImplementation(() => this.now);
    const page = {
      ...NODES,
      document: this.document,
      location: { search: '?audiotrace=1' },
      fetch: async (address: string) => {
        const file = address.split('/').at(-1)!;
        return new Response(file, { status: missing.includes(file) ? 404 : 200 });
      },
    };
    for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value);
  }

  /** The arena's own graph, which is built first. */
  get arena(): StrictContext {
    return StrictContext.all[0]!;
  }

  get interface(): StrictContext {
    return StrictContext.all[1]!;
  }

  /** Waits for the recordings. */
  async read(): Promise<void> {
    const all = Object.keys(FILES).length - this.missing.length;
    await vi.waitFor(() => expect(this.arena.decoded).toBe(all));
  }

  pass(seconds: number): void {
    this.now += seconds * 1000;
    for (const context of StrictContext.all) context.advance(seconds);
  }
}
