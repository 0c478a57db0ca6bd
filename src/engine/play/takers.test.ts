import { expect, test } from 'vitest';
import type { FreeKickState, Match } from '../state/index.ts';
import { freeKickTakerBranch } from './takers.ts';
import { scene, steered, who } from './testScene.ts';

/** "AZU-7" is about to take a free kick from where the ball lies. */
function freeKick(x: number, y: number, fk: Partial<FreeKickState>): Match {
  const m = scene({ 'AZU-7': [x, y] });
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
    taker: 'AZU-7',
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
  return m;
}

test('the run-up ends in a kick, even from the goal line inwards', () => {
  const runUp = { x: 40, y: 5, speed: 14, shot: false, style: null };
  const m = freeKick(49.9, 5, { runUp });
  const p = who(m, 'AZU-7');
  Object.assign(p, { x: 49.4, y: 6 });
  const contact = steered(m, p.id, freeKickTakerBranch);
  expect(contact.x).toBeLessThanOrEqual(49.4);
  expect(p.action).toBeNull();
  Object.assign(p, { x: contact.x, y: contact.y + 0.1 });
  steered(m, p.id, freeKickTakerBranch);
  expect(p.action).toMatchObject({ kind: 'pass', targetX: 40, targetY: 5, speed: 14 });
  expect([p.fx, p.fy]).toEqual([-1, 0]);
});

test('he strikes earlier out of a run', () => {
  const runUp = { x: 50, y: 16, speed: 25, shot: true, style: null };
  const m = freeKick(30, 16, { runUp });
  const p = Object.assign(who(m, 'AZU-7'), { x: 29, y: 15.8 });
  steered(m, p.id, freeKickTakerBranch);
  expect(p.action).toBeNull();
  p.vx = 4.2;
  steered(m, p.id, freeKickTakerBranch);
  expect(p.action?.kind).toBe('shoot');
});

test.each<[string, Partial<FreeKickState>, looks: boolean]>([
  ['his own', {}, true],
  ['a person’s', { manual: true }, false],
  ['one that a person let wait too long', { manual: true, readyAt: -9 }, true],
  ['none before it is ready', { phase: 'GK_READY' }, false],
])('the computer looks at %s', (_, fk, looks) => {
  const m = freeKick(30, 16, fk);
  steered(m, 'AZU-7', freeKickTakerBranch);
  expect(m.fk!.look > 0).toBe(looks);
});
