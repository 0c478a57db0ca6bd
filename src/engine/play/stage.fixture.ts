import { liveMatch } from '../match.fixture.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  active,
  type BallState,
  ballOwner,
  type Match,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';

type Role = Partial<PlayerRecord>;

/**
 * Open play with only these athletes on the pitch, in this order: still, facing +x, of middling
 * skill in everything unless their roles say otherwise. The first side attacks towards +x.
 */
export function stage(ball: Partial<BallState>, ...roles: Role[]) {
  const m = liveMatch();
  for (const p of m.players) p.active = false;
  const men = roles.map((role): PlayerRecord => {
    const p = m.players.find(
      (q) => !q.active && q.team === (role.team ?? 0) && q.gk === (role.keeper ?? false),
    )!;
    const still = { vx: 0, vy: 0, fx: 1, fy: 0, cool: 0, action: null, dribble: null };
    return Object.assign(p, still, { attrs: null, skill: 0.5, active: true, ...role });
  });
  Object.assign(m.ball, { owner: null, z: 0, vx: 0, vy: 0, vz: 0, lock: 0, ...ball });
  m.events = [];
  return { m, men };
}

/** What a step of the physics shares. */
export const stepOf = (m: Match): StepView => ({
  dt: PARAMS.STEP,
  owner: ballOwner(m),
  active: active(m),
  manualTeam: null,
  shapeTeam: ballOwner(m)?.team ?? null,
  claims: [
    { defending: false, primary: null, support: null },
    { defending: false, primary: null, support: null },
  ],
});

export const steerTo = (x: number, y: number, speed = 6): Steer => ({
  x,
  y,
  speed,
  runTop: speed,
  manual: false,
  pendingPass: false,
});

/** Kinds of the events since the staging. */
export const happened = (m: Match): string[] => m.events.map((event) => event.kind);
