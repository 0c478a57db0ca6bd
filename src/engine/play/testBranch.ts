import {
  athlete,
  type Match,
  type PlayerRecord,
  type Side,
  type TeamClaims,
} from '../state/index.ts';
import type { Pass, Steer } from './physicsPass.ts';
import { prelude } from './prelude.ts';
import { passOf, stage, steerTo } from './testStage.ts';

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

type Branch = (m: Match, p: PlayerRecord, pass: Pass, steer: Steer) => void;

/** Lets one athlete choose where to go, as a physics pass does; his side's claims may be given. */
export function steered(
  m: Match,
  p: PlayerRecord,
  branch: Branch,
  claims: Partial<TeamClaims> = {},
): Steer {
  const pass = passOf(m);
  pass.manualTeam = m.userTeam;
  pass.shapeTeam = athlete(m, m.ball.last)?.team ?? null;
  Object.assign(pass.claims[p.team], claims);
  const steer = steerTo(0, 0);
  prelude(m, p, pass, steer);
  branch(m, p, pass, steer);
  return steer;
}

/** A free ball that a side touched last. */
export function looseBall(m: Match, x: number, y: number, side: Side): void {
  const last = m.players.find((p) => p.team === side)!.id;
  Object.assign(m.ball, { owner: null, last, x, y });
}
