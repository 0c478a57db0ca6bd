import { Group } from 'three';
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { type MatchEvent, type MatchView, NimbraEngine, type ViewPlayer } from '#engine';
import { testTeam } from '../../engine/match.fixture.ts';
import { GESTURES } from '../assetContract.ts';
import type { AthleteRig } from '../base/athlete/rig.ts';
import type { DrawnView } from '../base/drawnView.ts';
import type { AthleteActor } from './actor.ts';
import { Company, openTemplate } from './athletes.fixture.ts';
import { createActor, type Template } from './cast.ts';
import { ageGesture, gesticulate } from './gestures.ts';

let template: Template;
let view: MatchView;
let actor: AthleteActor;

beforeAll(async () => {
  template = await openTemplate();
  view = new NimbraEngine([testTeam('AZU'), testTeam('RUB')], { seed: 1 }).getView();
});

beforeEach(() => {
  actor = createActor(template, 'somebody', { group: new Group() } as AthleteRig);
});

const outfielder = (now: Partial<ViewPlayer> = {}): ViewPlayer => ({
  ...view.players.find(({ gk }) => !gk)!,
  ...now,
});
const keeper = (now: Partial<ViewPlayer> = {}): ViewPlayer => ({
  ...view.players.find(({ gk }) => gk)!,
  keeper: true,
  x: 2,
  y: 16,
  active: true,
  ...now,
});

function act(athlete: ViewPlayer, events: unknown[] = [], now: Partial<DrawnView> = {}): void {
  const frame = { view: { ...view, ...now }, dt: 1 / 60, events: events as MatchEvent[] };
  gesticulate(actor, athlete, frame);
  ageGesture(actor, frame.dt);
}

test('a kick goes by the clock of the engine, and meets the ball when that says', () => {
  const kick = { id: 'a', kind: 'shoot', contact: 0.14, duration: 0.55 } as const;
  for (const [elapsed, contacted, time] of [
    [0.07, false, GESTURES.Shoot.contact / 2],
    [0.14, true, GESTURES.Shoot.contact],
    // The ball is still out of reach.
    [0.2, false, GESTURES.Shoot.contact],
    [0.345, true, (GESTURES.Shoot.contact + GESTURES.Shoot.length) / 2],
  ] as const) {
    act(outfielder({ action: { ...kick, elapsed, contacted } }));
    expect(actor.shot).toMatchObject({ name: 'Shoot', age: elapsed });
    expect(actor.shot!.action.time).toBeCloseTo(time, 4);
  }
  act(outfielder({ action: null }));
  expect(actor.shot).toBeNull();
});

test.each([
  [2, true, 1],
  [1, false, 0.45],
])('at %d m/s somebody who evades a tackle keeps his stride: %s', (speed, upper, weight) => {
  actor.speed = speed;
  const athlete = outfielder();
  act(athlete, [{ kind: 'tackle-evaded', player: athlete.id, by: 'rival' }]);
  expect(actor.shot).toMatchObject({ name: 'Evade', upper });
  // Half a dozen frames on it is all there.
  for (let i = 0; i < 5; i++) act(athlete);
  expect(actor.shot!.action.weight).toBeCloseTo(weight);
});

test('whoever is fouled goes down, and nobody else', () => {
  act(outfielder({ id: 'a' }), [{ kind: 'foul', player: 'b', on: 'c' }]);
  expect(actor.shot).toBeNull();
  act(outfielder({ id: 'c' }), [{ kind: 'foul', player: 'b', on: 'c' }]);
  expect(actor.shot!.name).toBe('Fall');
});

test('a goal: its scorer celebrates, his side cheers, and whoever runs off takes it along', () => {
  const goal = { kind: 'goal', team: 0, player: 'a' };
  const after = (id: string, team: 0 | 1, seconds: number) => {
    act(outfielder({ id, team }), [goal]);
    for (let time = 0; time < seconds; time += 1 / 60) act(outfielder({ id, team }));
    return actor.shot;
  };
  expect(after('a', 0, 0.7)).toMatchObject({ name: 'Celebrate', upper: false });
  const { time } = actor.shot!.action;
  actor.speed = 4;
  act(outfielder({ id: 'a', team: 0 }));
  expect(actor.shot).toMatchObject({ name: 'Celebrate', upper: true });
  expect(actor.shot!.action.time).toBe(time);
  actor.shot = null;
  actor.speed = 0;
  expect(after('b', 0, 0.7)).toMatchObject({ name: 'Cheer' });
});

