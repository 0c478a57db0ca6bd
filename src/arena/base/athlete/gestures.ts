/*
 * Holds the key postures of the gestures that players make with the ball and against each other,
 * and picks one for an action. Keys are written for the right side only; `gesture` turns them into
 * full postures and mirrors them for the left when the module loads, so choosing a side later is
 * just a matter of reading the other field. In every gesture the beats rise and end at 2, which is
 * where move.ts drops a running swing. The postures are shared by all figures and must not be
 * changed while playing.
 */
import type { ViewPlayer } from '#engine';
import { mirrored, type Posture, type Stance, stance } from './posture.ts';

/** A gesture of the right side: postures at beats 0 (begins), 1 (meets the ball) and 2 (is over). */
export type Gesture = readonly { beat: number; right: Posture; left: Posture }[];

/**
 * Takes the beat off each key and hands the rest to `stance`, so whatever a key leaves out gets
 * the value that `stance` gives it.
 */
const gesture = (...keys: (Stance & { beat: number })[]): Gesture =>
  keys.map(({ beat, ...way }) => {
    // Kept in a variable because the left posture is derived from the finished right one, not from
    // the key.
    const right = stance(way);
    return { beat, right, left: mirrored(right) };
  });

/**
 * The first number of `legs` swings from -0.7 through 0.5 at the ball to 1.45 at beat 1.4, so the
 * leg is still rising after contact. The extra key at 0.5 folds the knee to 1.75 before it snaps
 * to 0.35 at beat 1. The twist reverses from 0.35 to -0.45, against the leg.
 */
export const SHOOT = gesture(
  {
    beat: 0,
    bend: 0.05,
    twist: 0.35,
    legs: [-0.7, 0.06, 1.3, 0.25, 0.06, 0.35],
    arms: [-0.6, 0.5, 0.5, 0.7, 1, 0.4],
  },
  {
    beat: 0.5,
    roll: 0.1,
    bend: 0.1,
    twist: 0.3,
    legs: [-0.55, 0.06, 1.75, 0.2, 0.06, 0.4],
    arms: [-0.7, 0.5, 0.4, 0.8, 1.1, 0.4],
  },
  {
    beat: 1,
    roll: 0.16,
    bend: 0.22,
    twist: -0.1,
    legs: [0.5, 0.06, 0.35, 0.05, 0.06, 0.3],
    arms: [-0.4, 0.6, 0.4, 0.2, 1, 0.5],
  },
  {
    beat: 1.4,
    roll: 0.12,
    bend: 0.25,
    twist: -0.45,
    legs: [1.45, 0.06, 0.2, -0.15, 0.06, 0.12],
    arms: [0.5, 0.6, 0.5, -0.5, 0.7, 0.5],
  },
  {
    beat: 2,
    bend: 0.1,
    twist: -0.1,
    legs: [0.5, 0.06, 0.5, 0, 0.06, 0.15],
    arms: [0, 0.3, 0.5, 0, 0.3, 0.5],
  },
);
/** A keeper pushes the ball off his chest. */
export const THROW = gesture(
  {
    beat: 1,
    bend: 0.05,
    legs: [-0.2, 0.06, 0.3, 0.35, 0.06, 0.35],
    arms: [0.9, 0.05, 1.1, 0.9, 0.05, 1.1],
  },
  {
    beat: 1.3,
    bend: 0.3,
    legs: [-0.4, 0.06, 0.45, 0.5, 0.06, 0.5],
    arms: [1.6, 0, 0.05, 1.6, 0, 0.05],
  },
  {
    beat: 2,
    bend: 0.1,
    legs: [-0.1, 0.06, 0.2, 0.15, 0.06, 0.2],
    arms: [0.4, 0.2, 0.5, 0.4, 0.2, 0.5],
  },
);
/** A keeper stoops for a low ball and comes up with it. */
export const GATHER = gesture(
  {
    beat: 0,
    bend: 0.2,
    legs: [0.2, 0.08, 0.4, 0.1, 0.08, 0.4],
    arms: [0.4, 0.1, 0.5, 0.4, 0.1, 0.5],
  },
  {
    beat: 1,
    pitch: 0.45,
    bend: 0.75,
    legs: [1.5, 0.12, 1.6, 0.75, 0.12, 1.7],
    arms: [1.25, -0.05, 0.15, 1.25, -0.05, 0.15],
  },
  {
    beat: 2,
    bend: 0.1,
    legs: [0.2, 0.06, 0.3, 0.1, 0.06, 0.3],
    arms: [0.5, 0.05, 1.35, 0.5, 0.05, 1.35],
  },
);
/**
 * A smaller shot: the leg goes from -0.45 to 0.95 instead of -0.7 to 1.45, and the knee folds to
 * 0.9 at most. The second number of `legs` starts at 0.25, which holds the leg away from the body.
 */
