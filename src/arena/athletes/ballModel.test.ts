import { Mesh, MeshBasicMaterial, Quaternion, SphereGeometry, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { type MatchView, NimbraEngine, PARAMS } from '#engine';
import { testTeam } from '../../engine/match.fixture.ts';
import type { Ball } from '../base/ball.ts';
import { BallModel } from './ballModel.ts';

const view = new NimbraEngine([testTeam('AZU'), testTeam('RUB')]).getView();
const sphere = () => new Mesh(new SphereGeometry(3), new MeshBasicMaterial());

function makeBall() {
  const drawn = { mesh: sphere(), shadow: sphere() } as unknown as Ball;
  const model = new BallModel(drawn, sphere());
  const roll = (to: Partial<MatchView['ball']>) => {
    const ball = { ...view.ball, z: 0, ...to };
    model.update({ view: { ...view, ball }, dt: 1 / 60, events: [] }, new Map(), true);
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
