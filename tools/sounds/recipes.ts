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

/** How each recording comes about, from the moment on at which the game starts it. */
export const RECIPES: Record<SoundName, (random: Random) => Signal | Stereo> = {
  pass: (random) => strike(random, PASS),
  kick: (random) => strike(random, KICK),
  punt: (random) => strike(random, PUNT),
  net,
  post1: (random) => post(random, { lowest: 412, ring: 3.8, seconds: 2.2 }),
  post2: (random) => post(random, { lowest: 318, ring: 1.9, seconds: 1.2 }),
  whistle: (random) => whistle(random, { pitch: 2780, trill: 33, breath: 0.95, seconds: 1.6 }),
  whistleEnd: (random) => whistle(random, { pitch: 3020, trill: 39, breath: 1.08, seconds: 1.25 }),
  crowdGoal: (random) => roar(random, 5),
  applause,
  gasp,
  cleats,
  freekick: bounces,
  cutdown: countdown,
  goal,
  president,
};
