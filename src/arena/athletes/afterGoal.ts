import type { EventOf, ViewPlayer } from '#engine';
import { type GestureName, GOAL_GESTURES } from '../assetContract.ts';
import type { DrawnView } from '../base/drawnView.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { looksOf } from './dress.ts';
import { RUNNING, trigger, triggerAt } from './trigger.ts';

/** Seconds until somebody takes in that it was a goal: the scorer first, the others one by one. */
const GRASP = { scorer: 0.05, first: 0.15, each: 0.05 };
/** One who is still running waits no longer for his legs, s. */
const STOP = 0.45;

export const isMood = (name: GestureName): boolean =>
  (GOAL_GESTURES as readonly GestureName[]).includes(name);

/** After a goal its scorer and his side celebrate, and the beaten one can't believe it. */
export function takeGoal(
  actor: AthleteActor,
  p: ViewPlayer,
  { view, events, dt }: ActedFrame,
): void {
  const goal = events.find((event) => event.kind === 'goal' || event.kind === 'shootout-result');
  if (goal && (goal.kind === 'goal' || goal.made)) actor.mood = moodOf(p, goal);
  else if (view.hero && !actor.shot) actor.mood ??= joyOf(p, view);
  const { mood, shot } = actor;
  if (mood) {
    mood.in -= dt;
    const runs = actor.speed > RUNNING && mood.in > -STOP;
    if (mood.in > 0 || runs || shot || p.action || p.down > 0) return;
    actor.mood = null;
    trigger(actor, mood.name);
  } else if (shot && isMood(shot.name) && !shot.upper && actor.speed > RUNNING) {
    // He runs off with it.
    triggerAt(actor, shot.name, null, shot.action.time);
  }
}

/** He goes on as long as he is looked at, and so do those with him. */
function joyOf({ id, team }: ViewPlayer, { hero, players }: DrawnView): AthleteActor['mood'] {
  if (id === hero) return { name: 'Celebrate', in: 0 };
  const isMate = players.some((p) => p.id === hero && p.team === team);
  return isMate ? { name: 'Cheer', in: GRASP.each * (looksOf(id) % 7) } : null;
}

function moodOf(
  { id, team }: ViewPlayer,
  goal: EventOf<'goal' | 'shootout-result'>,
): AthleteActor['mood'] {
  if (goal.player === id) return { name: 'Celebrate', in: GRASP.scorer };
  const looks = looksOf(id);
  const later = GRASP.first + GRASP.each * (looks % 7);
  if (goal.team === team) return { name: 'Cheer', in: later };
  return looks % 5 < 3 ? { name: 'Dismay', in: later } : null;
}
