/** Runs in a page: has the game's sound play into memory, faster than it is heard. */
import { addressOf, FILES, type SoundName, VelboAudio } from '#audio';
import { loudness } from './loudness.ts';
import { peakOf, RATE, type Signal } from './signal.ts';

/** Names of game events that happen at once, and what is known of them. */
export type Turn = [name: string, context?: object][];

/** Seconds that each turn has, and after which its long sounds are ended. */
const TURN = 4;
const END = 3.5;

/** Stands in for the browser's graph, and seems to run whenever the game asks. */
class Recorder extends OfflineAudioContext {
  static seconds = 0;
  static all: Recorder[] = [];
  decoded = 0;

  constructor() {
    super(2, Recorder.seconds * RATE, RATE);
    Recorder.all.push(this);
  }

  override get state() {
    return 'running' as const;
  }
  override async suspend() {}
  override async resume() {}

  override async decodeAudioData(data: ArrayBuffer): Promise<AudioBuffer> {
    const buffer = await super.decodeAudioData(data);
    this.decoded++;
    return buffer;
  }

  at(seconds: number, act: () => void): void {
    void super.suspend(seconds).then(() => {
      act();
      void super.resume();
    });
  }
}

const earsOf = (sound: AudioBuffer): Signal[] =>
  [0, sound.numberOfChannels - 1].map((channel) => sound.getChannelData(channel));

/** The greatest loudness of each turn, LUFS, and its highest peak, 1 at full scale. */
export async function play(turns: Turn[]): Promise<{ loudest: number; peak: number }[]> {
  Recorder.seconds = turns.length * TURN;
  globalThis.AudioContext = Recorder as never;
  const audio = new VelboAudio();
  audio.unlock();
  const arena = Recorder.all[0]!;
  performance.now = () => 1000 * arena.currentTime;
  while (arena.decoded < Object.keys(FILES).length) await new Promise((go) => setTimeout(go, 20));
  for (const [i, turn] of turns.entries()) {
    arena.at(i * TURN, () => {
      for (const [name, context] of turn) audio.emit(name, context);
    });
    arena.at(i * TURN + END, () => audio.stopAllEventAudio());
  }
  const ears = earsOf(await arena.startRendering());
  return turns.map((_, i) => {
    const heard = ears.map((ear) => ear.subarray(i * TURN * RATE, (i + 1) * TURN * RATE));
    return { loudest: Math.max(...loudness(heard)), peak: peakOf(heard) };
  });
}

/** The loudness of a recording from one second of its file to another. */
export async function read(name: SoundName, from: number, to: number): Promise<number[]> {
  const data = await (await fetch(addressOf(name))).arrayBuffer();
  const sound = await new OfflineAudioContext(1, 1, RATE).decodeAudioData(data);
  return loudness(earsOf(sound).map((ear) => ear.subarray(from * RATE, to * RATE)));
}
