import { expect, test } from 'vitest';
import { eventsOf, testTeam } from '../match.fixture.ts';
import { type EventFields, type EventKind, SIDES } from '../state/index.ts';
import { create, type StagedScene } from './create.ts';
import type { SceneKey } from './definitions.ts';

const clubs = [testTeam('AZU'), testTeam('RUB')];

/** Plays a scene to its end; `each` looks at every step. */
function play(scene: StagedScene, each = () => {}): StagedScene {
  while (scene.engine.elapsed < scene.duration) {
    scene.engine.step();
    each();
  }
  return scene;
}

const first = <K extends EventKind>({ engine }: StagedScene, kind: K) => eventsOf(engine, kind)[0];

test('a chance in front of goal is taken at once, whoever has it', () => {
  for (const side of SIDES) {
    const scene = play(create(clubs, 'shot', 42, side));
    const shot = { player: scene.carrier.id, team: side, at: 0.15 };
    expect(first(scene, 'shot')).toMatchObject(shot);
  }
});

test('a tackle at a person who stands with the ball reaches the ball or fails', () => {
  const scene = play(create(clubs, 'duel'));
  expect(first(scene, 'tackle-attempt')).toMatchObject({ player: scene.defender.id });
  expect(first(scene, 'tackle')!.reach).toBeLessThan(1);
});

test('a person who runs straight on takes the ball along in touches', () => {
  const scene = create(clubs, 'dribble');
  let fromFoot = 0;
  play(scene, () => {
    const { ball } = scene.engine;
    fromFoot = Math.max(fromFoot, Math.abs(ball.x - scene.carrier.x));
  });
  expect(scene.engine.ball.owner).toBe(scene.carrier.id);
  expect(scene.carrier.x).toBeGreaterThan(38);
  expect(fromFoot).toBeGreaterThan(0.6);
});

test.each([
  ['keeperLow', 'low'],
  ['keeperHigh', 'high'],
] as const)('%s: the keeper dives, saves and gets up', (name, altura) => {
  const scene = play(create(clubs, name));
  const keeper = { player: scene.gk.id };
  expect(first(scene, 'keeper-dive')).toMatchObject({ ...keeper, altura });
  expect(first(scene, 'save')).toMatchObject(keeper);
  expect(first(scene, 'goal')).toBeUndefined();
  expect(scene.gk).toMatchObject({ divePlan: null, down: 0 });
});

test('a cross is claimed in the air', () => {
  const scene = play(create(clubs, 'cross'));
  const claim = first(scene, 'keeper-claim')!;
  expect(claim.player).toBe(scene.gk.id);
  expect(claim.z).toBeGreaterThan(1);
});

test.each<[SceneKey, EventKind, Partial<EventFields['free-kick-taken']>]>([
  ['freeKick', 'free-kick', { restartType: 'DIRETO' }],
  ['freeKickSide', 'free-kick', { restartType: 'DIRETO' }],
  ['penaltyFoul', 'penalty-awarded', { restartType: 'PENALTI', wall: 0 }],
])('%s: awarded, prepared and taken', (name, award, taken) => {
  const scene = play(create(clubs, name));
  expect(first(scene, award)).toMatchObject({ team: 0, offender: scene.defender.id });
  expect(first(scene, 'free-kick-ready')).toMatchObject({ timeout: false });
  expect(first(scene, 'free-kick-taken')).toMatchObject(taken);
});

test('a shootout attempt is decided before the scene ends', () => {
  const scene = play(create(clubs, 'shootout'));
  expect(first(scene, 'shootout-result')).toMatchObject({ player: scene.carrier.id });
});

test('a keeper goes back to his goal without turning his back on the ball', () => {
  const scene = create(clubs, 'keeperReturn');
  const { gk, engine } = scene;
  const from = gk.x;
  play(scene, () => {
    expect((engine.ball.x - gk.x) * gk.fx).toBeGreaterThan(0);
  });
  expect(gk.x).toBeGreaterThan(from + 2);
});
