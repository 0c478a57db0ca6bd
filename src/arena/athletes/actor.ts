import type { AnimationAction, AnimationMixer, Object3D, SkinnedMesh, Vector3 } from 'three';
import type { MatchEvent } from '#engine';
import type { GaitEntry, GaitName, GestureName, Side } from '../assetContract.ts';
import type { AthleteRig } from '../base/athlete/rig.ts';
import type { DrawnView } from '../base/drawnView.ts';

/** What all athletes of a frame are moved by. */
export interface ActedFrame {
  view: DrawnView;
  /** Seconds since the last frame, 0 to 0.1. */
  dt: number;
  /** New in this frame. */
  events: readonly MatchEvent[];
}

/** One athlete as a copy of the skinned model. */
export interface AthleteActor extends Motion {
  id: string;
  /** Where he stands and faces. */
  rig: AthleteRig;
  model: Object3D;
  body: SkinnedMesh;
  mixer: AnimationMixer;
  actions: Map<string, AnimationAction>;
  nodes: Map<string, Object3D>;
  /** The pose that the clips gave, before anything corrected it. */
  animationPose: readonly StoredNode[];
  /** What keeps his joints from leaping. */
  eased: readonly EasedNode[];
  /** He wears a keeper's outfit; none before he is first dressed. */
  keeper: boolean | null;
  gait: GaitTable | null;
  digits: readonly DigitJoint[];
}

/** What his pose remembers from frame to frame. */
export interface Motion {
  /** Smoothed m/s, and how far he is from standing to walking and from running to sprinting, 0 to 1. */
  speed: number;
  move: number;
  sprint: number;
  /** The body's heading, radians; a yaw ψ points along (sin ψ, cos ψ) of the pitch. */
  yaw: number;
  /** The view's time when he was last moved; none when new or reset. */
  lastElapsed: number | null;

  /** Phase of the forward steps and of those back or aside, 0 to 1. */
  gaitPhase: number;
  altPhase: number;
  /** Smoothed weights of the clips that face the ball. */
  alt: Record<FacingClip, number>;
  /** How much faster the next steps go, so that a foot arrives with the ball. */
  gaitWarp: number;

  /** Smoothed turn of his way in rad/s, lean in radians and acceleration in m/s². */
  yawRate: number;
  bank: number;
  acc: number;
  /** Heading of his way at the last frame, and the trunk's turn towards the ball. */
  head: number | null;
  twist: number;

  curl: number;
  /** Seconds to the next blink, and into the present one or -1. */
  blinkIn: number;
  blinkAge: number;
  eyeYaw: number;
  eyePitch: number;

  /** The gesture in play, if any. */
  shot: GestureState | null;
  /** How he takes a goal, and the seconds until he shows it. */
  mood: { name: GestureName; in: number } | null;
  /** Ids of what has been turned into gestures already. */
  stateId: string | null;
  moveId: string | null;
  gkMoveId: string | null;
  /** Where a keeper's hand goes. */
  reach: ReachTarget | null;

  locks: Record<Side, FootLock>;
  /** Where he was in the last frame, from where his feet stand; none: he has been put somewhere new. */
  lockAt: { x: number; z: number } | null;
  /** How far the whole body was lifted to put its lower sole on the turf. */
  ground: number;
  /** How far each foot is taken out of its stride for the ball, and the body after it. */
  legs: Record<Side, LegOffset>;
  lunge: Offset;
  /** How far the body goes for a ball in the air. */
  rise: Offset;
  /** The same for a keeper's hands. */
  arms: Record<Side, Offset>;
  stoop: Offset;
  /** The foot of his next touch. */
  touchSide: Side | null;
}

/** A node's transform as the clips left it. */
export interface StoredNode {
  node: Object3D;
  position: Vector3;
  quaternion: Object3D['quaternion'];
}

/** Clips of one who faces the ball, waits for it in a wall, or has it in his hands. */
export type FacingClip = 'Backpedal' | 'Shuffle' | 'KeeperSet' | 'KeeperHold' | 'Wall';

/** `start`: clip time of the first key. */
export type GaitTable = Partial<Record<GaitName, GaitEntry & { start: number }>> &
  Record<'Stroll' | 'Walk' | 'Jog' | 'Run' | 'Sprint', GaitEntry & { start: number }>;

export interface DigitJoint {
  node: Object3D;
  /** It closes about this. */
  axis: Vector3;
  /** Radians for a radian of the hand's curl. */
  gain: number;
}

/** A clip that plays once, over the steps. */
export interface GestureState {
  name: GestureName;
  /** Trunk and arms only; the legs keep their stride. */
  upper: boolean;
  /** For the other side than the one that it was made for. */
  mirror: boolean;
  action: AnimationAction;
  /** Seconds since it started, or of the engine's action that drives it; it ends at `duration`. */
  age: number;
  duration: number;
  /** Where the body turns meanwhile; none: as without it. */
  yaw: number | null;
  fadeIn: boolean;
  /** Its time follows the engine's action. */
  authoritative: boolean;
  dive: boolean;
  /** Clip time of a dive's full stretch. */
  peakAt: number;
  getup: boolean;
}

/** Metres of the pitch, `z` the ball's height; `age` in seconds. */
export interface ReachTarget {
  x: number;
  y: number;
  z: number;
  age: number;
  /** Age at which the ball is there. */
  due: number;
}

/** A joint that needs its time to follow. */
export interface EasedNode {
  node: Object3D;
  /** rad/s: as a rule, and at most. */
  speeds: readonly [eased: number, most: number];
  /** m/s; 0: it never leaves its place. */
  heave: number;
  /** Whose leg it belongs to, if any. */
  leg: Side | null;
  /** As the clips had it a frame ago, and as it was seen. */
  turn: Object3D['quaternion'];
  place: Vector3;
  shown: Object3D['quaternion'];
}

/** Metres of the arena. */
export interface Offset {
  x: number;
  y: number;
  z: number;
}

export interface LegOffset extends Offset {
  /** Of the toes, radians. */
  turn: number;
  /** It has more to do than to stand. */
  busy: boolean;
  touch: Touch;
}

/** What a foot is asked to do at the ball in this frame. */
export interface Touch {
  /** Of the way from where the clip has the foot; 0: the ball is left alone. */
  weight: number;
  /** The ball's middle in the arena. */
  ball: Vector3;
  /** Heading of the touch, radians. */
  way: number;
  /** None: it comes down beside the ball, to carry the kick. */
  manner: Manner | null;
}

/** How a foot meets the ball. */
export interface Manner {
  /** With its inside, or the instep. */
  inside: boolean;
  /** How far the body may go after it, metres. */
  lunge: number;
  /** How far the sole stays off the turf. */
  lift: number;
  /** How fast the foot leaves its stride, m/s. */
  speed: number;
}

export interface FootLock {
  locked: boolean;
  /** Seconds left of a step that the clip doesn't know of; 0: none. */
  step: number;
  /** The pinned point of the sole: 0 heel, 1 ball of the foot. */
  idx: 0 | 1;
  /** Where it is pinned on the ground, and how far the ankle is moved for it. */
  anchor: { x: number; z: number };
  corr: { x: number; z: number };
}

/** Where an athlete's legs and trunk point. */
export interface BodyOrientation {
  yaw: number;
  /** Of the trunk from the legs towards the ball, radians. */
  twist: number;
  /** Walking backwards, stepping aside, or in a keeper's stance. */
  back: boolean;
  shuffle: boolean;
  set: boolean;
  /** Side steps go to his left (1) or right (-1). */
  side: 1 | -1;
}
