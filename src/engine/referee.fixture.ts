import { NIMBRA } from './nimbra.ts';
import { benchOf } from './squad/eligibility.ts';
import {
  active,
  ballOwner,
  canAct,
  dist,
  isDuel,
  length,
  type Match,
  OUTCOME_STAGES,
  type Phase,
  type PlayerRecord,
  type Point,
  SIDES,
  type Side,
  type Stage,
  T,
} from './state/index.ts';

/** Stages that open with everybody on his place: a ceremony or an emptied pitch goes before them. */
const STAGED: ReadonlySet<Stage> = new Set(['countdown', 'setpiece-ready', 'shootout-ready']);
/** Here a side fields whom it has; in the others it chooses as many as the format allows. */
const SERVED: ReadonlySet<Phase> = new Set(['ramp', 'normal1', 'double', 'normal2']);
/** Whoever leaves is as good as off from here on: those who go off at a zone do so. */
const OFF = T + 1.5;
/** Farthest that a body moves in one step, m: most of it when two who collide are parted. */
const STRIDE = 0.25;
/** Longest stretch of open play with the ball in the same hands, or in nobody's, s. */
const STANDSTILL = 20;
/** Saves in a row, each within a second of the last, from one and the same man. */
const BOMBARDMENT = 5;
/** Events that speed a carried ball up. */
const TOUCHES = ['dribble-touch', 'tackle', 'tackle-poke', 'first-touch'];

