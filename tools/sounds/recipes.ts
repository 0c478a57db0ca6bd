import type { SoundName } from '#audio';
import { bounces, KICK, net, PASS, PUNT, strike } from './ball.ts';
import { countdown } from './countdown.ts';
import { applause, gasp, roar } from './crowd.ts';
import { cleats } from './feet.ts';
import { goal } from './goal.ts';
import { post } from './iron.ts';
import { president } from './president.ts';
import type { Random, Signal, Stereo } from './signal.ts';
import { whistle } from './whistle.ts';

interface Recipe {
  /** dB; 0 is the loudest that a file can hold. A goal has no rival, and no whistle hurts. */
  level: number;
  sound: (random: Random) => Signal | Stereo;
}

/** How each recording comes about, from the moment on at which the game starts it. */
export const RECIPES: Record<SoundName, Recipe> = {
  pass: { level: 0, sound: (random) => strike(random, PASS) },
  kick: { level: -2, sound: (random) => strike(random, KICK) },
  punt: { level: -2, sound: (random) => strike(random, PUNT) },
  net: { level: -2, sound: net },
  post1: { level: -4, sound: (random) => post(random, { lowest: 412, ring: 3.8, seconds: 2.2 }) },
  post2: { level: -4, sound: (random) => post(random, { lowest: 318, ring: 1.9, seconds: 1.2 }) },
  whistle: {
    level: -8,
    sound: (random) => whistle(random, { pitch: 2780, trill: 33, breath: 0.95, seconds: 1.6 }),
  },
  whistleEnd: {
    level: -8,
    sound: (random) => whistle(random, { pitch: 3020, trill: 39, breath: 1.08, seconds: 1.25 }),
  },
  crowdGoal: { level: -4, sound: (random) => roar(random, 5) },
  applause: { level: 0, sound: applause },
  gasp: { level: -2, sound: gasp },
  cleats: { level: -3, sound: cleats },
  freekick: { level: 0, sound: bounces },
  cutdown: { level: -4, sound: countdown },
  goal: { level: 0, sound: goal },
  president: { level: -4, sound: president },
};
