import { readFileSync, statSync } from 'node:fs';
import { expect, test } from 'vitest';
import { addressOf, CUES, FILES, type SoundName } from '#audio';
import { pageTest } from '#testing';
import { assetFile } from '../assets.ts';
import { RECIPES } from './recipes.ts';

const NAMES = Object.keys(FILES) as SoundName[];
const fileOf = (name: SoundName): URL => assetFile(addressOf(name));

/** Seconds between two looks at a recording's loudness. */
const STEP = 0.005;

interface Heard {
  seconds: number;
  channels: number;
  /** The loudest sample of each step, 1 at full scale once its recipe's level is taken back. */
  peaks: number[];
}

/** What a browser makes of a file; runs in the page. */
async function listen({ base64, step }: { base64: string; step: number }): Promise<Heard> {
  const data = await (await fetch(`data:audio/mpeg;base64,${base64}`)).arrayBuffer();
  const sound = await new OfflineAudioContext(1, 1, 44_100).decodeAudioData(data);
  const peaks = new Array<number>(Math.ceil(sound.duration / step)).fill(0);
  for (let channel = 0; channel < sound.numberOfChannels; channel++) {
    sound.getChannelData(channel).forEach((value, i) => {
      const at = Math.floor(i / 44_100 / step);
      peaks[at] = Math.max(peaks[at]!, Math.abs(value));
    });
  }
  return { seconds: sound.duration, channels: sound.numberOfChannels, peaks };
}

const loudest = ({ peaks }: Heard, from: number, to: number): number =>
  Math.max(0, ...peaks.slice(Math.round(from / STEP), Math.max(0, Math.round(to / STEP))));

/** Louder than silence, and as loud as the recording's own voices or drums. */
const AUDIBLE = 0.01;
const LOUD = 0.25;

const { goal, cutdown, president } = CUES;
const SIGNALS = [...cutdown.beeps, cutdown.go];

/** Where nothing may be heard: before a sound begins, between signals, after the end. */
const SILENCES: [name: SoundName, from: number, to: number][] = [
  ...NAMES.map((name): [SoundName, number, number] => [name, 0, FILES[name].at]),
  ...SIGNALS.map((at, i): [SoundName, number, number] => [
    'cutdown',
    i === 0 ? 0 : SIGNALS[i - 1]! + 0.32,
    at,
  ]),
  ['cutdown', cutdown.end, FILES.cutdown.len],
  ['goal', goal.end, 19.3],
  ['president', 0, 0.86],
  ['president', president.end, FILES.president.len],
];

/** Where something loud must begin. */
const STARTS: [name: SoundName, at: number][] = [
  ...NAMES.filter((name) => !(name in CUES)).map((name): [SoundName, number] => [
    name,
    FILES[name].at,
  ]),
  ...SIGNALS.map((at): [SoundName, number] => ['cutdown', at]),
  ['goal', goal.explosion],
  ['president', president.impact],
];

test('the recordings are small enough to be fetched on a phone', () => {
  const bytes = NAMES.reduce((sum, name) => sum + statSync(fileOf(name)).size, 0);
  expect(bytes).toBeLessThan(2 * 1024 * 1024);
});

pageTest('a browser hears every sound where the game expects it', async ({ page }) => {
  const heard = {} as Record<SoundName, Heard>;
  for (const name of NAMES) {
    const file = await page.evaluate(listen, {
      base64: readFileSync(fileOf(name), 'base64'),
      step: STEP,
    });
    const full = 10 ** (-RECIPES[name].level / 20);
    heard[name] = { ...file, peaks: file.peaks.map((peak) => full * peak) };
  }

  for (const name of NAMES) {
    const { at, len } = FILES[name];
    const { seconds, channels, peaks } = heard[name];
    expect.soft(seconds, `${name} lasts`).toBeCloseTo(at + len, 2);
    expect.soft(channels, `${name} has channels`).toBe(/^(goal|president)$/.test(name) ? 2 : 1);
    expect.soft(Math.max(...peaks), `${name} at its loudest`).toBeGreaterThan(0.8);
    expect.soft(Math.max(...peaks), `${name} at its loudest`).toBeLessThan(1);
  }
  for (const [name, from, to] of SILENCES) {
    const sound = loudest(heard[name], from, to - STEP);
    expect.soft(sound, `${name} from ${from} to ${to}`).toBeLessThan(AUDIBLE);
  }
  for (const [name, at] of STARTS) {
    expect.soft(loudest(heard[name], at, at + 0.05), `${name} at ${at}`).toBeGreaterThan(LOUD);
  }
});
