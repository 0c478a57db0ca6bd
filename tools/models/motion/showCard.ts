/*
 * Gives the turn of a card and the pose of the figure that shows it, both as functions of one
 * time. The card stays at a fixed place and turns half round about Y, while the hands follow keys
 * of their own. The two share no state: CARD.flip and CARD.shown, read by both, keep them in step.
 */
import { CARD } from '../../../src/arena/assetContract.ts';
import { type Key, movement } from './keys.ts';
import { arms, feet, type Hand, hands, type Pose } from './pose.ts';
import { blinking, breathe, held, ramp, type Thing } from './staging.ts';

const CARD_PLACE = [-0.04, 1.28, 0.4] as const;
const flip = ramp([0, Math.PI], [CARD.flip, Math.PI], [CARD.shown, 0], [CARD.length, 0]);

/** Its back is to be seen until it is turned. */
export const cardAt = (time: number): Thing => ({ place: CARD_PLACE, turn: [0, flip(time), 0] });

/** Palms up, fingers on the card's lower edge. */
const UNDER: Hand = [1.15, -1.35];
/**
 * Each wrist is 0.095 to its side of the card's middle, as 0.055 and -0.135 lie about -0.04. If
 * CARD_PLACE moves, these must move too.
 */
const CORNERS = { wristL: held(0.055, 1, 0.345), wristR: held(-0.135, 1, 0.345) };
/**
 * CARD.flip has to stay between 1.9 and 2.65, and CARD.shown between 2.65 and 3.35, or the keys
 * lose their order in time.
 */
const SHOW_KEYS: Key[] = [
  {
    at: 0,
    hips: [0, 0.95, 0],
    chest: [0.06, 0, 0],
    head: [0.02, 0.1, 0],
    ...feet(0.15, 0, 0.13, 0, 0.2, 0),
    ...arms(0.3, 0.3, 1, 0.1),
    ...CORNERS,
    ...hands(...UNDER),
    eyes: [0, 0.12],
  },
  { at: 1.4, head: [-0.02, 0.14, 0], eyes: [0, 0.08] },
  { at: 1.9, head: [0.16, 0, 0], eyes: [0.2, 0], ...CORNERS, handL: UNDER },
  // The right hand's fingers turn it while the left one makes room.
  {
    at: CARD.flip,
    wristL: held(0.2, 1.02, 0.32),
    wristR: held(-0.06, 0.99, 0.35),
    handL: [0.5, -0.9],
  },
  { at: 2.65, head: [0.16, 0, 0], chest: [0.05, 0, 0], wristL: held(0.25, 1.05, 0.3) },
  {
    at: CARD.shown,
    wristL: held(0.2, 1.02, 0.32),
    wristR: held(-0.06, 0.99, 0.35),
    handL: [0.5, -0.9],
  },
  {
    at: 3.35,
    chest: [0.02, 0, 0],
    head: [-0.06, 0.14, 0.03],
    ...CORNERS,
    handL: UNDER,
    eyes: [0, 0.08],
  },
  { at: 5, head: [-0.03, 0.12, -0.02], eyes: [0, 0.08] },
  { at: CARD.length, chest: [0.04, 0, 0], head: [-0.03, 0.14, 0], eyes: [0, 0.08], ...CORNERS },
];
const showing = movement({ keys: SHOW_KEYS });
const showBlinks = blinking([0.9, 1.75, 3.25, 5.4]);

export const showCard = (time: number): Pose =>
  breathe({ ...showing(time), curlL: [0.25], curlR: [0.25], lids: showBlinks(time) }, time);