const PASS = gesture(
  {
    beat: 0,
    bend: 0.08,
    twist: 0.2,
    legs: [-0.45, 0.25, 0.9, 0.15, 0.06, 0.3],
    arms: [-0.4, 0.4, 0.6, 0.4, 0.6, 0.6],
  },
  {
    beat: 1,
    bend: 0.15,
    twist: -0.05,
    legs: [0.45, 0.2, 0.3, 0.1, 0.06, 0.3],
    arms: [-0.3, 0.4, 0.6, 0.1, 0.6, 0.6],
  },
  {
    beat: 1.4,
    bend: 0.12,
    twist: -0.2,
    legs: [0.95, 0.1, 0.2, 0, 0.06, 0.2],
    arms: [0.3, 0.4, 0.6, -0.3, 0.5, 0.6],
  },
  {
    beat: 2,
    bend: 0.08,
    legs: [0.3, 0.05, 0.35, 0, 0.06, 0.15],
    arms: [0, 0.25, 0.6, 0, 0.25, 0.6],
  },
);
/**
 * Stays on its feet, unlike SLIDE: the pitch never passes 0.1, and only the leg reaches out, to
 * 1.15 at beat 1, with the knee almost straight at 0.25.
 */
const TACKLE = gesture(
  {
    beat: 0,
    pitch: 0.1,
    bend: 0.25,
    twist: 0.15,
    legs: [0.5, 0.06, 0.7, 0.1, 0.06, 0.6],
    arms: [0.1, 0.9, 0.5, 0.2, 0.9, 0.5],
  },
  {
    beat: 1,
    pitch: 0.1,
    bend: 0.3,
    twist: 0.15,
    legs: [1.15, 0.06, 0.25, -0.35, 0.06, 0.75],
    arms: [-0.3, 1, 0.4, 0.5, 1, 0.4],
  },
  {
    beat: 2,
    pitch: 0.05,
    bend: 0.12,
    twist: 0.15,
    legs: [0.4, 0.06, 0.5, 0, 0.06, 0.4],
    arms: [0.1, 0.4, 0.6, 0.1, 0.4, 0.6],
  },
);
/**
 * Names no legs, since the push comes from the trunk: roll and side both lean the same way and are
 * deepest at beat 1, at -0.28 and -0.22. Height stays at 0.9 throughout.
 */
const SHOULDER = gesture(
  {
    beat: 0,
    height: 0.9,
    roll: -0.1,
    bend: 0.15,
    side: -0.12,
    arms: [-0.1, 0.25, 1.3, 0.3, 0.7, 0.7],
  },
  {
    beat: 1,
    height: 0.9,
    roll: -0.28,
    bend: 0.2,
    side: -0.22,
    arms: [-0.2, 0.35, 1.5, 0.4, 1, 0.6],
  },
  { beat: 2, height: 0.9, bend: 0.1, arms: [0, 0.25, 1.2, 0, 0.3, 1.2] },
);
/** On the hip, the upper leg stretched towards the ball, then up over the bent one. */
const SLIDE = gesture(
  {
    beat: 0,
    pitch: -0.3,
    bend: 0.3,
    legs: [0.6, 0.1, 0.5, 0.4, 0.1, 1],
    arms: [0.3, 0.7, 0.5, -0.3, 0.6, 0.4],
  },
  {
    beat: 0.7,
    pitch: -1.05,
    roll: 0.35,
    turn: 0.3,
    bend: 0.45,
    side: -0.1,
    twist: -0.2,
    legs: [0.45, 0.05, 0.1, 0.42, 0.35, 0.2],
    arms: [0.6, 1, 0.4, -0.9, 0.5, 0.3],
  },
  {
    beat: 1.35,
    pitch: -1.1,
    roll: 0.4,
    turn: 0.3,
    bend: 0.5,
    side: -0.1,
    twist: -0.2,
    legs: [0.42, 0.05, 0.08, 0.42, 0.35, 0.15],
    arms: [0.5, 0.9, 0.4, -0.9, 0.5, 0.3],
  },
  {
    beat: 1.75,
    pitch: 0.35,
    bend: 0.55,
    legs: [1.6, 0.1, 1.6, 0.5, 0.1, 1.7],
    arms: [0.4, 0.3, 0.5, 0.3, 0.3, 0.4],
  },
  {
    beat: 2,
    pitch: 0.15,
    bend: 0.25,
    legs: [0.7, 0.05, 0.8, 0, 0.05, 0.5],
    arms: [0.1, 0.25, 0.8, 0.1, 0.25, 0.8],
  },
);
/**
 * The leg goes out sideways more than forwards: its second number rises from 0.3 to 0.95 at beat 1
 * while the knee straightens from 0.6 to 0.1.
 */
