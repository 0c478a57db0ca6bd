import { expect, test } from 'vitest';
import { randomSource } from '#common';
import { happened, stage } from '../play/stage.fixture.ts';
import type { FreeKickState, Match, PlayerRecord, SetPieceState } from '../state/index.ts';
import { execTarget } from './astray.ts';
import { kick, kickQueueStep, releaseKick } from './kick.ts';

type Role = Partial<PlayerRecord>;

/** The first athlete has the ball at his feet in front of the right goal. */
function carrier(role: Role = {}, ...others: Role[]) {
  const { m, men } = stage({ x: 30, y: 16 }, { x: 30, y: 16, ...role }, ...others);
  const p = men[0]!;
  m.ball.owner = p.id;
  m.ball.last = p.id;
  return { m, p, men };
}
const shoot = (m: Match, p: PlayerRecord) => kick(m, p, { x: 51.5, y: 15, speed: 30, shot: true });
const pass = (m: Match, p: PlayerRecord) => kick(m, p, { x: 38, y: 16, speed: 14, shot: false });

test('a kick begins with its gesture, and a second one has to wait for its end', () => {
  const { m, p } = carrier({ x: 29.16 });
  expect(pass(m, p)).toBe(true);
  expect(p.action).toMatchObject({ kind: 'pass', contact: 0.1, targetX: 38, speed: 14 });
  expect(m.ball.owner).toBe(p.id);
  expect(shoot(m, p)).toBe(false);
  expect(happened(m)).toEqual(['kick-intent']);
});

test('a kick waits for a ball that has run ahead, and lapses when it stays out of reach', () => {
  const { m, p } = carrier({ x: 29.14 });
  expect(kick(m, p, { x: 38, y: 16, speed: 14, shot: false })).toBe(true);
  expect(pass(m, p)).toBe(false);
  p.kickQueue!.receiver = 'mate';
  kickQueueStep(m);
  expect(p.action).toBeNull();
  p.x = 29.2;
  kickQueueStep(m);
  expect(p).toMatchObject({ kickQueue: null, action: { kind: 'pass', receiver: 'mate' } });

  const other = carrier({ x: 29 });
  shoot(other.m, other.p);
  other.m.elapsed += 0.81;
  kickQueueStep(other.m);
  expect(other.p.kickQueue).toBeNull();
  expect(other.m.ball.owner).toBe(other.p.id);
  expect(other.m.events).toMatchObject([
    { kind: 'kick-queued', gap: 1, shot: true },
    { kind: 'kick-miss', reach: 1, queued: true },
  ]);
});

test.each<[string, (m: Match, p: PlayerRecord) => unknown]>([
  ['before a drop is won', (m) => Object.assign(m, { stage: 'drop' })],
  ['in the shootout', (m) => Object.assign(m, { phase: 'shootout', stage: 'shootout-live' })],
  ['out of the hands', (_, p) => Object.assign(p, { keeper: true, holding: true })],
])('the ball leaves at once %s', (_, given) => {
  const { m, p } = carrier();
  given(m, p);
  expect(pass(m, p)).toBe(true);
  expect(m.ball).toMatchObject({ owner: null, last: p.id, shot: false, lock: 0.18 });
  expect(p).toMatchObject({ action: null, holding: false, cool: 0.32 });
});

test('who may not kick changes nothing and draws nothing', () => {
  const { m, p, men } = carrier({}, { team: 1, keeper: true, x: 49, y: 16 });
  const before = structuredClone({ ball: { ...m.ball }, rng: m.rng, stats: p.stats });
  expect(releaseKick(m, men[1]!, { x: 0, y: 16, speed: 20, shot: true })).toBe(false);
  m.stage = 'goal';
  expect(shoot(m, p)).toBe(false);
  expect(releaseKick(m, p, { x: 51, y: 16, speed: 20, shot: true })).toBe(false);
  expect({ ball: { ...m.ball }, rng: m.rng, stats: p.stats }).toEqual(before);
  expect(m.events).toEqual([]);
});

test('a pass and a shot are counted, told, and a pass gets its receiver', () => {
  const { m, p, men } = carrier({ portaChute: 'boa' }, { x: 38, y: 16 });
  const { shots, passes } = m.teamStats[0];
  releaseKick(m, p, { x: 38, y: 16, speed: 14, shot: false });
  expect(m.passPlan).toMatchObject({ from: p.id, to: men[1]!.id });
  expect(m.lastPass).toEqual({ from: p.id, at: m.elapsed, completed: null });
  expect(m.ball.vx).toBeGreaterThan(10);

  m.ball.owner = p.id;
  p.portaChute = 'boa';
  releaseKick(m, p, { x: 51.5, y: 16, speed: 30, shot: true });
  expect(m.passPlan).toBeNull();
  expect(p.portaChute).toBeNull();
  expect(m.teamStats[0]).toMatchObject({ shots: shots + 1, passes: passes + 1 });
  expect(p.stats).toMatchObject({ finalizacoes: 1, passes: 1 });
  expect(m.events).toMatchObject([
    { kind: 'pass', kick: 'pass-ground', x: 30, y: 16, z: 0 },
    { kind: 'shot', speed: 30, porta: 'boa', kick: m.ball.kick },
  ]);
});

