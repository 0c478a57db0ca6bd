import { expect, test } from 'vitest';
import type { FreeKickState } from '../state/index.ts';
import { carried, rivalKeeper, steered } from './branch.fixture.ts';
import { freeKickTakerBranch, penaltyTakerBranch } from './taker.ts';

/** A free kick about to be taken from (x, y). */
function freeKick(x: number, y: number, fk: Partial<FreeKickState>) {
  const { m, carrier: taker } = carried({ x, y });
  m.fk = {
    id: '1:fk',
    team: 0,
    type: 'DIRETO',
    phase: 'KICK_READY',
    t: 3,
    times: {},
    spot: { x, y },
    dist: 20,
    ang: 0,
    context: 'ataque',
    side: 1,
    taker: taker.id,
    fouled: null,
    offender: null,
    wall: [],
    slots: [],
    gk: null,
    runSpot: { x, y },
    short: null,
    shortSpot: null,
    minSetup: 0.9,
    manual: false,
    look: 0,
    readyAt: m.elapsed,
    runUp: null,
    kicked: false,
    kickedAt: null,
    option: null,
    style: null,
    jump: false,
    ...fk,
  };
  return { m, taker };
}

test('the run-up ends in a kick, even from the goal line inwards', () => {
  const runUp = { x: 40, y: 5, speed: 14, shot: false, style: null };
  const { m, taker } = freeKick(49.9, 5, { runUp });
  Object.assign(taker, { x: 49.4, y: 6 });
  const contact = steered(m, taker, freeKickTakerBranch);
  expect(contact.x).toBeLessThanOrEqual(49.4);
  expect(taker.action).toBeNull();
  Object.assign(taker, { x: contact.x, y: contact.y + 0.1 });
  steered(m, taker, freeKickTakerBranch);
  expect(taker.action).toMatchObject({ kind: 'pass', targetX: 40, targetY: 5, speed: 14 });
  expect([taker.fx, taker.fy]).toEqual([-1, 0]);
});

test('he strikes earlier out of a run', () => {
  const runUp = { x: 50, y: 16, speed: 25, shot: true, style: null };
  const { m, taker } = freeKick(30, 16, { runUp });
  Object.assign(taker, { x: 29, y: 15.8 });
  steered(m, taker, freeKickTakerBranch);
  expect(taker.action).toBeNull();
  taker.vx = 4.2;
  steered(m, taker, freeKickTakerBranch);
  expect(taker.action?.kind).toBe('shoot');
});

test.each<[string, Partial<FreeKickState>, looks: boolean]>([
  ['his own', {}, true],
  ["a person's", { manual: true }, false],
  ['one that a person let wait too long', { manual: true, readyAt: -9 }, true],
  ['none before it is ready', { phase: 'GK_READY' }, false],
])('the computer looks at %s', (_, fk, looks) => {
  const { m, taker } = freeKick(30, 16, fk);
  steered(m, taker, freeKickTakerBranch);
  expect(m.fk!.look > 0).toBe(looks);
});

test.each([
  ['a person aims with the stick, no farther than the goal is wide', true, 2.55],
  ['the computer decides, for a person who leaves it to him too', false, null],
])('from the mark %s', (_, manual, aim) => {
  const { m, carrier: taker } = carried({ x: 38.7, y: 15.5 }, rivalKeeper(49.85, 15.9));
  m.stage = 'setpiece-live';
  m.userTeam = 0;
  m.control = taker.id;
  m.input.y = 1;
  m.setPiece = {
    attackingTeam: 0,
    kind: 'penalty',
    taker: taker.id,
    purpose: 'president',
    meta: null,
    kicked: false,
    elapsed: 0,
    manual,
    aim: 0,
    runUp: null,
  };
  for (let i = 0; i < 90; i++) steered(m, taker, penaltyTakerBranch);
  const { runUp } = m.setPiece;
  if (aim !== null) expect(m.setPiece).toMatchObject({ aim, runUp: null });
  else expect(runUp?.y).toBeGreaterThan(16);
  expect(taker.x).toBe(38.7);
});
