import { Mesh, MeshBasicMaterial, Object3D, Quaternion, SphereGeometry, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { type MatchView, NimbraEngine, PARAMS } from '#engine';
import { testTeam } from '../../engine/match.fixture.ts';
import { SIDES } from '../assetContract.ts';
import type { Ball } from '../base/ball.ts';
import { sceneX, sceneZ } from '../base/space.ts';
import type { AthleteActor } from './actor.ts';
import { BallModel } from './ballModel.ts';

const view = new NimbraEngine([testTeam('AZU'), testTeam('RUB')]).getView();
const keeper = view.players[0]!;
/** Of a keeper who stands on the centre spot. */
const hands = {
  nodes: new Map(
    [-0.2, 0.2].map((x, i) => {
      const hand = new Object3D();
      hand.position.set(x, 1, 0);
      return [`Hand${SIDES[i]}`, hand];
    }),
  ),
} as unknown as AthleteActor;

const sphere = () => new Mesh(new SphereGeometry(3), new MeshBasicMaterial());

function makeBall() {
  const drawn = { mesh: sphere(), shadow: sphere() } as unknown as Ball;
  const model = new BallModel(drawn, sphere());
  const roll = (to: Partial<MatchView['ball']>, holds = false) => {
    const ball = { ...view.ball, z: 0, ...to };
    const players = view.players.map((p) => ({ ...p, holding: holds && p === keeper }));
    drawn.mesh.position.set(sceneX(ball.x), 0, sceneZ(ball.y));
    const frame = { view: { ...view, ball, players }, dt: 1 / 60, events: [] };
    model.update(frame, new Map([[keeper.id, hands]]), true);
  };
  return { drawn, model, roll };
}

test('it rolls without sliding, about the axis across its way', () => {
  const { model, roll } = makeBall();
  const way = 0.1;
  roll({ x: 10, y: 10 });
  roll({ x: 10 + way, y: 10 });
  const turned = new Quaternion().setFromAxisAngle(new Vector3(0, 0, -1), way / PARAMS.BALL_RADIUS);
  expect(model.ballQ.angleTo(turned)).toBeCloseTo(0);
});

test('a ball that is put elsewhere does not turn', () => {
  const { model, roll } = makeBall();
  roll({ x: 10, y: 10 });
  roll({ x: 14, y: 10 });
  expect(model.ballQ.angleTo(new Quaternion())).toBe(0);
});

test('it takes the place of the drawn one in its size, and gives it back', () => {
  const { drawn, model, roll } = makeBall();
  roll({});
  expect((drawn.mesh.material as MeshBasicMaterial).visible).toBe(false);
  expect(3 * model.model.scale.x).toBeCloseTo(PARAMS.BALL_RADIUS);
  model.dispose();
  expect((drawn.mesh.material as MeshBasicMaterial).visible).toBe(true);
  expect(drawn.mesh.children).toEqual([]);
});

test('a keeper who lets it go has it for a moment still, and then it flies as the play has it', () => {
  const { drawn, roll } = makeBall();
  const x = () => drawn.mesh.position.x;
  for (let i = 0; i < 60; i++) roll({ x: 25, y: 16, z: 1, owner: keeper.id }, true);
  expect(x()).toBeCloseTo(0);
  for (let frame = 1; frame <= 20; frame++) {
    roll({ x: 25 + 0.2 * frame, y: 16, z: 1, owner: null });
    if (frame < 4) expect(x()).toBeCloseTo(0);
  }
  expect(x()).toBeCloseTo(4);
});
