/*
 * Checks who heads a high ball, where it goes and when the jump is foreseen. Most cases build a
 * small scene with `stage`, run `headerStep` once and read the ball, the men and the recorded
 * events. Counting the random draws shows which path ran, since only a duel or a shot costs any
 * here. The duel case runs many seeded scenes and checks a share instead of one result.
 */
import { expect, test } from 'vitest';
import { active, type BallState, type PlayerRecord } from '../state/index.ts';
import { anticipateHeaders, headerStep } from './headers.ts';
import { happened, stage, stepOf } from './stage.fixture.ts';

type Role = Partial<PlayerRecord>;
/** A ball at head height, passed by a mate who is far away. */
const HIGH = { x: 25, y: 16, z: 1.8, vx: 8, vz: -1 };

/**
 * The draws are counted as a difference, so whatever `stage` itself may have drawn does not
 * matter.
 */
function jumpAt(ball: Partial<BallState>, ...roles: Role[]) {
  const { m, men } = stage({ ...HIGH, ...ball }, ...roles);
  const draws = m.rng.calls;
  const headed = headerStep(m, active(m));
  return { m, men, headed, draws: m.rng.calls - draws };
}

// Each row spoils one condition of a ball that could otherwise be headed. Zero draws and no events
// show that the step gave up before it changed or recorded anything.
test.each<[string, Partial<BallState>, Role]>([
  ['out of reach', {}, { x: 25.7 }],
  ['too high', { z: 2.4 }, {}],
  ['for the feet', { z: 0.9 }, {}],
  ['still rising', { vz: 2 }, {}],
  ['just struck', { lock: 0.1 }, {}],
  ['above a tired man', {}, { cool: 0.1 }],
  ['above a keeper', {}, { keeper: true }],
  ['above a man who walks off', {}, { subOut: true }],
])('nobody heads a ball %s', (_, ball, role) => {
  const { m, headed, draws } = jumpAt(ball, { x: 25, y: 16, ...role });
  expect({ headed, draws, events: m.events }).toEqual({ headed: false, draws: 0, events: [] });
});

// The first man is 0.5 m from the ball and the second only 0.1 m, so list order decides here, not
// distance. The mate at (35, 20) is about 10.3 m ahead and the one at (40, 12) about 15 m, so the
// nearer one gets the ball.
test('of two mates under the ball the first in the list heads it on to the mate ahead', () => {
  const { m, men, draws } = jumpAt(
    {},
    { x: 25.5, y: 16 },
    { x: 25.1, y: 16 },
    { x: 35, y: 20 },
    { x: 40, y: 12 },
    { x: 15, y: 16 },
  );
  const [first, nearer, ahead] = men as [PlayerRecord, PlayerRecord, PlayerRecord];
  expect(draws).toBe(0);
  expect(m.ball).toMatchObject({ owner: null, last: first.id, shot: false });
  expect(m.passPlan!.to).toBe(ahead.id);
  expect(first).toMatchObject({ action: { kind: 'header', won: true }, cool: 0.5 });
  expect(nearer.action).toBeNull();
  expect(m.events).toMatchObject([
    { kind: 'header', player: first.id, duel: null, z: 1.8 },
    { kind: 'pass' },
  ]);
});

test('rivals jump together, and the nearer and stronger one wins more often', () => {
  let won = 0;
  for (let i = 0; i < 400; i++) {
    const { m, men } = stage(HIGH, { x: 25.5, y: 16 }, { team: 1, x: 26, y: 16 });
    const [a, b] = men as [PlayerRecord, PlayerRecord];
    // Every round starts from its own fixed state, so the share of wins below is the same on each
    // run.
    m.rng.state = Math.imul(i + 1, 0x9e3779b1) >>> 0;
    // With `a` as the last toucher, a header by `a` is no interception and one by `b` is.
    m.ball.last = a.id;
    headerStep(m, active(m));
    const winner = m.ball.last === a.id ? a : b;
    const loser = winner === a ? b : a;
    if (winner === a) won++;
    expect(loser).toMatchObject({ action: { kind: 'header', won: false }, cool: 0.5 });
    expect(m.events[0]).toMatchObject({ kind: 'header', player: winner.id, duel: loser.id });
    expect(winner.stats.interceptacoes).toBe(winner === a ? 0 : 1);
  }
  expect(won / 400).toBeGreaterThan(0.62);
  expect(won / 400).toBeLessThan(0.78);
});

