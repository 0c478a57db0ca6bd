import {
  athlete,
  ballOwner,
  dist,
  inOutfield,
  insideX,
  insideY,
  type Match,
  newDribble,
  PARAMS,
  type PlayerRecord,
  type PossessionMemory,
  record,
} from '../state/index.ts';

/** A pass counts as completed when a mate has the ball within this time, s. */
const PASS_MEMORY = 4;

/** Gives an athlete the ball where it lies. */
export function possess(m: Match, p: PlayerRecord): void {
  const { ball } = m;
  const previous = ball.last;
  for (const q of m.players) {
    q.holding = false;
    q.gatherAt = null;
  }
  p.dribble = newDribble();
  p.action = null;
  p.shield = null;
  p.carry = 0;

  ball.owner = p.id;
  ball.last = p.id;
  ball.shot = false;
  ball.z = 0;
  ball.vx = 0;
  ball.vy = 0;
  ball.vz = 0;
  ball.spin = { top: 0, side: 0 };
  m.charge = 0;
  if (m.userTeam === p.team && !p.keeper) m.control = p.id;

  completePass(m, p, previous);
  if (m.stage === 'drop') endDrop(m, p);
}

/** The same with the ball put before his feet, where nobody may touch it for `lock` seconds. */
export function possessAtFeet(m: Match, p: PlayerRecord, lock: number): void {
  possess(m, p);
  m.ball.x = insideX(p.x + p.fx * PARAMS.CARRY, 0.2);
  m.ball.y = insideY(p.y + p.fy * PARAMS.CARRY, 0.2);
  m.ball.lock = lock;
}

/** Any touch between the passer and his mate breaks the chain. */
function completePass(m: Match, p: PlayerRecord, previous: string | null): void {
  const pass = m.lastPass;
  const passer = athlete(m, previous);
  if (!pass || !passer || passer === p || passer.team !== p.team) return;
  if (pass.from !== previous || m.elapsed - pass.at >= PASS_MEMORY) return;
  passer.stats.passesCertos++;
  pass.completed = p.id;
}

/** The first to have a dropped ball brings it into play. */
function endDrop(m: Match, p: PlayerRecord): void {
  const context = m.dropContext!;
  m.stage = 'live';
  m.clockStarted = true;
  if (context === 'opening') m.firstPossession = p.team;
  if (context === 'dice') m.dicePossession = p.team;
  record(m, 'first-possession', { context, team: p.team, player: p.id });
}

/**
 * Moves the person's control to his athlete nearest the ball, or to the next one in the list.
 * Answers whether it moved.
 */
export function select(m: Match, nearest: boolean): boolean {
  const pool = m.players.filter((p) => p.team === m.userTeam && p.active && inOutfield(p));
  if (pool.length === 0) return false;
  const current = pool.findIndex((p) => p.id === m.control);
  let chosen = pool[(current + 1) % pool.length]!;
  if (nearest) {
    chosen = pool.reduce((best, p) => (dist(p, m.ball) < dist(best, m.ball) ? p : best));
  }
  const before = m.control;
  m.control = chosen.id;
  return m.control !== before;
}

/** The possession memory; the first call of a step decides for the whole step. */
export function trackControl(m: Match): PossessionMemory {
  m.ctrl ??= { team: null, since: 0, lastAt: [-1e9, -1e9], at: null };
  const memory = m.ctrl;
  const owner = memory.at === m.tick ? null : ballOwner(m);
  if (owner) {
    if (owner.team !== memory.team) {
      memory.team = owner.team;
      memory.since = m.elapsed;
    }
    memory.lastAt[owner.team] = m.elapsed;
  }
  memory.at = m.tick;
  return memory;
}
