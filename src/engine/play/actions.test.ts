import { expect, test } from 'vitest';
import {
  type BallState,
  type EventFields,
  type Match,
  PARAMS,
  type PlayerRecord,
  type TackleStyle,
  type TimedAction,
} from '../state/index.ts';
import { actionStep } from './actions.ts';
import { happened, stage } from './stage.fixture.ts';

const DT = PARAMS.STEP;

function act(m: Match, seconds: number): boolean {
  for (let t = 0; t < seconds; t += DT) {
    if (actionStep(m, DT)) return true;
    m.ball.x += m.ball.vx * DT;
  }
  return false;
}

const pass = (): TimedAction => ({
  id: '1',
  kind: 'pass',
  elapsed: 0,
  duration: 0.42,
  contact: 0.1,
  contacted: false,
  receiver: null,
  targetX: 30,
  targetY: 16,
  speed: 14,
});

test.each([
  ['leaves the foot', 0.5, 0, ['pass']],
  ['comes a moment late', 1.2, -2, ['pass']],
  ['never comes', 1.2, 0, ['kick-miss']],
])('a kicked ball %s', (_, ahead, vx, events) => {
  const { m, men } = stage({ x: 10 + ahead, y: 16, vx }, { x: 10, y: 16, action: pass() });
  m.ball.owner = men[0]!.id;
  act(m, 0.5);
  expect(happened(m)).toEqual(events);
  expect(m.ball.owner).toBe(events[0] === 'pass' ? null : men[0]!.id);
  expect(men[0]!.action).toBeNull();
});

test('a kick does nothing once somebody took the ball, and ends when play does', () => {
  const { m, men } = stage({ x: 10.5, y: 16 }, { x: 10, y: 16, action: pass() }, { team: 1 });
  m.ball.owner = men[1]!.id;
  act(m, 0.2);
  expect(men[0]!.action).not.toBeNull();
  m.stage = 'goal';
  act(m, DT);
  expect(men[0]!.action).toBeNull();
  expect(happened(m)).toEqual([]);
});

interface Duel {
  tackler?: Partial<PlayerRecord>;
  carrier?: Partial<PlayerRecord>;
  ball?: Partial<BallState>;
}

/** A tackle from the right at the moment before its contact. */
function duel(style: TackleStyle, { tackler, carrier, ball }: Duel = {}) {
  const { m, men } = stage(
    { x: 20.6, y: 16, ...ball },
    { x: 20, y: 16, ...carrier },
    { team: 1, x: 21.2, y: 16, ...tackler },
  );
  const [from, by] = [men[0]!, men[1]!];
  m.ball.owner = from.id;
  const contact = { contact: 0.14, contacted: false, elapsed: 0.14, duration: 0.5 };
  const approach = { side: 1, approachSpeed: 3, targetX: 20.6, targetY: 16 };
  by.action = { id: '2', kind: 'tackle', style, opponent: from.id, ...approach, ...contact };
  // Nobody judges fouls in a shootout.
  m.phase = 'shootout';
  return { m, from, by };
}

test.each<[EventFields['tackle-missed']['reason'], TackleStyle, Duel]>([
  ['shielded', 'standing', { ball: { x: 19.7 }, tackler: { x: 20.5 } }],
  ['body-distance', 'standing', { tackler: { x: 21.5 }, ball: { x: 21 } }],
  ['ball-distance', 'standing', { tackler: { x: 21.45 } }],
  ['poke-late', 'poke', { tackler: { x: 21.45 } }],
])('a tackle misses without a draw: %s', (reason, style, situation) => {
  const { m, from } = duel(style, situation);
  const { calls } = m.rng;
  act(m, DT);
  expect(m.events).toMatchObject([{ kind: 'tackle-missed', reason }]);
  expect(m.rng.calls).toBe(calls);
  expect(m.ball.owner).toBe(from.id);
});