test('the receiver of a pass brings a ball at his chest down, unless he is challenged', () => {
  const receive = (z: number, ...rivals: Role[]) => {
    const { m, men } = stage({ ...HIGH, z }, { x: 25.3, y: 16 }, ...rivals);
    m.passPlan = { to: men[0]!.id } as typeof m.passPlan;
    headerStep(m, active(m));
    return { kind: happened(m)[0], owns: m.ball.owner === men[0]!.id, lock: m.ball.lock };
  };
  // The two heights lie on either side of `CHEST_Z`. In the third call the rival stands 1 m off,
  // too far to head the ball alone but near enough to make it a duel, which rules out the chest.
  expect(receive(1.4)).toEqual({ kind: 'first-touch', owns: true, lock: 0.22 });
  expect(receive(1.6)).toMatchObject({ kind: 'header', owns: false });
  expect(receive(1.4, { team: 1, x: 26, y: 16 })).toMatchObject({ kind: 'header', owns: false });
});

test.each([
  ['at goal, away from the keeper', { x: 42, y: 14 }, 'shot', 1],
  ['on, when he is too far out wide', { x: 42, y: 8 }, 'pass', 0],
  ['away from his own goal', { x: 8, y: 14 }, 'pass', 0],
])('the ball is headed %s', (_, at, kind, aimDraws) => {
  // The keeper stands at y 17, beyond the middle at 16, so the header aims at the other side, 0.7
  // m inside the post: y 13.7.
  const keeper = { team: 1 as const, keeper: true, x: 49, y: 17 };
  const { m, men, draws } = jumpAt({ ...at, vx: 0 }, at, keeper);
  expect(m.events.at(-1)).toMatchObject({ kind, ...(kind === 'shot' && { porta: 'cabeceio' }) });
  // A shot also costs the keeper's reaction.
  expect(draws).toBe(aimDraws * 2);
  expect(m.ball.vx).toBeGreaterThan(0);
  if (kind === 'shot') {
    // Extends the ball's line to the depth at which the shot was aimed; the tolerance leaves room
    // for the random aiming error.
    const y = m.ball.y + (m.ball.vy / m.ball.vx) * (51.45 - m.ball.x);
    expect(Math.abs(y - 13.7)).toBeLessThanOrEqual(0.6);
  }
  // At y 14 he is on the low side of the middle, so the clearance goes further that way, to the
  // nearer touchline.
  if (at.x < 14) expect(m.ball.vy).toBeLessThan(0);
  expect(men[0]!.cool).toBe(0.5);
});

test('those who go for a high ball know when it reaches their heads', () => {
  const { m, men } = stage({ x: 20, y: 16, z: 3, vx: 10 }, { x: 23, y: 16 }, { x: 23, y: 16 });
  const [claimant, mate] = men as [PlayerRecord, PlayerRecord];
  const step = stepOf(m);
  step.claims[0].primary = claimant.id;
  // A stale value, to show that the mate is cleared although he stands just where the claimant
  // does.
  mate.headerSoon = 0.2;
  anticipateHeaders(m, step);
  // It has fallen below 2.3 m after 0.38 s, 3.8 m on.
  expect(claimant.headerSoon).toBeGreaterThan(0.35);
  expect(claimant.headerSoon).toBeLessThan(0.4);
  expect(mate.headerSoon).toBeNull();
  m.ball.z = 0;
  anticipateHeaders(m, step);
  expect(claimant.headerSoon).toBeNull();
});
