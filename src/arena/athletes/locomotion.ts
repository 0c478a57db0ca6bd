import type { AnimationAction } from 'three';
import { clamp } from '#common';
import type { MatchView, ViewPlayer } from '#engine';
import type { AthleteActor, BodyOrientation, FacingClip, GaitTable } from './actor.ts';
import { GAIT_ORDER, gaitWeights, newGaitWeights } from './gait.ts';

/** Rate per second at which one way of facing the ball gives way to another. */
const CHANGE = 9;
/** A keeper's ball higher than this is in his hands, metres. */
const IN_HANDS = 0.5;
/** So near to his place he is part of the wall, metres. */
const IN_PLACE = 0.5;

const weights = newGaitWeights();

function weigh(actor: AthleteActor, clip: string, weight: number): AnimationAction | undefined {
  const action = actor.actions.get(clip);
  if (action) action.weight = weight;
  return action;
}

/** Holds a cycle of steps at its phase: the ground covered moves it on, not the time. */
function step(actor: AthleteActor, clip: keyof GaitTable, weight: number, phase: number): void {
  const entry = actor.gait![clip];
  const action = entry && weigh(actor, clip, weight);
  if (!action) return;
  action.paused = true;
  action.time = entry.start + phase * entry.cycle;
}

const turn = (phase: number, by: number): number => {
  const next = (phase + by) % 1;
  return next < 0 ? next + 1 : next;
};

function follow(alt: AthleteActor['alt'], clip: FacingClip, on: boolean, k: number): void {
  alt[clip] += (Number(on) - alt[clip]) * k;
}

/**
 * Blends standing, steps and stances. `covered`: metres that he moved since the last frame; `base`: the
 * share that gestures leave.
 */
export function walk(
  actor: AthleteActor,
  athlete: ViewPlayer,
  { ball, fk }: MatchView,
  toward: BodyOrientation,
  covered: number,
  base: number,
  dt: number,
): void {
  const { gait, alt, actions } = actor;
  if (!gait) {
    run(actor, Math.hypot(athlete.vx, athlete.vy), base);
    return;
  }
  gaitWeights(gait, actor.speed, weights);
  const holds = athlete.keeper && ball.owner === athlete.id && ball.z > IN_HANDS;
  const k = 1 - Math.exp(-CHANGE * dt);
  const back = toward.back && gait.Backpedal !== undefined;
  const aside = toward.shuffle && gait.Shuffle !== undefined;
  follow(alt, 'Backpedal', back, k);
  follow(alt, 'Shuffle', aside, k);
  follow(alt, 'KeeperSet', toward.set && actions.has('KeeperSet'), k);
  const slot = athlete.wall && fk?.slots[athlete.wall.slot];
  const inWall = slot && Math.hypot(slot.x - athlete.x, slot.y - athlete.y) < IN_PLACE;
  follow(alt, 'Wall', Boolean(inWall) && actions.has('Wall'), k);
  follow(alt, 'KeeperHold', holds && actions.has('KeeperHold'), k);

  const stepping = (1 - alt.KeeperHold) * base;
  const ahead = Math.max(0, 1 - alt.Backpedal - alt.Shuffle) * stepping;
  const backwards = toward.back && !back ? -1 : 1;
  actor.gaitPhase = turn(
    actor.gaitPhase,
    (backwards * covered * actor.gaitWarp) / Math.max(0.1, weights.stride),
  );
  const other = gait[aside ? 'Shuffle' : 'Backpedal'];
  if (other) {
    const way = aside ? toward.side : 1;
    actor.altPhase = turn(actor.altPhase, (way * covered) / Math.max(0.2, other.stride));
  }

  weigh(actor, 'KeeperHold', alt.KeeperHold * base);
  const stands = weights.Idle * ahead;
  weigh(actor, 'Idle', stands * Math.max(0, 1 - alt.KeeperSet - alt.Wall));
  weigh(actor, 'KeeperSet', stands * alt.KeeperSet);
  weigh(actor, 'Wall', stands * alt.Wall);
  for (const clip of GAIT_ORDER) step(actor, clip, weights[clip] * ahead, actor.gaitPhase);
  step(actor, 'Backpedal', alt.Backpedal * stepping, actor.altPhase);
  step(actor, 'Shuffle', alt.Shuffle * stepping, actor.altPhase);
}

/** A model that doesn't say how far its steps go. */
function run(actor: AthleteActor, speed: number, base: number): void {
  const { move, sprint } = actor;
  weigh(actor, 'Idle', (1 - move) * base);
  const running = weigh(actor, 'Run', move * (1 - sprint) * base);
  if (running) running.timeScale = clamp(speed / 4.5, 0.15, 2);
  const sprinting = weigh(actor, 'Sprint', move * sprint * base);
  if (sprinting) sprinting.timeScale = clamp(speed / 8, 0.25, 1.6);
}
