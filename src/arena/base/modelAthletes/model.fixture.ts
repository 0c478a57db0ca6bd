/** A man of boxes with the bones, materials and clips that the arena's models must have. */
import {
  AnimationClip,
  Bone,
  BoxGeometry,
  type BufferGeometry,
  Euler,
  Float32BufferAttribute,
  Group,
  IcosahedronGeometry,
  Mesh,
  MeshBasicMaterial,
  Quaternion,
  QuaternionKeyframeTrack,
  Skeleton,
  SkinnedMesh,
  Uint16BufferAttribute,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';

type Triple = [number, number, number];

/** Each bone's parent, its place on it, and whether it hangs: what it carries lies along its +Y. */
const BONES: Record<string, [parent: string | null, at: Triple, hangs?: boolean]> = {
  Hips: [null, [0, 0.95, 0]],
  Torso: ['Hips', [0, 0.15, 0]],
  Head: ['Torso', [0, 0.46, 0]],
};
for (const [side, x] of [
  ['L', 1],
  ['R', -1],
] as const) {
  BONES[`UpperArm${side}`] = ['Torso', [0.24 * x, 0.36, 0], true];
  BONES[`LowerArm${side}`] = [`UpperArm${side}`, [0, 0.28, 0]];
  BONES[`UpperLeg${side}`] = ['Hips', [0.1 * x, -0.03, 0], true];
  BONES[`LowerLeg${side}`] = [`UpperLeg${side}`, [0, 0.42, 0]];
  BONES[`Foot${side}`] = [`LowerLeg${side}`, [0, 0.41, 0]];
  BONES[`Sole${side}`] = [`Foot${side}`, [0, 0.09, 0]];
}

/** Boxes of each material: their bone, place on it and size. */
const BOXES: Record<string, [bone: string, at: Triple, size: Triple][]> = {
  Shirt_Main: [
    ['Torso', [0, 0.14, 0], [0.4, 0.52, 0.24]],
    ['UpperArmL', [0, 0.1, 0], [0.12, 0.26, 0.13]],
    ['UpperArmR', [0, 0.1, 0], [0.12, 0.26, 0.13]],
  ],
  Pants: [
    ['Hips', [0, 0, 0], [0.36, 0.2, 0.24]],
    ['UpperLegL', [0, 0.14, 0], [0.17, 0.28, 0.2]],
    ['UpperLegR', [0, 0.14, 0], [0.17, 0.28, 0.2]],
  ],
  Skin: [
    ['Head', [0, 0.13, 0], [0.17, 0.26, 0.2]],
    ['Head', [0, -0.03, 0], [0.1, 0.1, 0.1]],
    ['UpperLegL', [0, 0.33, 0], [0.12, 0.2, 0.13]],
    ['UpperLegR', [0, 0.33, 0], [0.12, 0.2, 0.13]],
    ['LowerArmL', [0, 0.13, 0], [0.08, 0.32, 0.08]],
    ['LowerArmR', [0, 0.13, 0], [0.08, 0.32, 0.08]],
  ],
  Hair: [['Head', [0, 0.27, -0.02], [0.18, 0.06, 0.2]]],
  Eyes: [['Head', [0, 0.15, 0.1], [0.1, 0.02, 0.01]]],
  Socks: [
    ['LowerLegL', [0, 0.2, 0], [0.11, 0.38, 0.12]],
    ['LowerLegR', [0, 0.2, 0], [0.11, 0.38, 0.12]],
  ],
  Shoes: [
    ['FootL', [0, 0.045, -0.06], [0.1, 0.09, 0.27]],
    ['FootR', [0, 0.045, -0.06], [0.1, 0.09, 0.27]],
  ],
};

/** Turns of bones about X and Z at even moments of a clip; a limb swings ahead by a positive X. */
type Moves = Record<string, (number | [x: number, z: number])[]>;

const STILL: Moves = { UpperLegL: [0], UpperLegR: [0], LowerLegL: [0.1], LowerLegR: [0.1] };
const strides = (swing: number, knee: number): Moves => ({
  Torso: [0.1 * swing],
  UpperLegR: [swing, 0, -swing, 0, swing],
  UpperLegL: [-swing, 0, swing, 0, -swing],
  LowerLegR: [-0.2, -0.2, -0.6 * knee, -knee, -0.2],
  LowerLegL: [-0.6 * knee, -knee, -0.2, -0.2, -0.6 * knee],
  UpperArmR: [-swing, 0, swing, 0, -swing],
  UpperArmL: [swing, 0, -swing, 0, swing],
  LowerArmR: [1.2],
  LowerArmL: [1.2],
});
const KICK: Moves = { UpperLegR: [0, -0.9, 1.2, 0.6, 0], LowerLegR: [0, -1.2, 0, 0, 0] };
const dive = (side: number): Moves => ({
  Hips: [0, [0, side], [0, 1.5 * side], [0, 1.5 * side]],
  UpperArmL: [0, 2.9],
  UpperArmR: [0, 2.9],
});
const CLIPS: Record<string, [seconds: number, moves: Moves]> = {
  idle: [2, STILL],
  gk_idle: [2, { UpperLegL: [0.5], UpperLegR: [0.5], LowerLegL: [-0.9], LowerLegR: [-0.9] }],
  Man_Idle: [2, { ...STILL, UpperArmL: [0.1], UpperArmR: [0.1] }],
  jog: [0.7, strides(0.5, 1.1)],
  Man_Run: [0.6, strides(0.9, 1.8)],
  kick: [1.1, KICK],
  penalty: [2.1, KICK],
  tackle: [1.1, KICK],
  gk_dive: [2.9, dive(1)],
  gk_dive_m: [2.9, dive(-1)],
  gk_catch: [2, { UpperArmL: [0, 2, 0], UpperArmR: [0, 2, 0] }],
  receive: [0.6, { UpperLegR: [0, 0.6, 0] }],
  trip: [1.5, { Hips: [0, 1.4, 1.4] }],
  standup: [1.5, { Hips: [1.4, 0.7, 0] }],
  Man_Jump: [1, { UpperArmL: [0, 2.8, 0], UpperArmR: [0, 2.8, 0] }],
  Man_Clapping: [1, { UpperArmL: [1.4], UpperArmR: [1.4], LowerArmL: [0.5, 0.2, 0.5] }],
};

const rest = (bone: string) => new Euler(BONES[bone]![2] ? Math.PI : 0, 0, 0);

function clip(name: string, [seconds, moves]: [number, Moves]): AnimationClip {
  const tracks = Object.entries(moves).map(([bone, turns]) => {
    const keys = turns.length > 1 ? turns : [turns[0]!, turns[0]!];
    const times = keys.map((_, i) => (i * seconds) / (keys.length - 1));
    const values = keys.flatMap((turn) => {
      const [x, z] = [turn].flat() as [number, number?];
      // A positive turn about X takes upright bones forward and hanging ones back.
      const { x: from } = rest(bone);
      const ahead = /Arm|Leg/.test(bone) ? -x : x;
      return new Quaternion().setFromEuler(new Euler(from + ahead, 0, z ?? 0)).toArray();
    });
    return new QuaternionKeyframeTrack(`${bone}.quaternion`, times, values);
  });
  return new AnimationClip(name, seconds, tracks);
}

/** `without`: bones and clips that this one lacks. */
export function manOfBoxes(without: readonly string[] = []) {
  const scene = new Group();
  const bones = new Map<string, Bone>();
  for (const [name, [parent, at]] of Object.entries(BONES)) {
    const bone = new Bone();
    bone.name = without.includes(name) ? 'Nothing' : name;
    bone.position.set(...at);
    bone.rotation.copy(rest(name));
    (parent ? bones.get(parent)! : scene).add(bone);
    bones.set(name, bone);
  }
  scene.updateMatrixWorld(true);
  const skeleton = new Skeleton([...bones.values()]);
  for (const [name, boxes] of Object.entries(BOXES)) {
    const shapes = boxes.map(([on, at, size]): BufferGeometry => {
      const shape = new BoxGeometry(...size).translate(...at);
      const { count } = shape.getAttribute('position');
      const bone = bones.get(on)!;
      const joints = Array(count)
        .fill([skeleton.bones.indexOf(bone), 0, 0, 0])
        .flat();
      const weights = Array(count).fill([1, 0, 0, 0]).flat();
      shape.setAttribute('skinIndex', new Uint16BufferAttribute(joints, 4));
      shape.setAttribute('skinWeight', new Float32BufferAttribute(weights, 4));
      return shape.applyMatrix4(bone.matrixWorld);
    });
    const material = new MeshBasicMaterial({ name });
    const mesh = new SkinnedMesh(mergeGeometries(shapes), material);
    scene.add(mesh);
    mesh.bind(skeleton);
  }
  const clips = Object.entries(CLIPS).filter(([name]) => !without.includes(name));
  return { scene, animations: clips.map(([name, moves]) => clip(name, moves)) };
}

/** A ball of radius 1 whose upper half is black. */
export function halfBlackBall() {
  const scene = new Group();
  for (const [name, height] of [
    ['couro preto', 1],
    ['couro', -1],
  ] as const) {
    const shape = new IcosahedronGeometry(1, 2);
    const at = shape.getAttribute('position');
    for (let i = 0; i < at.count; i++) at.setY(i, height * Math.abs(at.getY(i)));
    scene.add(new Mesh(shape, new MeshBasicMaterial({ name })));
  }
  return { scene, animations: [] };
}
