/**
 * What the arena's model files are called and hold. The tool that makes them and everybody who reads
 * them take the names and times from here. Metres, Y up, seconds; figures face +Z, their left is +X.
 */

/** Addresses as seen from the app page. */
export const MODEL_FILES = {
  athlete: '../velbo-nimbra-blender/athletes/athlete-v2.glb',
  ball: '../velbo-nimbra-blender/athletes/ball.glb',
  dice: '../velbo-tolvar-moments-v6/assets/dice-ceremony.glb',
  card: '../velbo-tolvar-moments-v6/assets/card-ceremony.glb',
  president: '../velbo-tolvar-moments-v6/assets/president.glb',
} as const;

export const HALL_FILES = {
  status: 'asset-status.json',
  fixtures: '../velbo-sorvik-v5/fixtures.json',
  lightmaps: '../velbo-sorvik-v5/runtime/lightmaps.json',
  /** Beside the lightmaps' list, which names it. */
  model: 'arena-baked.glb',
} as const;

/** What is asked for after "?v=": a new one makes browsers drop the file that they have. */
export const MODEL_VERSION = { athlete: 'm14', ceremony: '9' } as const;

export type Side = 'L' | 'R';
export const SIDES: readonly Side[] = ['L', 'R'];
export const FINGERS = ['Index', 'Middle', 'Ring', 'Pinky', 'Thumb'] as const;
export const PHALANGES = [1, 2, 3] as const;

type Digit = `${(typeof FINGERS)[number]}${(typeof PHALANGES)[number]}`;
type Paired = 'Thigh' | 'Shin' | 'Foot' | 'Eye' | 'Lid' | 'UpperArm' | 'Forearm' | 'Hand' | Digit;

/** A node that clips and solvers turn. All are unturned at rest. */
export type Control = 'AthleteRoot' | 'Hips' | 'Chest' | 'Head' | `${Paired}${Side}`;
/** A skin's joint is called like the control that moves it, with this in front. */
export const JOINT_PREFIX = 'DEF_';

/** Extras of nodes: the gait table as a JSON text on the root, and the axis about which a phalanx closes. */
export const GAIT_EXTRA = 'gait';
export const FLEX_EXTRA = 'flexAxisGltf';

/** Points of the sole, seen from the ankle. */
export const SOLE = { heel: [0, -0.09, -0.06], ball: [0, -0.09, 0.14] } as const;
/** From the wrist to where a palm holds something. */
export const PALM = 0.12;

/** What a mesh is made of; dressing goes by these names. */
export const ROLES = [
  'Jersey',
  'Shorts',
  'Socks',
  'Boots',
  'Trim',
  'Skin',
  'Lips',
  'Mouth',
  'Hair',
  'Eyes',
  'EyeWhite',
] as const;
export type Role = (typeof ROLES)[number];
/** Pieces of them that are dressed on their own: the name up to "." says what they are made of. */
export const PIECES = ['Jersey.back', 'Jersey.sleeve', 'Skin.arm', 'Skin.hand'] as const;
export type Piece = Role | (typeof PIECES)[number];
/** What a back's print covers, as shares of the way round the shirt and down from its collar. */
export const BACK = { left: 0.65, right: 0.85, top: 0.182, bottom: 0.568 } as const;

export interface GaitEntry {
  /** m/s at which the cycle plants its feet without sliding. */
  speed: number;
  /** Metres covered in a cycle. */
  stride: number;
  /** Seconds of clip time of a cycle. */
  cycle: number;
}

const gait = (speed: number, cycle: number): GaitEntry => ({ speed, cycle, stride: speed * cycle });

/** Cycles of steps. The shuffle goes to the left. */
export const GAITS = {
  Stroll: gait(0.7, 1.2),
  Walk: gait(1.4, 1),
  Jog: gait(3, 0.74),
  Run: gait(5, 0.66),
  Sprint: gait(8, 0.46),
  Backpedal: gait(2.6, 0.58),
  Shuffle: gait(2.3, 0.44),
} as const;
export type GaitName = keyof typeof GAITS;

/** Part of a cycle after which the left foot ends its swing, about to land; the right one half a cycle later. */
export const SWING_END = 0.93;

/** Other clips that repeat, and their lengths. A shield keeps off an opponent on the right. */
export const LOOPS = {
  Idle: 4,
  Dribble: GAITS.Jog.cycle,
  Shield: 2,
  KeeperSet: 1.6,
  KeeperHold: 2.4,
  Wall: 2.8,
} as const;

