import { expect, test } from 'vitest';
import { active, type PlayerRecord } from '../state/index.ts';
import { challengeStep, pokeStep } from './challenges.ts';
import { stage } from './stage.fixture.ts';

/** A carrier who runs towards the goal on the right, and opponents placed from where he is. */
function chase(x: number, ahead: number, ...rivals: Partial<PlayerRecord>[]) {
  const { m, men } = stage(
    { x: x + ahead, y: 16, vx: 4 },
    { x, y: 16, vx: 4 },
    ...rivals.map((r) => ({ team: 1 as const, ...r, x: x + (r.x ?? 0), y: 16 + (r.y ?? 0) })),
  );
  m.ball.owner = men[0]!.id;
  return { m, carrier: men[0]!, rivals: men.slice(1) };
}

const IN_FRONT = { x: 1.2, vx: -2 };
const BEHIND = { x: -0.25, vx: 4 };

test.each<[string, string | null, number, Partial<PlayerRecord>]>([
  ['in front', 'standing', 20, IN_FRONT],
  ['abreast at speed', 'shoulder', 20, { x: 0.1, y: 0.8, vx: 4 }],
  ['running in from aside', 'slide', 20, { x: 0.3, y: 1.1, vy: -5 }],
  ['behind him in midfield', null, 20, BEHIND],
  ['behind him near goal', 'shoulder', 43, BEHIND],
  ['too far away', null, 20, { x: 2 }],
  ['in goal', null, 20, { ...IN_FRONT, keeper: true }],
  ['walking off', null, 20, { ...IN_FRONT, subOut: true }],
  ['just having challenged', null, 20, { ...IN_FRONT, rechallenge: 0.1 }],
])('an opponent %s: %s tackle', (_, style, x, rival) => {
  const { m, carrier, rivals } = chase(x, 0.5, rival);
  challengeStep(m, carrier, active(m));
  expect(rivals[0]!.action).toEqual(style && expect.objectContaining({ style }));
  expect(m.events).toMatchObject(style ? [{ kind: 'tackle-attempt', style }] : []);
});

test("the person's athlete tackles on the button only, in the way he chose", () => {
  const { m, carrier, rivals } = chase(20, 0.5, IN_FRONT);
  const q = rivals[0]!;
  Object.assign(m, { mode: 'play', userTeam: 1, control: q.id });
  challengeStep(m, carrier, active(m));
  expect(q.action).toBeNull();

  Object.assign(q, { dash: 0.2, forceTackle: 'slide' });
  challengeStep(m, carrier, active(m));
  expect(q).toMatchObject({ action: { style: 'slide' }, forceTackle: null });
});

test('several may tackle at once, but only one foot goes for a ball between touches', () => {
  const near = [
    { x: 1.2, y: 0.1 },
    { x: 1.2, y: -0.1 },
  ];
  const tackled = chase(20, 0.5, ...near);
  challengeStep(tackled.m, tackled.carrier, active(tackled.m));
  expect(tackled.rivals.map((q) => q.action?.kind)).toEqual(['tackle', 'tackle']);

  const poked = chase(20, 0.8, ...near);
  pokeStep(poked.m, poked.carrier, active(poked.m));
  expect(poked.rivals.map((q) => q.action)).toEqual([
    expect.objectContaining({ style: 'poke' }),
    null,
  ]);

  const atFoot = chase(20, 0.5, ...near);
  pokeStep(atFoot.m, atFoot.carrier, active(atFoot.m));
  expect(atFoot.m.events).toEqual([]);
});
