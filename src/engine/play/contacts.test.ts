import { expect, test } from 'vitest';
import {
  active,
  type BallState,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Shootout,
  type TimedAction,
} from '../state/index.ts';
import { keeperTakes, touchLoop } from './contacts.ts';
import { happened, stage } from './stage.fixture.ts';

type Role = Partial<PlayerRecord>;

/** A shot by the first athlete at the right goal, kept by the other side; `roles` are near it. */
function shotAt(ball: Partial<BallState>, ...roles: Role[]) {
  const { m, men } = stage(
    { x: 48, y: 16, z: 0.5, vx: 25, shot: true, ...ball },
    { x: 30 },
    ...roles,
  );
  const [shooter, p] = men as [PlayerRecord, PlayerRecord];
  m.ball.last = shooter.id;
  return { m, shooter, p, men };
}
const touch = (m: Match) => touchLoop(m, active(m));
const keeper = (role: Role = {}): Role => ({ team: 1, keeper: true, x: 48.2, y: 16, ...role });
const defender = (role: Role = {}): Role => ({ team: 1, x: 48, y: 16, ...role });
const blocking = (style: 'leg' | 'slide', elapsed = 0.2) =>
  ({ kind: 'block', style, elapsed, react: 0.12 }) as TimedAction;

test.each<[string, Partial<BallState>, Role, boolean]>([
  ['a standing keeper', { y: 15.3 }, keeper(), true],
  ['one who has not reacted', { y: 15.3 }, keeper({ reaction: 0.01 }), false],
  ['with his body, though', { y: 15.5 }, keeper({ reaction: 0.01 }), true],
  ['one on the ground', { y: 15.3 }, keeper({ down: 0.5 }), false],
  ['one outside his area', { x: 35, y: 15.3 }, keeper({ x: 35.2 }), false],
  ['one whom the shot has not reached', { x: 47.7 }, keeper(), false],
  ['one who reaches up', { z: 2.3 }, keeper(), true],
  ['one who cannot', { z: 2.4 }, keeper(), false],
  ['a defender', {}, defender({ y: 16.85 }), true],
  ['a defender too far away', {}, defender({ y: 16.95 }), false],
  ['one who stretches a leg', {}, defender({ y: 17.1, action: blocking('leg') }), true],
  ['one who slides', {}, defender({ y: 17.55, action: blocking('slide') }), true],
  ['one who has yet to slide', {}, defender({ y: 17.5, action: blocking('slide', 0.1) }), false],
  ['one under it', { z: 1.1 }, defender(), false],
  ['one who rests', {}, defender({ cool: 0.1 }), false],
  ['one who walks off', {}, defender({ subOut: true }), false],
  ['an opponent right after the kick', { lock: 0.1 }, defender(), true],
  ['a mate', {}, defender({ team: 0 }), false],
])('a fast shot meets %s', (_, ball, role, met) => {
  const { m } = shotAt(ball, role);
  touch(m);
  expect(m.events.length > 0).toBe(met);
});

test.each<[string, (m: Match) => unknown]>([
  ['while it is locked', (m) => Object.assign(m.ball, { lock: 0.1 })],
  ['outside the lines', (m) => Object.assign(m.ball, { x: 50.12 })],
  ['in the air of a drop', (m) => Object.assign(m, { stage: 'drop', dropLanded: false })],
  ['on its way into the goal that he attacks', (m) => Object.assign(m.ball, { x: 50.05 })],
])('nobody touches a free ball %s', (_, given) => {
  const { m } = stage({ x: 49.9, y: 16, vx: 3 }, { x: 49.9, y: 16 });
  given(m);
  touch(m);
  expect(m.ball.owner).toBeNull();
});

test('the first in the list takes a free ball, and a first touch of it', () => {
  const { m, men } = stage({ x: 20, y: 16, vx: 9 }, { x: 20.8, y: 16 }, { x: 20.1, y: 16 });
  expect(touch(m)).toBe(false);
  expect(m.ball).toMatchObject({ owner: men[0]!.id, lock: 0.22 });
  expect(happened(m)).toEqual(['first-touch']);
});

test.each([
  ['intercepts a pass', { vx: 12, shot: false }, ['interception', 'first-touch']],
  ['receives a slow shot', { vx: 15 }, ['first-touch']],
  ['picks up a ball that all but lies there', { vx: 0.5, shot: false }, []],
])('an opponent %s', (_, ball, kinds) => {
  const { m, p } = shotAt({ x: 30, z: 0, ...ball }, defender({ x: 30 }));
  touch(m);
  expect(m.ball.owner).toBe(p.id);
  expect(happened(m)).toEqual(kinds);
  expect(p.stats.interceptacoes).toBe(kinds[0] === 'interception' ? 1 : 0);
});

test('a keeper holds what he can and turns the rest away', () => {
  const saved = (vx: number, role: Role = {}, ball: Partial<BallState> = {}) => {
    const scene = shotAt({ vx, y: 15.8, ...ball }, keeper({ skill: 0.5, ...role }));
    touch(scene.m);
    return scene;
  };
  const caught = saved(23.9);
  expect(caught.m.ball).toMatchObject({ owner: caught.p.id, z: PARAMS.GK_HANDS_Z, lock: 0.3 });
  expect(caught.p).toMatchObject({ holding: true, cool: 0.38 });
  expect(caught.m.events).toMatchObject([{ kind: 'save', catch: true, dificil: false, z: 0.5 }]);
  expect(caught.m.event).toBe(`DEFESA · ${caught.p.name}`);

  for (const parried of [saved(24.1), saved(28), saved(20, {}, { z: 2 })]) {
    const { m, p, shooter } = parried;
    expect(m.ball).toMatchObject({ owner: null, last: p.id, shot: false, lock: 0.13 });
    expect(m.events).toMatchObject([{ kind: 'save', shooter: shooter.id }]);
    expect(shooter.stats.finalizacoesCertas).toBe(1);
    expect(p.stats.defesas).toBe(1);
  }
  expect(saved(28).p.stats.defesasDificeis).toBe(1);
  expect(saved(22, { skill: 0 }).m.ball.owner).toBeNull();
  expect(saved(26, { skill: 1 }).m.ball.owner).not.toBeNull();
});

