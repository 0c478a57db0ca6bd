import { Quaternion, Vector3 } from 'three';
import type { AthleteActor, EasedNode } from './actor.ts';

/** How fast a man turns the parts of his body at most, rad/s: knees of kickers and shoulders of throwers are the fastest. */
const FASTEST: Readonly<Record<string, number>> = {
  AthleteRoot: 12,
  Hips: 10,
  Chest: 10,
  Head: 10,
  Thigh: 18,
  Shin: 28,
  Foot: 26,
  UpperArm: 20,
  Forearm: 24,
  Hand: 20,
};
/** Of the hips in the body's own frame, m/s. */
const HEAVE = 4.5;

/** What an athlete's joints remember of their last pose. */
export function easedNodes(nodes: AthleteActor['nodes']): EasedNode[] {
  const eased: EasedNode[] = [];
  for (const [name, node] of nodes) {
    const fastest = FASTEST[name] ?? FASTEST[name.slice(0, -1)];
    if (fastest === undefined) continue;
    const { quaternion, position } = node;
    const moves = name === 'AthleteRoot' || name === 'Hips';
    eased.push({
      node,
      fastest,
      turn: quaternion.clone(),
      place: moves ? position.clone() : null,
    });
  }
  return eased;
}

const turn = new Quaternion();
const way = new Vector3();

/** Where one clip takes over from another the body needs its time to follow. */
export function easeJoints({ eased, lastElapsed }: AthleteActor, dt: number): void {
  const fresh = lastElapsed === null;
  for (const it of eased) {
    const { node, fastest, place } = it;
    if (!fresh) {
      turn.copy(node.quaternion);
      node.quaternion.copy(it.turn).rotateTowards(turn, fastest * dt);
      if (place) {
        way.subVectors(node.position, place).clampLength(0, HEAVE * dt);
        node.position.addVectors(place, way);
      }
    }
    it.turn.copy(node.quaternion);
    place?.copy(node.position);
  }
}
