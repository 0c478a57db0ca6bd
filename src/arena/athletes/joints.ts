import { Quaternion, Vector3 } from 'three';
import type { Side } from '../assetContract.ts';
import type { AthleteActor, EasedNode } from './actor.ts';

/**
 * How fast a man turns the parts of his body, rad/s: when he goes from one movement over to another, and
 * at most, when a foot kicks or a hand must be in time. Kickers' knees and throwers' shoulders are the
 * fastest.
 */
const FASTEST: Readonly<Record<string, readonly [eased: number, most: number]>> = {
  AthleteRoot: [12, 16],
  Hips: [10, 16],
  Chest: [10, 16],
  Head: [10, 16],
  Thigh: [18, 30],
  Shin: [28, 46],
  Foot: [26, 44],
  UpperArm: [20, 50],
  Forearm: [24, 60],
  Hand: [20, 34],
};
/** How fast these go from their place in the body's own frame, m/s. */
const HEAVE: Readonly<Record<string, number>> = { AthleteRoot: 5, Hips: 2.5 };

/** The joints that need their time to follow, at rest. */
export function easedNodes(nodes: AthleteActor['nodes']): EasedNode[] {
  const eased: EasedNode[] = [];
  for (const [name, node] of nodes) {
    const speeds = FASTEST[name] ?? FASTEST[name.slice(0, -1)];
    if (!speeds) continue;
    eased.push({
      node,
      speeds,
      heave: HEAVE[name] ?? 0,
      leg: /^(Thigh|Shin|Foot)/.test(name) ? (name.at(-1) as Side) : null,
      turn: node.quaternion.clone(),
      place: node.position.clone(),
      shown: node.quaternion.clone(),
    });
  }
  return eased;
}

const turn = new Quaternion();
const way = new Vector3();

/** Where one clip takes over from another the body needs its time to follow. */
export function easeJoints({ eased, lastElapsed }: AthleteActor, dt: number): void {
  for (const it of eased) {
    const { node, speeds, heave, place } = it;
    if (lastElapsed !== null) {
      turn.copy(node.quaternion);
      node.quaternion.copy(it.turn).rotateTowards(turn, speeds[0] * dt);
      if (heave) {
        way.subVectors(node.position, place).clampLength(0, heave * dt);
        node.position.addVectors(place, way);
      }
    }
    it.turn.copy(node.quaternion);
    if (heave) place.copy(node.position);
  }
}

const cap = ({ node, speeds, shown }: EasedNode, dt: number) => {
  turn.copy(node.quaternion);
  node.quaternion.copy(shown).rotateTowards(turn, speeds[1] * dt);
};

/**
 * The same after the legs have gone to the ball. Other legs have their steps corrected from where the clip
 * has them: from where they were seen, each correction would come on top of the last.
 */
export function capJoints({ eased, lastElapsed, legs }: AthleteActor, dt: number): void {
  if (lastElapsed === null) return;
  for (const it of eased) if (!it.leg || legs[it.leg].busy) cap(it, dt);
}

/** The same after the soles have been put on the turf and the hands on the ball; a leg that stands stays. */
export function settleJoints({ eased, lastElapsed, locks }: AthleteActor, dt: number): void {
  for (const it of eased) {
    if (lastElapsed !== null && !(it.leg && locks[it.leg].locked)) cap(it, dt);
    it.shown.copy(it.node.quaternion);
  }
}
