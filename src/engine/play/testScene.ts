import {
  active,
  athlete,
  ballOwner,
  type EngineOptions,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  type Side,
  type TeamClaims,
} from '../state/index.ts';
import { liveMatch } from '../testing.ts';
import type { Pass, Steer } from './pass.ts';
import { prelude } from './prelude.ts';

/** Where athletes of `liveMatch` stand, by id: "AZU" attacks the goal at x = 50, "RUB-1" keeps it. */
export type Spots = Record<string, readonly [x: number, y: number]>;

/** Open play with only these athletes on the pitch, standing still; the first of them has the ball. */
export function scene(spots: Spots, options: EngineOptions = {}): Match {
  const m = liveMatch(options);
  for (const p of m.players) p.active = Object.hasOwn(spots, p.id);
  for (const [id, [x, y]] of Object.entries(spots)) {
    Object.assign(who(m, id), { x, y, vx: 0, vy: 0 });
  }
  const first = who(m, Object.keys(spots)[0]!);
  Object.assign(m.ball, { owner: first.id, last: first.id, x: first.x, y: first.y, lock: 0 });
  return m;
}

export const who = (m: Match, id: string): PlayerRecord => athlete(m, id)!;

type Branch = (m: Match, p: PlayerRecord, pass: Pass, steer: Steer) => void;

/** Lets one athlete choose where to go, as a physics pass does; his side's claims may be given. */
export function steered(
  m: Match,
  id: string,
  branch: Branch,
  claims: Partial<TeamClaims> = {},
): Steer {
  const p = who(m, id);
  const owner = ballOwner(m);
  const own = { defending: true, eta: null, primary: null, support: null, ...claims };
  const pass: Pass = {
    dt: PARAMS.STEP,
    owner,
    active: active(m),
    manualTeam: m.userTeam,
    shapeTeam: (owner ?? athlete(m, m.ball.last))?.team ?? null,
    claims: [own, own],
  };
  const steer = { x: 0, y: 0, speed: 0, runTop: 0, manual: false, pendingPass: false };
  prelude(m, p, pass, steer);
  branch(m, p, pass, steer);
  return steer;
}

/** A free ball that the other side touched last. */
export function looseBall(m: Match, x: number, y: number, side: Side = 0): void {
  const last = active(m, other(side))[0]?.id ?? null;
  Object.assign(m.ball, { owner: null, last, x, y, vx: 0, vy: 0 });
}