/** Looks at a match after each of its steps, and throws when something has happened that never may. */
export function testReferee(m: Match): () => void {
  const places = new Map<PlayerRecord, { x: number; y: number; keeper: boolean }>();
  let before = glance(m);
  let sameOwnerSince = m.elapsed;
  const score = [...m.score];
  const saved = { shooter: null as string | null, at: 0, inRow: 0 };
  /** The last line-ups that were no duel's. */
  let lines = SIDES.map((team) => lineOf(m, team));
  /** Who was seen on the pitch, and where he was if he was running off. */
  let seen = new Map<PlayerRecord, Point | null>();

  const insist = (holds: boolean, fault: string): void => {
    if (holds) return;
    const { seed, tick, phase, stage, format } = m;
    throw new Error(`${fault} (seed ${seed}, tick ${tick}: ${phase}, ${stage}, ${format.label})`);
  };

  function watchSide(team: Side): void {
    const men = m.players.filter((p) => p.active && p.team === team);
    const keepers = men.filter((p) => p.keeper).length;
    const sevens = m.format.n === 7 && m.stage === 'live' && !isDuel(m);
    insist(men.length <= m.format.n, `side ${team} has ${men.length} men`);
    const leavers = [m.fieldSub[team]?.outId, m.gkSub?.[team].outId];
    const lost = men.find((p) => p.subOut && !leavers.includes(p.id));
    insist(!lost, `${lost?.id} walks off for nobody`);
    insist(keepers <= 1 && (keepers === 1 || !sevens), `side ${team} has ${keepers} keepers`);
    if (m.mode !== 'watch' || m.stage !== 'live' || before.stage !== 'live') return;
    insist(men.filter((p) => p.chasing).length <= 1, `side ${team} swarms round the ball`);
  }

  /** Every card costs its side one man, and a man who has served it comes back, or another. */
  function watchNumbers(): void {
    if (isDuel(m)) return;
    const now = SIDES.map((team) => lineOf(m, team));
    for (const team of SIDES) {
      const { men, serving, format } = now[team]!;
      const last = lines[team]!;
      const goesOn = format === last.format;
      const booked = [...serving].filter((id) => !last.serving.has(id)).length;
      const back = [...last.serving].filter((id) => !serving.has(id)).length;
      const due = SERVED.has(m.phase) ? format.n - serving.size : null;
      const fewest = due ?? (goesOn ? last.men - booked : 0);
      const most = due ?? (goesOn ? last.men - booked + back : format.n);
      const short = men < Math.max(1, fewest) && benchOf(m, team).length > 0;
      const many = men > Math.max(1, most);
      insist(!short && !many, `side ${team} has ${men} men, and ${serving.size} serve a card`);
    }
    lines = now;
  }

  /** Nobody vanishes before everybody's eyes, or stands about on the pitch without playing. */
  function watchLeavers(staged: boolean): void {
    const now: typeof seen = new Map();
    for (const p of m.players) {
      const there = p.y > OFF && (p.active || p.transit !== null);
      if (there) now.set(p, p.active ? null : { x: p.x, y: p.y });
      const was = seen.get(p);
      insist(staged || there || was === undefined || p.y <= OFF || p.lesionado, `${p.id} vanishes`);
      const turns = p.active && !p.keeper && was;
      insist(staged || !turns || dist(p, was) < 1, `${p.id} comes back from somewhere else`);
      if (!there || p.active) continue;
      insist(!isDuel(m), `${p.id} runs through a duel`);
      insist(!was || dist(p, was) > 0, `${p.id} stands in the way`);
    }
    seen = now;
  }

  function watchSteps(staged: boolean): void {
    // The earlier generation's athletes don't walk to their places.
    const walk = canAct(m) || m.generation === NIMBRA;
    for (const p of m.players) {
      const place = places.get(p);
      if (!p.active) {
        if (place) places.delete(p);
        continue;
      }
      insist(Number.isFinite(p.x + p.y + p.vx + p.vy + p.fx + p.fy), `${p.id} is nowhere`);
      if (!place) {
        places.set(p, { x: p.x, y: p.y, keeper: p.keeper });
        continue;
      }
      // Who becomes the keeper, or is it when a format begins, is put in goal.
      const inGoal = p.keeper && (!place.keeper || m.format !== before.format);
      const leftGoal = !p.keeper && place.keeper;
      const jumps = !staged && walk && !inGoal && !leftGoal && dist(p, place) > STRIDE;
      insist(!jumps, `${p.id} jumps`);
      Object.assign(place, { x: p.x, y: p.y, keeper: p.keeper });
    }
  }

  function watchBall(now: typeof before): void {
    const { ball } = m;
    const owner = ballOwner(m);
    insist(Number.isFinite(now.speed + ball.x + ball.y + ball.z + ball.vz), 'the ball is nowhere');
    insist(
      ball.owner === null || owner?.active === true,
      `${ball.owner} has the ball off the pitch`,
    );
    const carried = owner !== null && !owner.holding && before.owner === ball.owner;
    if (carried && before.stage === 'live' && now.speed > before.speed + 1e-6) {
      const touched = m.events.slice(before.events).some(({ kind }) => TOUCHES.includes(kind));
      insist(touched, `the ball follows ${ball.owner} by itself`);
    }
    const goesOn = m.stage === 'live' && before.stage === 'live' && before.owner === ball.owner;
    if (!goesOn) sameOwnerSince = m.elapsed;
    insist(m.elapsed - sameOwnerSince < STANDSTILL, `nothing happens to the ball of ${ball.owner}`);
  }

  function watchScore(): void {
    for (const e of m.events.slice(before.events)) {
      if (e.kind === 'goal') score[e.team]! += e.points;
    }
    insist(
      score[0] === m.score[0] && score[1] === m.score[1],
      'the score is not that of the goals',
    );
  }

  function watchSaves(): void {
    for (const e of m.events.slice(before.events)) {
      if (e.kind !== 'save') continue;
      const again = e.shooter === saved.shooter && e.at - saved.at < 1;
      saved.inRow = again ? saved.inRow + 1 : 1;
      saved.shooter = e.shooter ?? null;
      saved.at = e.at;
      insist(saved.inRow < BOMBARDMENT, `${e.shooter} shoots at the keeper again and again`);
    }
  }

  return () => {
    const now = glance(m);
    insist(now.clock === before.clock || before.clockRuns, 'the clock runs while it should rest');
    // What follows a goal or a missed kick opens like that, too.
    const opens = STAGED.has(m.stage) || OUTCOME_STAGES.includes(before.stage);
    const staged = m.stage !== before.stage && opens;
    for (const team of SIDES) watchSide(team);
    watchNumbers();
    watchSteps(staged);
    // The earlier generation's athletes change places at once.
    if (m.generation === NIMBRA) watchLeavers(staged || (before.duel && !now.duel));
    watchBall(now);
    if (now.events > before.events) {
      watchScore();
      watchSaves();
    }
    before = now;
  };
}

const lineOf = (m: Match, team: Side) => {
  const open = m.sanctions.filter((s) => s.team === team && s.applied && !s.resolved);
  const serving = new Set(open.map((s) => s.player));
  return { format: m.format, men: active(m, team).length, serving };
};

const glance = (m: Match) => ({
  format: m.format,
  stage: m.stage,
  duel: isDuel(m),
  clock: m.clock,
  clockRuns: m.generation.clockRuns(m),
  owner: m.ball.owner,
  speed: length(m.ball.vx, m.ball.vy),
  events: m.events.length,
});
