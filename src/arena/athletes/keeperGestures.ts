import { clamp } from '#common';
import { PARAMS, type ViewPlayer } from '#engine';
import { GESTURES, type GestureName } from '../assetContract.ts';
import { facing } from '../base/athlete/track.ts';
import type { ActedFrame, AthleteActor, GestureState, ReachTarget } from './actor.ts';
import { LEAVES } from './keptBall.ts';
import { trigger, triggerAt } from './trigger.ts';

type View = ActedFrame['view'];

/** Balls are taken above the head from this height on, metres. */
const HIGH = 1.5;
/** An opponent so near makes him punch. */
const CROWDED = 2.2;

/** Seconds that his hands stay where they have met a ball that goes on. */
const BEATEN = 0.25;

type Catch = 'KeeperBlock' | 'KeeperCatchHigh' | 'KeeperPunch';

/** Hands go to a ball that comes in the air, and to one that he has just met. */
export function catchBall(actor: AthleteActor, p: ViewPlayer, { view, events }: ActedFrame): void {
  if (p.crossSoon !== null && !actor.shot && !p.action) awaitCross(actor, p, view);
  for (const event of events) {
    if (event.kind === 'keeper-gather' && event.player === p.id && !actor.shot) {
      trigger(actor, 'KeeperBlock', facing(p));
      reachFor(actor, { x: event.x, y: event.y, z: 0 }, PARAMS.GK_GATHER);
    }
  }
  // It rolls on until his hands are there.
  if (actor.reach && view.ball.owner === p.id && !p.holding) {
    actor.reach.x = view.ball.x;
    actor.reach.y = view.ball.y;
  }
  for (const event of events) {
    const punch = event.kind === 'keeper-punch';
    if (!(punch || event.kind === 'keeper-claim') || event.player !== p.id) continue;
    const high = punch ? 'KeeperPunch' : 'KeeperCatchHigh';
    const name = event.z > HIGH ? high : 'KeeperBlock';
    if (actor.shot?.name !== name) triggerAt(actor, name, null, GESTURES[name].contact);
    reachFor(actor, event, 0);
    // What he has beaten away at his chest he doesn't hug.
    if (punch && event.z <= HIGH && actor.shot) actor.shot.duration = actor.shot.age + BEATEN;
  }
}

/** Jumps or stoops in time for a ball that he goes to claim. */
function awaitCross(actor: AthleteActor, p: ViewPlayer, { ball, players }: View) {
  const time = p.crossSoon!;
  const height = ball.z + ball.vz * time - 4.9 * time * time;
  let name: Catch = 'KeeperBlock';
  if (height > HIGH) {
    const crowded = players.some(
      (q) =>
        q.team !== p.team && q.active && !q.keeper && Math.hypot(q.x - p.x, q.y - p.y) <= CROWDED,
    );
    name = crowded ? 'KeeperPunch' : 'KeeperCatchHigh';
  }
  const { contact } = GESTURES[name];
  if (time > contact) return;
  triggerAt(actor, name, Math.atan2(ball.x - p.x, ball.y - p.y), contact - time);
  reachFor(actor, { x: ball.x + ball.vx * time, y: ball.y + ball.vy * time, z: height }, time);
}

type Spot = Pick<ReachTarget, 'x' | 'y' | 'z'>;

function reachFor(actor: AthleteActor, { x, y, z }: Spot, due: number): void {
  actor.reach = { x, y, z, age: 0, due };
}

/** Hands go out to meet a ball, so far before the place where it would pass him, metres. */
const BEFORE = { dive: 0.22, block: 0.42 };

function goFor(
  actor: AthleteActor,
  { x, y, z }: Spot,
  { ball }: View,
  due: number,
  before: number,
): void {
  const early = before / Math.max(1, Math.hypot(ball.vx, ball.vy));
  reachFor(actor, { x: x - ball.vx * early, y: y - ball.vy * early, z }, due);
}

/** Clip time of a kick at which the foot is as high as a ball that falls from the hands. */
const PUNT = 0.33;

