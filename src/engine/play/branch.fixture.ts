import type { Steer, StepView } from '../motion/stepView.ts';
import {
  athlete,
  type Match,
  type PlayerRecord,
  type Side,
  type TeamClaims,
} from '../state/index.ts';
import { prelude } from './prelude.ts';
import { stage, steerTo, stepOf } from './stage.fixture.ts';

/** A staged athlete: the first side attacks the goal at x = 50. */
export type Role = Partial<PlayerRecord>;

export const rival = (x: number, y: number, role: Role = {}): Role => ({ team: 1, x, y, ...role });
export const rivalKeeper = (x: number, y: number): Role => rival(x, y, { keeper: true });

/** The first of these athletes has the ball at his feet. */
export function carried(first: Role, ...others: Role[]) {
  const { m, men } = stage({ x: first.x, y: first.y }, first, ...others);
  const carrier = men[0]!;
  m.ball.owner = carrier.id;
  m.ball.last = carrier.id;
  return { m, carrier, others: men.slice(1) };
}

type Branch = (m: Match, p: PlayerRecord, step: StepView, steer: Steer) => void;

/** Lets one athlete choose where to go, as a step of the physics does; his side's claims may be given. */
export function steered(
  m: Match,
  p: PlayerRecord,
  branch: Branch,
  claims: Partial<TeamClaims> = {},
): Steer {
  const step = stepOf(m);
  step.manualTeam = m.userTeam;
  step.shapeTeam = athlete(m, m.ball.last)?.team ?? null;
  Object.assign(step.claims[p.team], claims);
  const steer = steerTo(0, 0);
  prelude(m, p, step, steer);
  branch(m, p, step, steer);
  return steer;
}

/** A free ball that a side touched last. */
export function looseBall(m: Match, x: number, y: number, side: Side): void {
  const last = m.players.find((p) => p.team === side)!.id;
  Object.assign(m.ball, { owner: null, last, x, y });
}
