import { round } from '#common';
import { FILES, type SoundName } from '../files.ts';
import type { BusName } from '../graph.ts';
import { SILENCE } from '../graph.ts';
import type { Sound } from '../sound.ts';
import { note } from '../trace.ts';
import { busOf } from '../tracks/owned.ts';
import { stageOn, type Timing } from './synth.ts';

/** The least time between two starts of a recording, in ms. */
const COOLDOWN: Partial<Record<SoundName, number>> = {
  gasp: 4500,
  applause: 9000,
  whistleEnd: 1500,
};
/** Seconds in which a recording fades at its end, and plays past it. */
const FADE = 0.12;
const TAIL = 0.05;

interface SampleOptions extends Timing {
  /** Seconds, when not the usual ones. */
  len?: number;
  /** Speed, and with it the pitch. */
  rate?: number;
}

/** Plays a short recording from where its sound begins; false when it can't, or was just heard. */
export function sample(
  s: Sound,
  name: SoundName,
  bus: BusName,
  gain: number,
  { delay = 0, pan, len = FILES[name].len, rate = 1 }: SampleOptions = {},
): boolean {
  const buffer = s.recordings[name];
  if (!buffer || !Number.isFinite(gain * rate * (delay + len))) return false;
  const now = performance.now();
  if (now - (s.lastStarts[name] ?? Number.NEGATIVE_INFINITY) < (COOLDOWN[name] ?? 0)) return false;
  s.lastStarts[name] = now;
  const stage = stageOn(busOf(s, bus), pan);
  const start = s.graph.context.currentTime + delay;
  stage.gain.setValueAtTime(gain, start);
  stage.gain.setValueAtTime(gain, start + Math.max(0.01, len - FADE));
  stage.gain.linearRampToValueAtTime(SILENCE, start + len);
  const source = new AudioBufferSourceNode(stage.context, { buffer, playbackRate: rate });
  source.connect(stage);
  source.start(start, FILES[name].at, len + TAIL);
  note(s, name, { atraso: delay, ganho: round(gain, 2) });
  return true;
}
