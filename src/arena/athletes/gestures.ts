import { clamp } from '#common';
import type { MatchEvent, ViewPlayer } from '#engine';
import { GESTURES, type GestureName } from '../assetContract.ts';
import { facing } from '../base/athlete/track.ts';
import type { ActedFrame, AthleteActor, GestureState } from './actor.ts';
import { isMood, takeGoal } from './afterGoal.ts';
import { LIGHT_GESTURES } from './clips.ts';
import { footBy } from './heading.ts';
import { CHEST, willHead } from './highBall.ts';
import { catchBall, moveKeeper, releaseBall } from './keeperGestures.ts';
import { strikingFoot } from './strike.ts';
import { trigger } from './trigger.ts';

/** One that leaves from higher was in a keeper's hands. */
const IN_HANDS = 0.6;

/** A dribbling move that began longer ago is no news, s. */
const OVER = 0.3;

/** After a cut to another moment of play he has nothing to go on with. */
export function dropGesture(actor: AthleteActor): void {
  actor.shot?.action.stop();
  actor.shot = actor.reach = actor.mood = null;
  actor.stateId = actor.moveId = actor.gkMoveId = null;
}

/** Starts what the engine has an athlete do in this frame, and keeps its time. */
export function gesticulate(actor: AthleteActor, p: ViewPlayer, frame: ActedFrame): void {
  if (p.keeper) catchBall(actor, p, frame);
  jumpForHeader(actor, p, frame);
  followAction(actor, p, frame);
  dribbleMove(actor, p, frame);
  if (!p.action) for (const event of frame.events) react(actor, p, event, frame);
  moveKeeper(actor, p, frame);
  takeGoal(actor, p, frame);
}

const headingTo = (from: ViewPlayer, to: { x: number; y: number }): number =>
  Math.atan2(to.x - from.x, to.y - from.y);

/** Up before the ball is there, to meet it at the top. */
function jumpForHeader(
  actor: AthleteActor,
  { headerSoon, action }: ViewPlayer,
  { view }: ActedFrame,
) {
  if (headerSoon === null || headerSoon >= 0.36 || action || actor.shot) return;
  if (!willHead(view.ball, headerSoon)) return;
  const jump = trigger(actor, 'Header');
  if (!jump) return;
  jump.action.time = Math.max(0, GESTURES.Header.contact - headerSoon);
  jump.duration = GESTURES.Header.length - jump.action.time;
}

type Action = NonNullable<ViewPlayer['action']>;

const ACTS: Readonly<Record<Action['kind'], GestureName>> = {
  shoot: 'Shoot',
  pass: 'Pass',
  tackle: 'Tackle',
  stumble: 'Stumble',
  evade: 'Evade',
  header: 'Header',
  block: 'Tackle',
};

function clipOf({ actions }: AthleteActor, { kind, style }: Action): GestureName {
  const styled =
    style === 'slide' ? 'SlideTackle' : style === 'shoulder' ? 'ShoulderCharge' : ACTS[kind];
  return actions.has(styled) ? styled : ACTS[kind];
}

/** Shoulders charge on the side where the carrier is; a foot goes to the ball on its own. */
function leftSided(actor: AthleteActor, p: ViewPlayer, ball: ActedFrame['view']['ball']): boolean {
  const { style, side = 0 } = p.action!;
  return style === 'shoulder' ? side > 0 : strikingFoot(actor, p, ball) === 'L';
}

/** The clip's time goes by the engine's action, so that foot and ball meet when that says. */
function followAction(actor: AthleteActor, p: ViewPlayer, { view }: ActedFrame): void {
  const { action } = p;
  if (!action) {
    if (!actor.shot?.authoritative) return;
    actor.stateId = null;
    if (view.stage === 'goal') swingOut(actor.shot);
    else {
      actor.shot.action.stop();
      actor.shot = null;
    }
    return;
  }
  if (actor.stateId !== action.id) {
    const jumped = action.kind === 'header' && actor.shot?.name === 'Header';
    if (!jumped) trigger(actor, clipOf(actor, action), facing(p), leftSided(actor, p, view.ball));
    if (actor.shot) actor.shot.authoritative = true;
    actor.stateId = action.id;
  }
  const { shot } = actor;
  if (!shot?.authoritative) return;
  const { elapsed, contact, contacted, duration, kind } = action;
  shot.age = elapsed;
  shot.duration = duration;
  if (kind !== 'stumble' && kind !== 'evade' && kind !== 'header') shot.yaw = facing(p);
  const { length, contact: met } = GESTURES[shot.name];
  const hit = met ?? 0;
  shot.action.paused = true;
  if (elapsed < contact) shot.action.time = (hit * elapsed) / contact;
  else {
    // A foot waits for a ball that comes late.
    const over = contacted ? clamp((elapsed - contact) / (duration - contact), 0, 1) : 0;
    shot.action.time = hit + (length - hit) * over;
  }
}

