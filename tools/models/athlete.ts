/*
 * Builds the model file of the outfield figure with its clips. Head and dress are shaped into one
 * clay, which the file turns into a figure; then poses are recorded as clips under the names that
 * the arena's asset contract uses. Gaits and the dribble are functions of a phase and go through
 * cycle, while stances and gestures are lists of keys and go through play.
 */
import {
  GAIT_EXTRA,
  GAITS,
  type GaitName,
  GESTURES,
  type GestureName,
  LOOPS,
  type Role,
} from '../../src/arena/assetContract.ts';
import { Clay } from './clay.ts';
import { sculptHead } from './head.ts';
import { type Colours, ModelFile } from './modelFile.ts';
import { dribble, GAIT_POSES } from './motion/gaits.ts';
import { OUTFIELD } from './motion/gestures.ts';
import { AFTER_GOAL } from './motion/goal.ts';
import { KEEPER } from './motion/keeper.ts';
import { type Movement, movement } from './motion/keys.ts';
import type { Pose } from './motion/pose.ts';
import { keyTimes, LIVE, record } from './motion/record.ts';
import { STANCES } from './motion/stances.ts';
import { dressPlayer } from './player.ts';

/** How a player looks before he is dressed in his club's colours. */
export const PLAYER_COLOURS: Colours = {
  Jersey: { colour: 0xf5f7fb, roughness: 0.83 },
  Shorts: { colour: 0x204dcc, roughness: 0.8 },
  Socks: { colour: 0xf5f7fb, roughness: 0.8 },
  Boots: { colour: 0x1748ad, roughness: 0.43 },
  Trim: { colour: 0x204dcc, roughness: 0.8 },
  Skin: { colour: 0xb57653, roughness: 0.6 },
  Lips: { colour: 0x955d41, roughness: 0.5 },
  Mouth: { colour: 0x120807, roughness: 0.8 },
  Hair: { colour: 0x18140f, roughness: 0.8 },
  Eyes: { colour: 0x3a2412, roughness: 0.25 },
  EyeWhite: { colour: 0xd9d2c8, roughness: 0.22 },
} satisfies Record<Role, Colours[string]>;

/**
 * Keys for a second of a stance or gesture.
 */
const RATE = 30;
/**
 * Keys for one whole cycle, however long it lasts.
 */
const GAIT_KEYS = 32;

/** The player of the pitch with everything that he can do. */
export function athlete(): ModelFile {
  const clay = new Clay();
  sculptHead(clay, 1);
  dressPlayer(clay, 1);
  const file = new ModelFile();
  const controls = file.figure(clay, PLAYER_COLOURS);
  // The table that sets the clips' lengths below also travels in the model, so whoever reads it
  // there finds the cycles that were recorded.
  controls.get('AthleteRoot')!.setExtras({ [GAIT_EXTRA]: JSON.stringify(GAITS) });

  const cycle = (name: string, length: number, poseAt: (phase: number) => Pose) => {
    // The rate follows from the length: a cycle of 0.8 seconds gets 32 / 0.8 = 40 keys a second,
    // and at 0.2 seconds its phase is 0.25.
    const times = keyTimes(length, GAIT_KEYS / length);
    file.clip(record(name, times, (time) => poseAt(time / length), LIVE));
  };
  const play = (name: string, length: number, keys: Movement, contact?: number | null) =>
    file.clip(record(name, keyTimes(length, RATE, contact), movement(keys), LIVE));

  for (const [name, keys] of Object.entries(STANCES)) {
    play(name, LOOPS[name as keyof typeof LOOPS], keys);
  }
  cycle('Dribble', LOOPS.Dribble, dribble);
  for (const [name, gait] of Object.entries(GAITS)) {
    cycle(name, gait.cycle, GAIT_POSES[name as GaitName]);
  }
  // If two of these sets shared a name, the later one would win. A name without an entry in
  // GESTURES throws on the next line.
  for (const [name, keys] of Object.entries({ ...OUTFIELD, ...KEEPER, ...AFTER_GOAL })) {
    const { length, contact } = GESTURES[name as GestureName];
    // The moment of contact goes to keyTimes along with the length; stances pass none.
    play(name, length, keys, contact);
  }
  return file;
}
