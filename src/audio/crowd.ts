/*
 * The hall and its crowd. They are never silent during a match, follow the ball's danger and step
 * back for whatever is owned.
 */
import { clamp } from '#common';
import { FIELD } from '#engine';
import { FILES } from './files.ts';
import { type Graph, SILENCE, whiteNoise } from './graph.ts';
import type { Crowd, Fader, HeardView, Sound } from './sound.ts';
import { isCeremony } from './tracks/owners.ts';

/** The recording that the crowd is put together from, and its even stretch in seconds. */
const BED = { buf: 'crowdGoal', from: 0.3, to: 4.7 } as const;
/** Seconds that a piece lasts, and in which the next one takes over. */
const BED_LEN = [2, 3.4] as const;
const BED_FADE = 0.9;
/** Seconds between the first pieces, and by which each is prepared ahead. */
const STAGGER = 1.4;
const AHEAD = 0.25;

export const AMBIENCE = Object.freeze({
  sources: [{ ...BED, w: 1, file: FILES[BED.buf].file }],
  grain: [...BED_LEN],
  fade: BED_FADE,
});

/** A change of loudness or colour that nobody hears. */
const NOTICEABLE = 0.02;

function glide({ graph }: Sound, fader: Fader, target: number, seconds: number): void {
  const larger = Math.max(target, fader.target);
  if (!(Math.abs(target - fader.target) > NOTICEABLE * larger)) return;
  fader.target = target;
  fader.param.setTargetAtTime(target, graph.context.currentTime, seconds);
}

/** The layers, silent until the first frame. */
export function buildCrowd({ context, buses }: Graph): Crowd {
  const noise = whiteNoise(context, 6);
  const layer = (filter: BiquadFilterOptions): Fader => {
    const source = new AudioBufferSourceNode(context, { buffer: noise, loop: true });
    const gain = new GainNode(context, { gain: 0 });
    source.connect(new BiquadFilterNode(context, filter)).connect(gain);
    gain.connect(buses.STADIUM.level);
    source.start(0, Math.random() * 5);
    return { param: gain.gain, target: 0 };
  };
  const bed = new BiquadFilterNode(context, { type: 'highpass', frequency: 140 });
  const tint = new BiquadFilterNode(context, { type: 'lowpass', frequency: 900, Q: 0.5 });
  const loudness = new GainNode(context, { gain: 0 });
  bed.connect(tint).connect(loudness).connect(buses.CROWD.level);
  return {
    intensity: CALM,
    duck: 1,
    rumble: layer({ type: 'lowpass', frequency: 300, Q: 0.5 }),
    murmur: layer({ type: 'bandpass', frequency: 850, Q: 0.6 }),
    bed,
    brightness: { param: tint.frequency, target: 900 },
    loudness: { param: loudness.gain, target: 0 },
    due: [0, 0, 0],
    cleats: null,
  };
}

/** Before anything has happened. */
export const CALM = 0.25;

/** Holds the crowd at its loudest for so many ms, or longer when it already was. */
export function spike({ scene }: Sound, duration: number): void {
  scene.spikeUntil = Math.max(scene.spikeUntil, performance.now() + duration);
}

/** 0 from 18 m before a goal line, 1 from 4 m; less on the flanks. */
function dangerAt({ x, y }: HeardView['ball']): number {
  const toGoal = Math.min(Math.abs(x), Math.abs(FIELD.W - x));
  return clamp((18 - toGoal) / 14, 0, 1) * (Math.abs(y - FIELD.CY) < 11 ? 1 : 0.6);
}

function excitement({ scene }: Sound, ball: HeardView['ball'], live: boolean): number {
  const now = performance.now();
  if (now < scene.spikeUntil) return 1;
  if (now < scene.hushUntil) return 0.12;
  if (scene.expect || !live) return 0.3;
  return 0.28 + 0.62 * dangerAt(ball);
}

function roomFor({ owned, scene }: Sound): number {
  // That recording is a crowd itself.
  if (owned.has('goal')) return 0.45;
  return isCeremony(scene.moment) || owned.size > 0 ? 0.7 : 1;
}

/** Moves the crowd's mood by a frame. */
export function stirCrowd(s: Sound, ball: HeardView['ball'], live: boolean): void {
  const { crowd } = s;
  const gap = excitement(s, ball, live) - crowd.intensity;
  crowd.intensity += gap * (gap > 0 ? 0.09 : 0.04);
  crowd.duck += (roomFor(s) - crowd.duck) * 0.08;
}

/** Lets the hall sound as the crowd feels, and as many run near the ball. */
export function soundCrowd(s: Sound, runners: number): void {
  const { crowd } = s;
  const { intensity: level } = crowd;
  glide(s, crowd.rumble, 0.04 + 0.06 * level, 0.6);
  glide(s, crowd.murmur, 0.02 + 0.05 * level, 0.5);
  feedBed(s);
  glide(s, crowd.loudness, (0.14 + 0.3 * level) * crowd.duck, 0.35);
  // Calm is dark, an attack is bright.
  glide(s, crowd.brightness, 700 + 1900 * level, 0.4);
  crowd.cleats ??= startCleats(s);
  if (crowd.cleats) glide(s, crowd.cleats, Math.min(0.16, 0.035 * runners), 0.25);
}

function feedBed(s: Sound): void {
  const { due } = s.crowd;
  const now = s.graph.context.currentTime;
  for (const side of [0, 1, 2] as const) {
    if (now < due[side] - AHEAD) continue;
    const start = Math.max(now, due[side]) + (due[side] === 0 ? side * STAGGER : 0);
    const next = playGrain(s, side, start);
    if (next === null) return;
    due[side] = next;
  }
}

/** Plays a piece of the crowd; answers when the next is due, or null without a recording. */
function playGrain(s: Sound, side: 0 | 1 | 2, start: number): number | null {
  const buffer = s.recordings[BED.buf];
  if (!buffer) return null;
  const { context } = s.graph;
  const [shortest, longest] = BED_LEN;
  const len = shortest + Math.random() * (longest - shortest);
  const offset = BED.from + Math.random() * (BED.to - BED.from - len);
  const end = start + len;
  const stage = new GainNode(context, { gain: 0 });
  stage.gain.setValueAtTime(SILENCE, start);
  stage.gain.linearRampToValueAtTime(1, start + BED_FADE);
  stage.gain.setValueAtTime(1, end - BED_FADE);
  stage.gain.linearRampToValueAtTime(SILENCE, end);
  const pan = (side - 1) * 0.3 + (Math.random() - 0.5) * 0.2;
  const playbackRate = 0.95 + Math.random() * 0.1;
  const source = new AudioBufferSourceNode(context, { buffer, playbackRate });
  source.connect(stage).connect(new StereoPannerNode(context, { pan })).connect(s.crowd.bed);
  source.start(start, offset);
  source.stop(end + 0.05);
  return end - BED_FADE;
}

function startCleats({ graph, recordings }: Sound): Fader | null {
  const buffer = recordings.cleats;
  if (!buffer) return null;
  const { at, len } = FILES.cleats;
  const loop = { buffer, loop: true, loopStart: at, loopEnd: at + len };
  const source = new AudioBufferSourceNode(graph.context, loop);
  const gain = new GainNode(graph.context, { gain: 0 });
  source.connect(gain).connect(graph.buses.PLAYER.level);
  source.start(0, at);
  return { param: gain.gain, target: 0 };
}
