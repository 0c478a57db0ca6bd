import { clamp } from '#common';
import type { MatchEvent } from '#engine';
import { soundCrowd, stirCrowd } from './crowd.ts';
import { fromView } from './events/countdown.ts';
import { fromEngine } from './events/fromEngine.ts';
import { fromMoment } from './events/fromMoment.ts';
import { place, type Seen } from './events/placement.ts';
import type { HeardMoment, HeardView, Sound } from './sound.ts';
import { tickOwners } from './tracks/owners.ts';
import { voice } from './voices/voices.ts';

export interface AudioFrame {
  /** View and events are a goal's that is shown again. */
  replay: boolean;
  /** Nothing may sound. */
  paused: boolean;
  /** A match is being played. */
  live: boolean;
  moment: HeardMoment | null;
  /** The match itself, whatever is shown. */
  liveEvents: readonly MatchEvent[];
  liveView: HeardView;
}

/** One frame of a match that is heard. */
export function playFrame(
  s: Sound,
  view: HeardView,
  events: readonly MatchEvent[],
  renderer: Seen,
  options: Partial<AudioFrame>,
): void {
  const { replay = false, live = false, moment = null, liveEvents = [], liveView = view } = options;
  if (replay) {
    // The goal itself: what is shown begins some seconds before it.
    for (const event of liveEvents) {
      if (event.kind === 'goal' || event.kind === 'finished') {
        fromEngine(s, event, liveView, renderer, false);
      }
    }
  }
  for (const event of events) fromEngine(s, event, view, renderer, replay);
  fromMoment(s, moment);
  fromView(s, liveView);
  tickOwners(s, liveView);
  bounce(s, view, renderer);
  stirCrowd(s, view.ball, live);
  soundCrowd(s, live && !replay ? countRunners(view) : 0);
}

/** The match notes no bounces: a free ball that fell and now rises from the floor has. */
function bounce(s: Sound, { ball }: HeardView, renderer: Seen): void {
  const { x, y, z, vz, owner } = ball;
  const fall = -(s.prevBall?.vz ?? 0);
  s.prevBall = { z, vz };
  if (owner || fall <= 1.4 || vz < 0 || z >= 0.08) return;
  const { gain, pan } = place(renderer, { x, y }, ball);
  voice(s, 'bounce', clamp(0.06 + (fall - 1.4) * 0.05, 0.06, 0.4) * gain, { pan });
}

/** Athletes at full speed within 12 m of the ball. */
function countRunners({ players, ball }: HeardView): number {
  let runners = 0;
  for (const { active, x, y, vx, vy } of players) {
    if (active && Math.hypot(vx, vy) > 5 && Math.hypot(x - ball.x, y - ball.y) <= 12) runners++;
  }
  return runners;
}