/**
 * Clips that play once. `contact` is when foot, head, shoulder or hands meet the ball or the man; a
 * dive's is its full stretch. One-sided ones are: kicks with the right foot, a charge and dives to the
 * right, dribbling moves that leave to the left.
 */
export const GESTURES = {
  Shoot: { length: 0.9, contact: 8 / 30 },
  Pass: { length: 0.7, contact: 0.2 },
  Tackle: { length: 0.65, contact: 0.28 },
  SlideTackle: { length: 1, contact: 0.24 },
  ShoulderCharge: { length: 0.62, contact: 0.26 },
  Stumble: { length: 0.5, contact: null },
  Fall: { length: 1.5, contact: null },
  Evade: { length: 0.4, contact: null },
  Header: { length: 0.95, contact: 0.37 },
  ChestControl: { length: 0.6, contact: 0.1 },
  Cut: { length: 0.45, contact: null },
  Feint: { length: 0.6, contact: null },
  StepOver: { length: 0.6, contact: null },
  KeeperDive: { length: 1, contact: 0.4 },
  KeeperDiveLow: { length: 1, contact: 0.4 },
  KeeperDiveHigh: { length: 1, contact: 0.4 },
  KeeperGetUp: { length: 0.6, contact: null },
  KeeperBlock: { length: 0.9, contact: 0.36 },
  KeeperCatchHigh: { length: 1, contact: 0.45 },
  KeeperPunch: { length: 1, contact: 0.42 },
  KeeperThrow: { length: 0.8, contact: 0.24 },
  Celebrate: { length: 3.2, contact: null },
  Cheer: { length: 2.3, contact: null },
  Dismay: { length: 2.6, contact: null },
} as const;
export type GestureName = keyof typeof GESTURES;
/** How the scorer, his side and the beaten one take a goal. */
export const GOAL_GESTURES = ['Celebrate', 'Cheer', 'Dismay'] as const;

/** A dive's feet leave the ground, its body meets it, and nothing moves any more. */
export const DIVE_TIMES = { leave: 0.16, ground: 0.62, still: 0.8 } as const;

export const DICE = {
  clip: 'DiceThrow',
  length: 8,
  /** Moves through the air; what hangs below it turns the drawn face up. */
  die: 'TolvarDie',
  orient: 'DieOrient',
  raise: 1.6,
  release: 3.3,
  impact: 4.03,
  rest: 4.95,
  close: 5.7,
  /** Half an edge of the die. */
  half: 0.16,
} as const;

/** Outward directions of the die's faces 0 to 5, and what stands on them. */
export const DIE_FACES = [
  { normal: [0, 1, 0], label: '3×3' },
  { normal: [0, -1, 0], label: '2×2' },
  { normal: [0, 0, 1], label: '1×1' },
  { normal: [0, 0, -1], label: '3×3' },
  { normal: [1, 0, 0], label: '2×2' },
  { normal: [-1, 0, 0], label: '1×1' },
] as const;

export const CARD = {
  clip: 'CardReveal',
  length: 7,
  /** The mesh that takes the printed front; its image's top is at v = 0. */
  front: 'CardFrontArt',
  flip: 2.3,
  shown: 3,
} as const;

/** Follows the president's music: 120 beats a minute. */
export const PRESIDENT = {
  clip: 'PresidentWalk',
  length: 13.63,
  show: 1.13,
  cut: 5.63,
  stop: 10.78,
  reverse: 11.63,
  back: 12.63,
} as const;

/** Values of a hall node's extra `architectureLayer`; its name is "LAYER / material". */
export const LAYER_EXTRA = 'architectureLayer';
export const HALL_LAYERS = [
  'SHELL',
  'NEAR_WALL',
  'FAR_WALL',
  'STANDS',
  'LOWER',
  'ROOF',
  'CROWD',
] as const;
/** Parts of material names: signs that name the clubs, and glowing edges that change colour. */
export const SIGN_MATERIAL = 'screen-white';
export const ACCENT_MATERIAL = 'amber';
/** Everybody who sits in the hall is one mesh. */
export const CROWD_MESH = 'CROWD / people';
/**
 * What reserves wear on the benches: their club's place in the pairing, and a kit's field. The model has it in
 * white; its points' alpha, which nobody sees, is the place in this list.
 */
export const RESERVES_WEAR = [
  [0, 'kit'],
  [0, 'shorts'],
  [0, 'socks'],
  [1, 'kit'],
  [1, 'shorts'],
  [1, 'socks'],
] as const;
/** Ids of the lamps above the pitch begin with this. */
export const PITCH_LAMP = 'Pitch grid ';