test('the taker of a free kick puts its ball into play', () => {
  const { m, p } = carrier();
  const fk = {
    taker: p.id,
    kicked: false,
    type: 'DIRETO',
    wall: ['a', 'b'],
    option: null,
    style: null,
    t: 2.71234,
    times: {},
  } as unknown as FreeKickState;
  m.fk = fk;
  releaseKick(m, p, { x: 51.5, y: 16, speed: 28, shot: true });
  expect(fk).toMatchObject({
    kicked: true,
    kickedAt: m.elapsed,
    jump: true,
    phase: 'PLAY_RESUMED',
  });
  expect(fk.times).toEqual({ PLAY_RESUMED: 2.712 });
  expect(happened(m)).toEqual(['free-kick-taken', 'restart-taken', 'shot']);
  expect(m.events[0]).toMatchObject({ option: 'chute', restartType: 'DIRETO', wall: 2 });
});

/** Least and longest reaction of the keeper to many shots. */
function reactions(
  given: (m: Match, p: PlayerRecord, keeper: PlayerRecord) => unknown,
  skill = 0.5,
) {
  let least = Infinity;
  let longest = 0;
  for (let seed = 0; seed < 300; seed++) {
    const { m, p, men } = carrier({}, { team: 1, keeper: true, x: 49, y: 16, skill });
    const keeper = men[1]!;
    m.rng = randomSource(seed);
    given(m, p, keeper);
    releaseKick(m, p, { x: 51.5, y: 16, speed: 28, shot: true });
    expect(m.rng.calls).toBe(m.fk?.screened ? 2 : 1);
    least = Math.min(least, keeper.reaction);
    longest = Math.max(longest, keeper.reaction);
  }
  return [least, longest];
}

const penalty = (m: Match, p: PlayerRecord) => {
  m.fk = { taker: p.id, kicked: false, type: 'PENALTI', wall: [], times: {} } as never;
};
const wallAt = (y: number) => (m: Match, p: PlayerRecord) => {
  const man = m.players.find((q) => q.team === 1 && !q.gk)!;
  Object.assign(man, { x: 35.3, y });
  m.fk = { taker: p.id, kicked: false, type: 'DIRETO', wall: [man.id], times: {} } as never;
};

test.each<[string, number, Parameters<typeof reactions>[0], number, number]>([
  ['the best keeper', 1, () => {}, 0.045, 0.11],
  ['the worst', 0, () => {}, 0.085, 0.15],
  ['one who stands ready', 1, (_m, _p, k) => Object.assign(k, { set: true }), 0.036, 0.088],
  ['one on the run', 1, (_m, _p, k) => Object.assign(k, { vy: 3 }), 0.105, 0.17],
  ['one behind a wall, who sees it sooner or later', 1, wallAt(16.5), 0.165, 0.703],
  ['one who sees past the wall', 1, wallAt(17), 0.045, 0.11],
  ['the worst at a penalty', 0, penalty, 0.26, 0.42],
  ['the worst in the shootout', 0, (m) => Object.assign(m, { phase: 'shootout' }), 0.26, 0.42],
])('%s takes his time to react to a shot', (_, skill, given, low, high) => {
  const [least, longest] = reactions(given, skill) as [number, number];
  expect(least).toBeGreaterThanOrEqual(low - 1e-9);
  expect(longest).toBeLessThanOrEqual(high + 1e-9);
  expect(longest - least).toBeGreaterThan((high - low) * 0.9);
});

test('a one-off kick is over once its taker has kicked', () => {
  const { m, p } = carrier();
  m.setPiece = { taker: p.id, kicked: false } as SetPieceState;
  releaseKick(m, p, { x: 51, y: 16, speed: 28, shot: true });
  expect(m.setPiece.kicked).toBe(true);
});

test('defenders near the line of a shot go to block it', () => {
  const defender = (x: number, y: number, role: Role = {}): Role => ({ team: 1, x, y, ...role });
  const blockers: [Role, string | null][] = [
    [defender(34, 17.2), 'leg'],
    [defender(34, 14.6), 'slide'],
    [defender(34, 18.5), null],
    [defender(30.5, 16), null],
    [defender(28, 16), null],
    [defender(34, 16, { cool: 0.1 }), null],
    [defender(34, 16, { keeper: true }), null],
    [{ x: 34, y: 16 }, null],
  ];
  for (const [role, style] of blockers) {
    const { m, p, men } = carrier({}, role);
    kick(m, p, { x: 51.5, y: 16, speed: 30, shot: true });
    const action = men[1]!.action;
    expect(action).toEqual(style && expect.objectContaining({ style }));
    if (!action) continue;
    expect(action).toMatchObject({ kind: 'block', targetX: 34, targetY: 16 });
    expect(action.contact).toBeCloseTo(0.14 + 4 / 30);
    expect(m.events.at(-1)).toMatchObject({ kind: 'block-attempt', style });
  }
});

test('a poor kick goes astray to the side, and no farther than his lack of skill allows', () => {
  const { m, men } = stage({}, { x: 10, y: 16, skill: 0.25 });
  const astray = (x: number) => {
    const aims = Array.from({ length: 200 }, () => execTarget(m, men[0]!, x, 16, 'passe'));
    for (const aim of aims) expect(aim.x).toBeCloseTo(x);
    return Math.max(...aims.map((aim) => Math.abs(aim.y - 16)));
  };
  expect(astray(24)).toBeCloseTo(1.5, 1);
  expect(astray(45)).toBeCloseTo(3, 1);
  men[0]!.skill = 1;
  expect(astray(45)).toBe(0);
});
