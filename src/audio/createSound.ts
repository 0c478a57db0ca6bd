import { buildCrowd } from './crowd.ts';
import { ALL_BUSES, buildGraph } from './graph.ts';
import { readRecordings } from './recordings.ts';
import { newScene, type Sound } from './sound.ts';

/** The arena's sound before anything has happened; its recordings come in by and by. */
export function createSound(enabled: boolean, trace: Sound['trace']): Sound {
  const graph = buildGraph(new AudioContext(), ALL_BUSES, enabled);
  const sound: Sound = {
    graph,
    recordings: {},
    reading: false,
    lastStarts: {},
    crowd: buildCrowd(graph),
    owned: new Map(),
    stinger: null,
    orphans: 0,
    cutdownAlignAt: Number.NEGATIVE_INFINITY,
    postFlip: false,
    scene: newScene(),
    prevBall: null,
    trace,
  };
  void readRecordings(sound);
  return sound;
}
