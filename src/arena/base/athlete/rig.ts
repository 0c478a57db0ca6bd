import { Group, type Material, Mesh, Vector3 } from 'three';
import type { KitSet } from '#clubs';
import type { ViewPlayer } from '#engine';
import type { ArenaScene } from '../scene.ts';
import { flat, floodShadow } from '../shadows.ts';
import { LAYER } from '../space.ts';
import { type Figure, makeFigure } from './figure.ts';
import type { Fall } from './keeperMoves.ts';
import type { Wardrobe } from './outfit.ts';
import { type Posture, relaxed } from './posture.ts';
import { FOREARM } from './skeleton.ts';
import type { Swing } from './swing.ts';
import { newTrack, type Track } from './track.ts';

/** What an athlete is drawn from; part of his entry in the view. */
export type Sheet = Pick<ViewPlayer, 'id' | 'team' | 'number' | 'pos' | 'president'>;

/** One athlete's figure, built once and then placed, turned and moved by every frame. */
export interface AthleteRig extends Omit<Figure, 'mesh'> {
  /** The root: his place on the ground and his heading. */
  group: Group;
  /** The body, which another model may take the place of. */
  pose: Figure['mesh'];
  uniform: Material;
  goalKit: Material;
  shadow: Mesh;
  track: Track;
  /** What an event has set off, and where it has got to. */
  swing: Swing | null;
  beat: number;
  /** The action under way and whether he does it with his left. */
  action: string | null;
  left: boolean;
  fall: Fall;
  /** The posture of his last gesture, and how much of it is left, 0 to 1. */
  gesture: Posture;
  held: number;
}

/** `variety` tells him from the others. */
export function buildPlayer(
  scene: ArenaScene,
  { president, pos, number }: Sheet,
  variety: number,
  wardrobe: Wardrobe,
  kits: KitSet,
): AthleteRig {
  const role = president ? 'president' : pos === 'GOL' ? 'keeper' : 'outfield';
  const text = president ? 'P' : `${number || ''}`;
  const { mesh, ...figure } = makeFigure({ role, text, variety }, wardrobe, kits);
  const uniform = wardrobe.material(president ? 'suit' : 'shirt');
  const goalKit = wardrobe.material(president ? 'suit' : 'keeper');
  mesh.material = role === 'keeper' ? goalKit : uniform;
  const group = new Group();
  group.visible = false;
  mesh.position.y = LAYER.PITCH;
  group.add(mesh);
  const shadow = new Mesh(flat(4, 4), floodShadow(scene));
  shadow.position.y = LAYER.SHADOW;
  shadow.visible = false;
  scene.add(group, shadow);
  return {
    group,
    pose: mesh,
    ...figure,
    uniform,
    goalKit,
    shadow,
    track: newTrack(),
    swing: null,
    beat: 0,
    action: null,
    left: false,
    fall: { ahead: 0, aside: 1 },
    gesture: relaxed(),
    held: 0,
  };
}

/** Whoever is in goal wears the keeper's kit. */
export function vestirCamisa(rig: AthleteRig, keeper: boolean): void {
  rig.pose.material = keeper ? rig.goalKit : rig.uniform;
}

const palms = [new Vector3(), new Vector3()] as const;

/** The place between a figure's hands as it is posed now; the next call writes it anew. */
export function betweenHands({ joints }: AthleteRig): Vector3 {
  for (const hand of [0, 1] as const) {
    const elbow = joints.at('elbow', hand);
    elbow.updateWorldMatrix(true, false);
    elbow.localToWorld(palms[hand].set(0, -FOREARM, 0));
  }
  return palms[0].lerp(palms[1], 0.5);
}