test('a keeper claims a high ball, punches it in a crowd, and gathers a low one', () => {
  const meets = (z: number, ...others: Role[]) => {
    const scene = shotAt({ shot: false, vx: 6, y: 15, z }, keeper({ y: 15.5 }), ...others);
    touch(scene.m);
    return { ...scene, kinds: happened(scene.m) };
  };
  const claimed = meets(1.7, { x: 46, y: 15 });
  expect(claimed.kinds).toEqual(['interception', 'keeper-claim']);
  expect(claimed.p.holding).toBe(true);
  expect(claimed.m.events.at(-1)).toMatchObject({ z: 1.7 });

  const { m, p, kinds } = meets(1.7, { x: 47, y: 15 });
  expect(kinds).toEqual(['interception', 'keeper-punch']);
  expect(Math.hypot(m.ball.vx, m.ball.vy)).toBeCloseTo(PARAMS.GK_PUNCH_SPEED);
  expect(m.ball).toMatchObject({ owner: null, vz: 4.5, last: p.id });
  expect(m.ball.vx).toBeLessThan(0);
  expect(m.ball.vy).toBeLessThan(0);

  const gathered = meets(0.2);
  expect(gathered.kinds).toEqual(['interception', 'keeper-gather']);
  expect(gathered.p).toMatchObject({ holding: false, gatherAt: gathered.m.elapsed });
});

test.each<[string, Role, boolean]>([
  ['within reach of his hands, though the carrier is nearer', { x: 47.1 }, true],
  ['beyond it', { x: 47.2 }, false],
  ['while he recovers from a save', { x: 46.5, cool: 0.1 }, false],
  ['not of a mate', { x: 46.5, team: 0 }, false],
])('a keeper takes the ball off a dribbler: %s', (_, role, taken) => {
  const { m, men } = stage({ x: 46, y: 16, vx: 6 }, { x: 45.5, y: 16 }, keeper(role));
  const [carrier, p] = men as [PlayerRecord, PlayerRecord];
  Object.assign(m.ball, { owner: carrier.id, last: carrier.id });
  keeperTakes(m, carrier, active(m));
  expect(m.ball.owner).toBe(taken ? p.id : carrier.id);
  expect(happened(m)).toEqual(taken ? ['interception', 'keeper-gather'] : []);
  expect(carrier.cool > 0).toBe(taken);
});

test('a keeper punches a ball that bounces before its carrier, who has it no more', () => {
  const { m, men } = stage(
    { x: 46, y: 16, z: 0.7, vx: 6 },
    { x: 45.5, y: 16 },
    keeper({ x: 46.5 }),
  );
  const [carrier] = men as [PlayerRecord];
  Object.assign(m.ball, { owner: carrier.id, last: carrier.id });
  keeperTakes(m, carrier, active(m));
  expect(happened(m)).toEqual(['interception', 'keeper-punch']);
  expect(m.ball.owner).toBeNull();
});

test('a block turns a shot back', () => {
  const { m, p } = shotAt({ vx: 25 }, defender({ y: 15.6, action: blocking('leg') }));
  expect(touch(m)).toBe(false);
  expect(m.ball).toMatchObject({ vx: 25 * -0.43, shot: false, last: p.id, lock: 0.13 });
  expect(m.ball.vy).toBeCloseTo(4);
  expect(p.action).toMatchObject({ contactX: 48, contactY: 16 });
  expect(m.events).toMatchObject([{ kind: 'block', dist: 0.4, how: 'leg' }]);
});

test.each([
  ['through the legs of a jump', 0.1, false],
  ['into the bodies', 1.5, true],
  ['over their heads', 2.25, false],
])('a free kick goes %s', (_, z, blocked) => {
  const { m, shooter, p } = shotAt({ x: 35, z }, defender({ x: 35, y: 16.25 }));
  // The wall is at the peak of its jump.
  const kickedAt = m.elapsed - PARAMS.FK_WALL_REACT - PARAMS.FK_WALL_JUMP_T / 2;
  m.fk = { taker: shooter.id, kicked: true, kickedAt, jump: true, wall: [p.id] } as never;
  touch(m);
  expect(m.events.map((event) => 'how' in event && event.how)).toEqual(blocked ? ['barreira'] : []);
});

test('a touch by the other side ends a shootout attempt, and the step', () => {
  const attempt = (ball: Partial<BallState>, role: Role) => {
    const { m } = shotAt(ball, role);
    m.phase = 'shootout';
    m.stage = 'shootout-live';
    m.shootout = {
      team: 0,
      nextTeam: 0,
      first: 0,
      taker: m.players[1]!.id,
      score: [0, 0],
      taken: [0, 0],
      history: [],
      orders: [[], []],
      elapsed: 2,
      touchedKeeper: false,
    } satisfies Shootout;
    return { ended: touch(m), stage: m.stage, saved: m.shootout!.touchedKeeper };
  };
  const over = { ended: true, stage: 'shootout-result' };
  expect(attempt({}, keeper())).toEqual({ ...over, saved: true });
  expect(attempt({ vx: 5, shot: false }, keeper())).toEqual({ ...over, saved: false });
  expect(attempt({ vx: 5, shot: false }, { x: 48, y: 16 })).toMatchObject({ ended: false });
});
