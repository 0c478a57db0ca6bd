import { expect, test } from 'vitest';
import { stage } from '../play/stage.fixture.ts';
import { type KeeperState, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import { step } from '../step.ts';

interface Shot {
  /** Metres from the goal line, and where it crosses: metres off the middle, and height. */
  from: number;
  y: number;
  z?: number;
  /** He took it himself, at the other goal. */
  own?: boolean;
  keeper?: Partial<PlayerRecord>;
}

/** A shot at 26 m/s has just left the foot; the keeper of the goal at x = 50 will react. */
function shoot({ from, y, z = 0.6, own = false, keeper: role }: Shot) {
  const time = Math.hypot(from, y) / 26;
  const { m, men } = stage(
    {
      x: 50 - from,
      y: 16,
      vx: ((own ? -1 : 1) * from) / time,
      vy: y / time,
      vz: z / time + (PARAMS.GRAVITY * time) / 2,
      shot: true,
    },
    { x: 50 - from, y: 16, cool: 0.32 },
    { team: 1, keeper: true, x: 49, y: 16, fx: -1, reaction: own ? 0 : 0.09, ...role },
  );
  const [shooter, keeper] = men as [PlayerRecord, PlayerRecord];
  m.ball.last = own ? keeper.id : shooter.id;
  return { m, keeper };
}

/** Plays on, and notes each of the keeper's states with the time at which it began. */
function watch(m: Match, keeper: PlayerRecord, seconds: number): [KeeperState | null, number][] {
  const states: [KeeperState | null, number][] = [];
  const end = m.elapsed + seconds;
  while (m.elapsed < end) {
    step(m);
    if (states.at(-1)?.[0] !== keeper.gkState) states.push([keeper.gkState, m.elapsed]);
  }
  return states;
}

test.each([
  ['low', 0.2, 2.4],
  ['mid', 0.9, -2.4],
  ['high', 1.7, 2.4],
])('a %s shot within reach meets his hands at the peak of the dive', (height, z, y) => {
  const { m, keeper } = shoot({ from: 14, y, z });
  const states = watch(m, keeper, 1);
  const dive = m.events.find((event) => event.kind === 'keeper-dive')!;
  const save = m.events.find((event) => event.kind === 'save')!;
  expect(dive.altura).toBe(height);
  expect(Math.abs(save.at - dive.at - dive.pico)).toBeLessThan(0.03);
  expect(states.slice(0, 3).map(([state]) => state)).toEqual(['READ', 'STEP', 'DIVE']);
});

test('out of reach he dives in vain, lies there and gets up while the others celebrate', () => {
  const { m, keeper } = shoot({ from: 7, y: 2.8 });
  const states = watch(m, keeper, 1.6);
  expect(m.score).toEqual([1, 0]);
  expect(states.map(([state]) => state)).toEqual(['READ', 'DIVE', 'DOWN', 'GETUP', null]);
  const [, , down, getup, up] = states.map(([, at]) => at);
  expect(getup! - down!).toBeCloseTo(0.35, 1);
  expect(up! - getup!).toBeCloseTo(0.6, 1);
});

test.each([
  ['on target', { from: 14, y: 0.5 }, 'mid'],
  ['high', { from: 14, y: 0.5, z: 1.8 }, 'high'],
  ['wide', { from: 14, y: 3.6, keeper: { y: 19.2 } }, 'mid'],
])('a shot close to him, %s, meets his body', (_, shot, height) => {
  const { m, keeper } = shoot(shot);
  const states = watch(m, keeper, 0.4).map(([state]) => state);
  expect(states).toEqual(['READ', 'BLOCK']);
  expect(keeper.block?.cls).toBe(height);
  watch(m, keeper, 0.2);
  expect(m.events.map((event) => event.kind)).toEqual(['save']);
});

test.each<[string, Shot]>([
  ['goes wide', { from: 14, y: 4 }],
  ['passes him outside his area', { from: 20, y: 2, keeper: { x: 36, y: 15 } }],
  ['is his own', { from: 0.8, y: 0, own: true }],
])('he makes no move at a shot that %s', (_, shot) => {
  const { m, keeper } = shoot(shot);
  const states = watch(m, keeper, 0.5).map(([state]) => state);
  for (const answer of ['STEP', 'BLOCK', 'DIVE']) expect(states).not.toContain(answer);
});