/** Throws or kicks a ball out of his hands. */
export function releaseBall(actor: AthleteActor, yaw: number, kicks: boolean): void {
  actor.reach = null;
  if (kicks) triggerAt(actor, 'Shoot', yaw, PUNT - LEAVES);
  else triggerAt(actor, 'KeeperThrow', yaw, GESTURES.KeeperThrow.contact - LEAVES);
}

/** Dives and blocks that the engine has begun, and the way back to his feet. */
export function moveKeeper(actor: AthleteActor, p: ViewPlayer, { view, events }: ActedFrame): void {
  const { gkMove } = p;
  if (p.keeper && gkMove && gkMove.id !== actor.gkMoveId) {
    actor.gkMoveId = gkMove.id;
    if (gkMove.kind === 'dive') dive(actor, gkMove, view);
    else block(actor, p, gkMove.cls, view);
  }
  for (const event of events) {
    if (event.kind === 'save' && event.player === p.id && event.style !== 'corpo') {
      reachFor(actor, event, 0);
    }
  }
  if (actor.shot?.dive) land(actor, actor.shot, p.down);
}

type Dive = Extract<NonNullable<ViewPlayer['gkMove']>, { kind: 'dive' }>;
const DIVES = { low: 'KeeperDiveLow', mid: 'KeeperDive', high: 'KeeperDiveHigh' } as const;

/** Times the clip so that he is stretched out at the engine's peak; a dive seen late catches up. */
function dive(actor: AthleteActor, move: Dive, view: View): void {
  const { cls, ux, uy, tp, age, ix, iy, iz } = move;
  const name: GestureName = actor.actions.has(DIVES[cls]) ? DIVES[cls] : 'KeeperDive';
  const yaw = facing(move);
  const gesture = trigger(actor, name, yaw, ux * Math.cos(yaw) - uy * Math.sin(yaw) > 0);
  if (gesture) {
    const { length, contact } = GESTURES[name as 'KeeperDive'];
    const rate = clamp(contact / Math.max(0.12, tp), 0.8, 3.2);
    gesture.action.setEffectiveTimeScale(rate).clampWhenFinished = true;
    gesture.action.time = Math.min(length, age * rate);
    gesture.duration = (length - gesture.action.time) / rate;
    gesture.dive = true;
    gesture.peakAt = contact;
  }
  goFor(actor, { x: ix, y: iy, z: iz }, view, tp - age, BEFORE.dive);
}

function block(actor: AthleteActor, p: ViewPlayer, cls: 'mid' | 'high', view: View): void {
  const { read } = p;
  const name =
    cls === 'high' && actor.actions.has('KeeperCatchHigh') ? 'KeeperCatchHigh' : 'KeeperBlock';
  const { contact } = GESTURES[name];
  const soon = read && Number.isFinite(read.it) ? read.it : 0.2;
  triggerAt(actor, name, facing(p), clamp(contact - soon, 0, contact));
  if (read) goFor(actor, { x: read.ix, y: read.iy, z: read.iz }, view, soon, BEFORE.block);
}

/** Falls as things fall, lies as long as the engine has him lie, and gets up in its time. */
function land(actor: AthleteActor, gesture: GestureState, down: number): void {
  const { action } = gesture;
  if (action.time >= gesture.peakAt && action.timeScale !== 1) {
    action.setEffectiveTimeScale(1);
    gesture.duration = gesture.age + GESTURES[gesture.name].length - action.time;
  }
  if (down <= 0) return;
  gesture.duration = Math.max(gesture.duration, gesture.age + 0.25);
  if (down > PARAMS.GK_GETUP) return;
  const up = trigger(actor, 'KeeperGetUp', null, gesture.mirror);
  if (!up) return;
  const { length } = GESTURES.KeeperGetUp;
  const rate = length / PARAMS.GK_GETUP;
  up.action.setEffectiveTimeScale(rate).clampWhenFinished = true;
  up.action.time = clamp(PARAMS.GK_GETUP - down, 0, PARAMS.GK_GETUP) * rate;
  up.duration = down;
  up.fadeIn = false;
  up.getup = true;
}