test('whoever is looked at celebrates on, and his side with him', () => {
  const players = [outfielder({ id: 'a', team: 0 }), outfielder({ id: 'b', team: 0 })];
  const now = { players: [...players, outfielder({ id: 'c', team: 1 })], hero: 'a' };
  for (const [i, name] of ['Celebrate', 'Cheer', undefined].entries()) {
    Object.assign(actor, { shot: null, mood: null });
    for (let time = 0; time < 5; time += 1 / 60) act(now.players[i]!, [], now);
    expect(actor.shot?.name).toBe(name);
  }
});

describe('keepers', () => {
  const dive = { kind: 'dive', id: 'd', cls: 'mid', fx: 1, fy: 0, ix: 2, iy: 18, iz: 1 } as const;
  const move = { ...dive, age: 0, hand: 1 };

  test.each([
    [0.3, 1.333],
    [0.1, 3.2],
  ])('one who is stretched out after %d s dives %d times as fast as the clip', (tp, rate) => {
    act(keeper({ dive: 0.5, gkMove: { ...move, tp, ux: 0, uy: 1 } }));
    expect(actor.shot).toMatchObject({ name: 'KeeperDive', dive: true });
    expect(actor.shot!.action.timeScale).toBeCloseTo(rate, 2);
  });

  test('he falls to the side of the ball, lies as long as he must, and gets up the way he fell', () => {
    // He faces along x, so that y grows to his right.
    for (const uy of [1, -1]) {
      act(keeper({ dive: 0.5, gkMove: { ...move, id: `${uy}`, tp: 0.3, ux: 0, uy } }));
      expect(actor.shot!.mirror).toBe(uy < 0);
    }
    act(keeper({ down: 0.9 }));
    expect(actor.shot!.name).toBe('KeeperDive');
    act(keeper({ down: 0.59 }));
    expect(actor.shot).toMatchObject({ name: 'KeeperGetUp', getup: true, mirror: true });
  });

  test('in a replay he dives again', () => {
    const company = new Company(template);
    const dives = keeper({ dive: 0.5, gkMove: { ...move, tp: 0.3, ux: 0, uy: 1 } });
    const moments = [
      { elapsed: 10, players: [dives] },
      { elapsed: 10.4, players: [dives] },
      { elapsed: 7, players: [keeper()] },
      { elapsed: 7.4, players: [dives] },
    ];
    const gestures = moments.map((now) => {
      company.play({ view: { ...view, ...now }, dt: 1 / 60, events: [] });
      return company.actors.get(dives.id)!.shot?.name;
    });
    expect(gestures).toEqual(['KeeperDive', 'KeeperDive', undefined, 'KeeperDive']);
  });

  test.each([
    ['punches a cross', 2, 2, 'KeeperPunch'],
    ['catches it when nobody is near', 2, 3, 'KeeperCatchHigh'],
    ['takes a lower one at the hip', 1.2, 2, 'KeeperBlock'],
  ])('he %s', (_, height, away, name) => {
    const time = 0.1;
    const ball = { ...view.ball, z: height + 4.9 * time ** 2, vz: 0 };
    const rival = outfielder({ team: 1, active: true, x: 2 + away, y: 16 });
    act(keeper({ team: 0, crossSoon: time }), [], { ball, players: [rival] });
    expect(actor.shot!.name).toBe(name);
    expect(actor.shot!.action.time).toBeCloseTo(GESTURES[actor.shot!.name].contact! - time);
  });

  test.each([
    [2, 'KeeperPunch'],
    [1.2, 'KeeperBlock'],
  ])('he leaves the ground only for a high ball: %d m, %s', (z, name) => {
    const athlete = keeper();
    act(athlete, [{ kind: 'keeper-punch', player: athlete.id, x: 2, y: 16, z }]);
    expect(actor.shot!.name).toBe(name);
  });

  test.each([
    ['gk-throw', 'KeeperThrow'],
    ['gk-long', 'Shoot'],
  ])('out of his hands he plays a %s as a %s', (kick, name) => {
    const athlete = keeper();
    act(athlete, [{ kind: 'pass', player: athlete.id, kick, z: 1 }]);
    expect(actor.shot!.name).toBe(name);
  });

  test.each([
    ['corpo', false],
    ['alta', true],
  ])('hands go to a ball that he saves, not to one off his body: %s', (style, reaches) => {
    const athlete = keeper();
    act(athlete, [{ kind: 'save', player: athlete.id, style, x: 2, y: 17, z: 1 }]);
    expect(actor.reach !== null).toBe(reaches);
  });
});
