import { Line3, Vector3 } from 'three';
import { SIDES, type Side } from '../assetContract.ts';
import type { AthleteActor } from '../athletes/actor.ts';
import type { Point3 } from '../base/space.ts';
import type { DebugFrame } from './frame.ts';
import { ballCentre } from './places.ts';
import type { Surface } from './surface.ts';

export interface Foot {
  athlete: string;
  side: Side;
  /** From below the ankle to the toe. */
  sole: Line3;
}

/** A foot, its point that is nearest to something, and how far that is. */
export interface NearFoot extends Foot {
  point: Vector3;
  distance: number;
}

const FOOT_COLOUR: Readonly<Record<Side, string>> = { L: '#00e5ff', R: '#ff9d2e' };
/** Left is "esquerdo". */
export const FOOT_LETTER: Readonly<Record<Side, string>> = { L: 'E', R: 'D' };

/** Metres from the ball within which feet are drawn. */
const NEAR_BALL = 4;

/** As drawn in this frame; nobody has any whose model isn't shown. */
export function feetOf({ id, model, nodes }: AthleteActor): Foot[] {
  if (!model.visible) return [];
  return SIDES.flatMap((side) => {
    const foot = nodes.get(`Foot${side}`);
    if (!foot) return [];
    const [ankle, toe] = [new Vector3(0, -0.03, 0), new Vector3(0, -0.03, 0.2)];
    return { athlete: id, side, sole: new Line3(foot.localToWorld(ankle), foot.localToWorld(toe)) };
  });
}

export function nearestFoot(feet: readonly Foot[], to: Point3): NearFoot | null {
  const place = new Vector3().copy(to);
  let nearest: NearFoot | null = null;
  for (const foot of feet) {
    const point = foot.sole.closestPointToPoint(place, true, new Vector3());
    const distance = point.distanceTo(place);
    if (!nearest || distance < nearest.distance) nearest = { ...foot, point, distance };
  }
  return nearest;
}

/** Returns the one that is nearest to the ball. */
export function drawFeet(surface: Surface, { view, actors }: DebugFrame): NearFoot | null {
  const { ball } = view;
  const feet = view.players
    .filter(({ x, y }) => Math.hypot(x - ball.x, y - ball.y) < NEAR_BALL)
    .flatMap(({ id }) => {
      const actor = actors.get(id);
      return actor ? feetOf(actor) : [];
    });
  for (const { side, sole } of feet) {
    const colour = FOOT_COLOUR[side];
    surface.line([sole.start, sole.end], { colour, width: 3 });
    const toe = surface.see(sole.end);
    if (toe) surface.text(FOOT_LETTER[side], toe, colour);
  }
  return nearestFoot(feet, ballCentre(ball));
}