const BLOCK = gesture(
  {
    beat: 0,
    bend: 0.15,
    twist: 0.15,
    legs: [0.3, 0.3, 0.6, 0.2, 0.1, 0.6],
    arms: [-0.4, 0.3, 0.9, -0.4, 0.3, 0.9],
  },
  {
    beat: 1,
    bend: 0.1,
    twist: 0.15,
    legs: [0.5, 0.95, 0.1, 0.4, 0.15, 0.9],
    arms: [-0.5, 0.35, 1, -0.5, 0.35, 1],
  },
  {
    beat: 2,
    bend: 0.1,
    twist: 0.15,
    legs: [0.2, 0.15, 0.4, 0.1, 0.1, 0.4],
    arms: [-0.1, 0.25, 0.7, -0.1, 0.25, 0.7],
  },
);
/** Up before the ball comes, the forehead through it, and down again. */
export const HEADER = gesture(
  {
    beat: 0,
    pitch: 0.1,
    bend: 0.25,
    legs: [0.5, 0.06, 0.9, 0.5, 0.06, 0.9],
    arms: [-0.7, 0.4, 0.6, -0.7, 0.4, 0.6],
  },
  {
    beat: 0.6,
    height: 1.25,
    pitch: -0.1,
    bend: -0.15,
    nod: -0.2,
    legs: [-0.35, 0.06, 0.9, -0.1, 0.06, 0.7],
    arms: [0.5, 0.8, 0.9, 0.5, 0.8, 0.9],
  },
  {
    beat: 1,
    height: 1.34,
    pitch: 0.1,
    bend: 0.25,
    nod: 0.25,
    legs: [-0.1, 0.06, 0.6, 0.1, 0.06, 0.5],
    arms: [-0.4, 0.8, 0.9, -0.4, 0.8, 0.9],
  },
  {
    beat: 1.6,
    height: 0.9,
    pitch: 0.1,
    bend: 0.2,
    legs: [0.3, 0.06, 0.6, 0.2, 0.06, 0.5],
    arms: [0, 0.6, 0.7, 0, 0.6, 0.7],
  },
  {
    beat: 2,
    bend: 0.05,
    legs: [0.15, 0.06, 0.3, 0.1, 0.06, 0.25],
    arms: [0, 0.25, 0.6, 0, 0.25, 0.6],
  },
);
/**
 * Tips forwards without a key for height or legs; the pitch peaks at 0.35 on beat 1 and is nearly
 * gone by beat 2.
 */
const STUMBLE = gesture(
  { beat: 0, pitch: 0.15, bend: 0.3, arms: [0.9, 0.7, 0.4, 0.6, 0.9, 0.4] },
  { beat: 1, pitch: 0.35, bend: 0.5, arms: [1.3, 0.6, 0.3, 1.1, 0.8, 0.3] },
  { beat: 2, pitch: 0.05, bend: 0.15, arms: [0.2, 0.3, 0.6, 0.2, 0.3, 0.6] },
);
/**
 * A hop over a challenge: the height goes from 0.95 to 1.25 at beat 1 and back to 0.9, with both
 * knees drawn up most at the top.
 */
const EVADE = gesture(
  {
    beat: 0,
    height: 0.95,
    roll: 0.1,
    bend: 0.1,
    legs: [0.6, 0.06, 1, 0.5, 0.06, 0.9],
    arms: [0.2, 1, 0.5, 0.2, 1, 0.5],
  },
  {
    beat: 1,
    height: 1.25,
    roll: 0.12,
    bend: 0.15,
    legs: [0.9, 0.06, 1.3, 0.6, 0.06, 1.2],
    arms: [0.3, 1.3, 0.5, 0.3, 1.3, 0.5],
  },
  {
    beat: 2,
    height: 0.9,
    bend: 0.1,
    legs: [0.3, 0.06, 0.5, 0.1, 0.06, 0.4],
    arms: [0, 0.4, 0.5, 0, 0.4, 0.5],
  },
);

export type Action = NonNullable<ViewPlayer['action']>;

/**
 * Only tackles and blocks look at the style; one that has no gesture of its own falls back to the
 * standing version. THROW and GATHER belong to no kind of action and are never returned here.
 * There is no default case, so under strict null checks a new kind without a gesture fails to
 * compile.
 */
export function gestureOf({ kind, style }: Action): Gesture {
  switch (kind) {
    case 'shoot':
      return SHOOT;
    case 'pass':
      return PASS;
    case 'tackle':
      // SLIDE has no key at beat 1. The ball is met between its keys at 0.7 and 1.35, which are
      // almost the same posture, so the body is already down and holds still around the contact.
      return style === 'slide' ? SLIDE : style === 'shoulder' ? SHOULDER : TACKLE;
    case 'block':
      return style === 'slide' ? SLIDE : BLOCK;
    case 'header':
      return HEADER;
    case 'stumble':
      return STUMBLE;
    case 'evade':
      return EVADE;
  }
}
