import type { Manner } from './actor.ts';

/** How far the body follows a foot, metres. */
const LUNGE = 0.25;
/** How fast feet go to the ball, m/s. */
const KICKING = 26;
const STEPPING = 8;

export const KICK: Manner = { inside: false, lunge: LUNGE, lift: 0, speed: KICKING };
export const PUSH: Manner = { inside: true, lunge: LUNGE, lift: 0.02, speed: KICKING };
export const WIN: Manner = { inside: true, lunge: LUNGE, lift: 0, speed: KICKING };
/** Thrown into a shot. */
export const BLOCK: Manner = { ...WIN, lunge: 0.6 };
export const STOP: Manner = { inside: true, lunge: LUNGE, lift: 0.03, speed: STEPPING };
export const DRIBBLE: Manner = { inside: false, lunge: 0, lift: 0.03, speed: STEPPING };
/** A touch that nobody could foresee. */
export const TAP: Manner = { ...DRIBBLE, speed: KICKING };
