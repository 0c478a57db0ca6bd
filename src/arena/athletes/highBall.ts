import { Vector3 } from 'three';
import { clamp } from '#common';
import { PARAMS, type ViewPlayer } from '#engine';
import { ballAt } from '../base/space.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { follow, isOut, shiftBody } from './shift.ts';

/** A higher ball meets the head, a lower one the chest, metres. */
const HEADED = 1.5;
/** The middles of forehead and chest in their nodes' frames, with the ball's radius before them. */
const FOREHEAD = new Vector3(0, 0.16, 0.2);
const BREAST = new Vector3(0, 0.12, 0.24);
/** How far the body goes aside, up and down for it, metres. */
const ASIDE = 0.6;
const HIGHER = 0.5;
const LOWER = 0.2;
/** Seconds before the ball is there in which he goes for it. */
const EXPECTS = 0.3;
/** m/s. */
const SPEED = 3.5;

type Flight = Pick<ActedFrame['view']['ball'], 'z' | 'vz'>;

/** A ball that comes higher is none for the feet, metres. */
export const CHEST = 0.9;

/** How high a ball will be, or that it has come down, metres. */
export const heightIn = ({ z, vz }: Flight, time: number): number =>
  Math.max(0, z + vz * time - (PARAMS.GRAVITY / 2) * time * time);

/** Whether he will head the ball that comes to him. */
export const willHead = (ball: Flight, soon: number): boolean => heightIn(ball, soon) > HEADED;

const target = new Vector3();
const part = new Vector3();

/** Brings head or chest to a ball in the air. */
export function goForHighBall(
  actor: AthleteActor,
  { headerSoon }: ViewPlayer,
  { view: { ball }, dt }: ActedFrame,
): void {
  const { nodes, rise } = actor;
  const expects = headerSoon !== null && headerSoon < EXPECTS;
  if (!expects && !isOut(rise)) return;
  target.set(0, 0, 0);
  if (expects) {
    const headed = willHead(ball, headerSoon);
    const node = nodes.get(headed ? 'Head' : 'Chest');
    if (!node) return;
    node.updateWorldMatrix(true, false);
    node.localToWorld(part.copy(headed ? FOREHEAD : BREAST));
    const x = ball.x + ball.vx * headerSoon;
    const y = ball.y + ball.vy * headerSoon;
    ballAt(target, x, y, heightIn(ball, headerSoon)).sub(part);
    const up = clamp(target.y, -LOWER, HIGHER);
    target.setY(0).clampLength(0, ASIDE).setY(up);
    target.multiplyScalar(1 - headerSoon / EXPECTS);
  }
  follow(rise, target, SPEED * dt);
  shiftBody(actor, rise, false);
}
