/*
 * Long sounds last as long as what they were started for, never as long as their files. Here they
 * start and end; owners.ts says when they have to.
 */
import { clamp, round } from '#common';
import { FILES } from '../files.ts';
import { type Bus, type BusName, clearBuses, fadeOut, SILENCE, stageOf } from '../graph.ts';
import { newScene, type OwnedSound, type Owner, type Sound, type TrackName } from '../sound.ts';
import { note } from '../trace.ts';

/** The long recordings; none of them is ever a background. */
export const EVENT_TRACKS: Readonly<Record<TrackName, { bus: BusName; level: number }>> = {
  goal: { bus: 'CROWD', level: 0.95 },
  cutdown: { bus: 'MOMENTS', level: 0.85 },
  president: { bus: 'MOMENTS', level: 0.9 },
};

/** All in seconds. */
interface Start {
  owner?: Owner;
  /** Into the recording. */
  offset?: number;
  delay?: number;
  fadeIn?: number;
}

/** Starts a track, in place of itself if it plays; false while it has not been read. */
export function startTrack(
  s: Sound,
  name: TrackName,
  { owner, offset = 0, delay = 0, fadeIn = 0.02 }: Start,
): boolean {
  const { context, buses } = s.graph;
  const buffer = s.recordings[name];
  if (!buffer || !Number.isFinite(offset + delay)) return false;
  stopTrack(s, name, 0.03);
  const { bus, level } = EVENT_TRACKS[name];
  const startedAt = context.currentTime + delay;
  const from = clamp(offset, 0, buffer.duration - 0.01);
  const stage = stageOf(buses[bus].input);
  stage.gain.setValueAtTime(SILENCE, startedAt);
  stage.gain.linearRampToValueAtTime(level, startedAt + fadeIn);
  const source = new AudioBufferSourceNode(context, { buffer });
  source.connect(stage);
  source.start(startedAt, from);
  const track: OwnedSound = {
    id: name,
    audio: FILES[name].file,
    owner: owner ?? null,
    stage,
    startedAt,
    expectedEnd: startedAt + buffer.duration - from,
    source,
    offset: from,
    releasedAt: null,
  };
  s.owned.set(name, track);
  source.onended = () => {
    // It may have been started anew since.
    if (s.owned.get(name) !== track) return;
    s.owned.delete(name);
    note(s, `fim-natural:${name}`, { ponto: round(buffer.duration, 2) });
  };
  note(s, `faixa:${name}`, {
    arquivo: track.audio,
    duracao: round(buffer.duration, 2),
    ponto: round(from, 2),
    atraso: delay,
  });
  return true;
}

/** Seconds into the recording; below 0 until it begins. */
export const positionOf = ({ graph }: Sound, { startedAt, offset }: OwnedSound): number =>
  graph.context.currentTime - startedAt + offset;

/** Where a track is; none while it does not play, or its clock stands still. */
export function trackTime(s: Sound, name: string): number | null {
  const track = s.owned.get(name);
  return track?.source && s.graph.context.state === 'running' ? positionOf(s, track) : null;
}

export function stopTrack(s: Sound, name: TrackName, fade: number): void {
  const track = s.owned.get(name);
  if (track) end(s, track, fade);
}

function end(s: Sound, sound: OwnedSound, fade: number): void {
  const { id, stage, source } = sound;
  s.owned.delete(id);
  if (s.stinger?.id === id) s.stinger = null;
  fadeOut(s.graph, stage, fade);
  if (!source) return;
  source.stop(s.graph.context.currentTime + fade + 0.02);
  note(s, `fim:${id}`, { fade, ponto: round(positionOf(s, sound), 2) });
}

/** Ends a sound that somebody owned; one that is not there any more is no matter. */
export function endEventAudio(
  s: Sound,
  id: string,
  fade = 0.2,
  reason: string | null = null,
): void {
  const sound = s.owned.get(id);
  if (!sound) return;
  end(s, sound, fade);
  note(s, `fim-evento:${id}`, { motivo: reason, fade });
}

/** Between two matches: everything ends but the crowd. */
export function stopAllEventAudio(s: Sound): void {
  for (const id of [...s.owned.keys()]) endEventAudio(s, id, 0.12, 'reinício');
  clearBuses(s.graph, 0.12);
  s.scene = newScene();
  note(s, 'fim-evento:todos');
}

/** Where a voice goes. Those of a ceremony go through a stage that ends with it. */
export function busOf(s: Sound, name: BusName): Bus {
  const bus = s.graph.buses[name];
  const { stingerOwner: id } = s.scene;
  if (name !== 'MOMENTS' || !id) return bus;
  if (s.stinger?.id !== id) s.stinger = { id, bus: startStinger(s, id, bus) };
  return s.stinger.bus;
}

function startStinger(s: Sound, id: string, moments: Bus): Bus {
  if (s.stinger) endEventAudio(s, s.stinger.id, 0.25, 'outro momento');
  const stage = stageOf(moments.input);
  const now = s.graph.context.currentTime;
  s.owned.set(id, {
    id,
    audio: 'sintese (Momento Tolvar)',
    owner: 'TOLVAR_MOMENT',
    stage,
    startedAt: now,
    // Only for people: it ends with its ceremony.
    expectedEnd: now + 3,
    source: null,
    offset: 0,
    releasedAt: null,
  });
  return { ...moments, input: stage };
}