test('nobody shields a ball for ever', () => {
  const shielded = (held: number) => {
    let count = 0;
    for (let tick = 0; tick < 200; tick++) {
      const { m, from } = duel('standing', { ball: { x: 19.7 }, tackler: { x: 20.5 } });
      Object.assign(m, { tick, elapsed: 10 });
      from.shield = { active: true, by: null, side: 1, since: 10 - held };
      act(m, DT);
      if (m.events.some((e) => e.kind === 'tackle-missed' && e.reason === 'shielded')) count++;
    }
    return count;
  };
  expect(shielded(0)).toBe(200);
  expect(Math.abs(shielded(2.5) - 100)).toBeLessThan(30);
  expect(shielded(5)).toBe(0);
});

test('a tackle on somebody who has passed the ball misses', () => {
  const { m } = duel('standing');
  m.ball.owner = null;
  act(m, DT);
  expect(m.events).toMatchObject([{ kind: 'tackle-missed', reason: 'possession-changed' }]);
});

test.each<TackleStyle>(['standing', 'slide', 'poke'])(
  'no %s tackle wins a ball that the keeper has gathered meanwhile',
  (style) => {
    const { m, from } = duel(style, { carrier: { keeper: true, holding: true } });
    act(m, DT);
    expect(happened(m)).toEqual(['tackle-missed']);
    expect(m.ball.owner).toBe(from.id);
  },
);

test('a slide reaches farther', () => {
  const { m } = duel('slide', { tackler: { x: 21.45 } });
  act(m, DT);
  expect(happened(m)).not.toContain('tackle-missed');
});

test.each<[TackleStyle, number, number, number]>([
  ['standing', 1, 0, 0.85],
  ['standing', 0.5, 0.5, 0.57],
  ['slide', 0, 1, 0.18],
  ['poke', 0.5, 0.5, 0.575],
])('a %s tackle by %d on %d wins its share', (style, tackling, resisting, share) => {
  const { m, from, by } = duel(style, {
    tackler: { skill: tackling },
    carrier: { skill: resisting },
  });
  const fresh = { ...by.action! };
  let won = 0;
  for (let i = 0; i < 4000; i++) {
    Object.assign(m.ball, { owner: from.id, x: 20.6, vx: 0 });
    by.action = { ...fresh };
    act(m, DT);
    if (m.ball.owner === by.id) won++;
  }
  expect(Math.abs(won / 4000 - share)).toBeLessThan(0.025);
  expect(by.stats.desarmes).toBe(won);
  expect(from.stats.driblesCertos).toBe(style === 'poke' ? 0 : 4000 - won);
});

test('the winner goes on with his tackle while the carrier stumbles or slips by', () => {
  const { m, from, by } = duel('standing');
  for (let i = 0; i < 20; i++) {
    m.ball.owner = from.id;
    by.action!.contacted = false;
    by.action!.elapsed = 0.2;
    act(m, DT);
    const won = m.ball.owner === by.id;
    expect(by.action?.kind).toBe('tackle');
    expect(from.action?.kind).toBe(won ? 'stumble' : 'evade');
  }
});

test('a poke that wins no ball knocks it loose, away from the poker', () => {
  const { m, from, by } = duel('poke', { tackler: { skill: 0 } });
  for (let i = 0; i < 20 && m.ball.owner !== null; i++) {
    m.ball.owner = from.id;
    m.events = [];
    by.action!.contacted = false;
    actionStep(m, DT / 100);
  }
  expect(happened(m)).toEqual(['tackle-poke']);
  expect(m.ball).toMatchObject({ owner: null, last: by.id });
  expect(m.ball.vx).toBeCloseTo(-3.2);
});

test('a foul stops everything', () => {
  for (let i = 0; i < 400; i++) {
    const { m, from, by } = duel('standing');
    m.phase = 'normal1';
    m.rng.state = i;
    from.kickQueue = { x: 0, y: 0, speed: 0, shot: false, until: 99 };
    if (!act(m, DT)) continue;
    expect(happened(m)).toContain('foul');
    for (const p of [from, by]) {
      expect(p).toMatchObject({ action: null, dribble: null, shield: null, kickQueue: null });
    }
    return;
  }
  expect.unreachable('no foul in 400 tackles');
});
