import { type AnimationClip, AnimationMixer, type Object3D, type SkinnedMesh } from 'three';
import type { AthleteRig } from '../base/athlete/rig.ts';
import { LAYER } from '../base/space.ts';
import type { AthleteActor, Motion } from './actor.ts';
import { LOOPED, withVariants } from './clips.ts';
import { digits } from './digits.ts';
import { looksOf } from './dress.ts';
import { newLock } from './feet.ts';
import { gaitInfo } from './gait.ts';
import { easedNodes } from './joints.ts';
import { newLeg } from './legs.ts';
import type { Model } from './load.ts';
import { newOffset } from './shift.ts';
import { BODY, controlsOf, hang, ownLook, rebindSkins, type Skin } from './skin.ts';

/** What all athletes are copies of. It is never shown. */
export interface Template {
  model: Object3D;
  skin: Skin;
  controls: ReadonlyMap<string, Object3D>;
  clips: readonly AnimationClip[];
  /** Names of the controls that clips move. */
  moved: readonly string[];
}

export function makeTemplate({ scene, animations }: Model): Template {
  const clips = withVariants(animations);
  const tracks = clips.flatMap(({ tracks }) => tracks);
  const names = new Set(tracks.map(({ name }) => name.slice(0, name.lastIndexOf('.'))));
  const skin = rebindSkins(scene);
  const controls = controlsOf(scene);
  const moved = [...names].filter((name) => controls.has(name));
  return { model: scene, skin, controls, clips, moved };
}

/** How somebody moves who has just come, each with a step and a blink of his own. */
function freshMotion(id: string): Motion {
  const looks = looksOf(id);
  return {
    speed: 0,
    move: 0,
    sprint: 0,
    yaw: 0,
    lastElapsed: null,
    gaitPhase: (looks % 97) / 97,
    altPhase: 0,
    alt: { Backpedal: 0, Shuffle: 0, KeeperSet: 0, KeeperHold: 0, Wall: 0 },
    gaitWarp: 1,
    yawRate: 0,
    bank: 0,
    acc: 0,
    head: null,
    twist: 0,
    curl: 0.3,
    blinkIn: 1.2 + (looks % 37) / 10,
    blinkAge: -1,
    eyeYaw: 0,
    eyePitch: 0,
    shot: null,
    mood: null,
    stateId: null,
    moveId: null,
    gkMoveId: null,
    reach: null,
    locks: { L: newLock(), R: newLock() },
    lockAt: null,
    ground: 0,
    legs: { L: newLeg(), R: newLeg() },
    lunge: newOffset(),
    rise: newOffset(),
    arms: { L: newOffset(), R: newOffset() },
    stoop: newOffset(),
    touchSide: null,
  };
}

/** A copy of the model for an athlete, standing in his rig. */
export function createActor(template: Template, id: string, rig: AthleteRig): AthleteActor {
  const model = template.model.clone();
  model.position.y = LAYER.PITCH;
  const nodes = controlsOf(model);
  const body = model.getObjectByName(BODY) as SkinnedMesh;
  ownLook(body);
  const { bones, boneInverses } = template.skin.mesh.skeleton;
  hang(
    body,
    nodes,
    bones.map(({ name }) => name),
    boneInverses,
  );
  const mixer = new AnimationMixer(model);
  const actions = new Map(template.clips.map((clip) => [clip.name, mixer.clipAction(clip)]));
  const animationPose = template.moved.map((name) => {
    const node = nodes.get(name)!;
    return { node, position: node.position.clone(), quaternion: node.quaternion.clone() };
  });
  const gait = gaitInfo(nodes, actions);
  const eased = easedNodes(nodes);
  const made = { id, rig, model, body, mixer, actions, nodes, animationPose, eased, gait };
  const actor = { ...made, keeper: null, digits: digits(nodes), ...freshMotion(id) };
  startLoops(actor);
  rig.group.add(model);
  return actor;
}

/** All clips that repeat run all the time; their weights say what is seen. */
function startLoops({ actions }: AthleteActor): void {
  for (const name of LOOPED) {
    const action = actions.get(name);
    if (!action) continue;
    action.reset().play();
    action.weight = name === 'Idle' ? 1 : 0;
  }
}

/** Forgets the match: he stands as his model was made, and not where a gesture has left him. */
export function resetActor(actor: AthleteActor, { controls }: Template): void {
  actor.model.visible = false;
  actor.mixer.stopAllAction();
  for (const { node, position, quaternion } of actor.animationPose) {
    const rest = controls.get(node.name)!;
    node.position.copy(position.copy(rest.position));
    node.quaternion.copy(quaternion.copy(rest.quaternion));
  }
  Object.assign(actor, freshMotion(actor.id));
  startLoops(actor);
}

export function releaseActor({ mixer, model, body }: AthleteActor): void {
  mixer.stopAllAction();
  mixer.uncacheRoot(model);
  model.removeFromParent();
  body.geometry.dispose();
  body.skeleton.dispose();
}