/** Seconds that a kick may still take. */
const SWING = 0.4;

/** A goal ends what the engine has him do, but not the swing of the leg that has scored it. */
function swingOut(shot: GestureState): void {
  const { action, name, age } = shot;
  shot.authoritative = action.paused = false;
  shot.duration = age + Math.min(SWING, GESTURES[name].length - action.time);
}

const MOVES: Partial<Record<NonNullable<ViewPlayer['move']>['kind'], GestureName>> = {
  cut: 'Cut',
  feint: 'Feint',
  stepover: 'StepOver',
};

function dribbleMove(actor: AthleteActor, { id, move, action }: ViewPlayer, { view }: ActedFrame) {
  if (!move || move.id === actor.moveId || view.ball.owner !== id || action) return;
  actor.moveId = move.id;
  if (view.elapsed - move.at > OVER) return;
  const clip = MOVES[move.kind];
  if (clip) trigger(actor, clip, null, move.side < 0);
}

/** What happened to somebody who has no action of the engine to go by. */
function react(actor: AthleteActor, p: ViewPlayer, event: MatchEvent, { view }: ActedFrame): void {
  const { id } = p;
  switch (event.kind) {
    case 'first-touch':
      if (event.player === id && event.height > CHEST) trigger(actor, 'ChestControl');
      return;
    case 'shot':
    case 'pass': {
      if (event.player !== id) return;
      const { vx, vy, last } = view.ball;
      const gone = last === id && Math.hypot(vx, vy) > 1;
      const yaw = gone ? Math.atan2(vx, vy) : facing(p);
      if (p.keeper && event.z > IN_HANDS) {
        releaseBall(actor, yaw, event.kick === 'gk-long');
        return;
      }
      const left = footBy(yaw, event.x - p.x, event.y - p.y) === 'L';
      trigger(actor, event.kind === 'shot' ? 'Shoot' : 'Pass', yaw, left);
      return;
    }
    case 'foul':
      if (event.on === id) trigger(actor, 'Fall', actor.yaw);
      return;
    case 'tackle':
    case 'tackle-evaded': {
      const won = event.kind === 'tackle';
      const tackler = won ? event.player : event.by;
      const carrier = won ? event.from : event.player;
      if (tackler === id) {
        const rival = view.players.find((q) => q.id === carrier);
        trigger(actor, 'Tackle', rival ? headingTo(p, rival) : actor.yaw);
      } else if (carrier === id) trigger(actor, won ? 'Stumble' : 'Evade');
    }
  }
}

/** Seconds in which a gesture comes in and fades away. */
const FADE_IN = 0.08;
const FADE_OUT = 0.12;
/** Weight of arms that celebrate over those of the stride, which has 1. */
const OVER_STRIDE = 8;
/** What a light gesture has of the whole body. */
const LIGHT = 0.45;

/** Moves the gesture in play on; returns its weight, 0 without one. */
export function ageGesture(actor: AthleteActor, dt: number): number {
  const { shot } = actor;
  if (!shot) return 0;
  if (!shot.authoritative) shot.age += dt;
  const fadeIn = shot.fadeIn ? (shot.age + 0.02) / FADE_IN : 1;
  const fadeOut = (shot.duration - shot.age) / FADE_OUT;
  const part = !shot.upper && LIGHT_GESTURES.includes(shot.name) ? LIGHT : 1;
  const weight = clamp(Math.min(fadeIn, fadeOut), 0, 1) * part;
  const stays = shot.upper && isMood(shot.name);
  shot.action.setEffectiveWeight(stays ? OVER_STRIDE * weight : weight);
  if (shot.age >= shot.duration) {
    shot.action.stop();
    actor.shot = null;
  }
  return weight;
}
