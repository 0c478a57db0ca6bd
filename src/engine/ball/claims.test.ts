import { expect, test } from 'vitest';
import { stage } from '../play/stage.fixture.ts';
import { active, type BallState, type PlayerRecord, type TimedAction } from '../state/index.ts';
import { updateClaims } from './claims.ts';

/** Athletes of one side on the ball's axis at these distances from it; the first one claims it. */
function race(ball: Partial<BallState>, distances: number[], since: number) {
  const { m, men } = stage({ x: 10, y: 16, ...ball }, ...distances.map((d) => ({ x: 10 + d })));
  for (const p of men) p.y = 16;
  m.claim[0] = { id: men[0]!.id, since: m.elapsed - since };
  const reading = updateClaims(m, active(m), null, null)[0];
  const place = (id: string | null) => men.findIndex((p) => p.id === id);
  return { primary: place(reading.primary), support: place(reading.support) };
}

test.each([
  ['a mate a little faster leaves it to him', {}, [8, 7], 9, 0],
  ['a clearly faster mate takes over', {}, [8, 5], 9, 1],
  ['but not before he has had his half second', {}, [8, 5], 0.4, 0],
  ['a mate who is all but on the ball takes it at once', {}, [2.5, 0.9], 0, 1],
  ['unless it is too high for him', { z: 1.5, vz: 1 }, [2.5, 0.9], 0, 0],
])('who goes for a free ball goes on: %s', (_, ball, distances, since, primary) => {
  expect(race(ball, distances, since)).toEqual({ primary, support: 1 - primary });
});

const slide = { kind: 'tackle', style: 'slide' } as TimedAction;

test('nobody goes who keeps goal, leaves or lies on the ground', () => {
  const { m } = stage({ x: 20, y: 16 }, { keeper: true }, { subOut: true }, { action: slide });
  m.claim[0] = { id: 'gone', since: 0 };
  const [claims] = updateClaims(m, active(m), null, null);
  expect(claims).toEqual({ defending: true, primary: null, support: null });
  expect(m.claim[0]).toBeNull();
});

test('the receiver of a pass goes for it alone, however near a mate is', () => {
  const { m, men } = stage({ x: 20, y: 16, vx: 9 }, { x: 21, y: 16 }, { x: 35, y: 16 });
  const [near, to] = men as [PlayerRecord, PlayerRecord];
  m.passPlan = { team: 0, to: to.id } as typeof m.passPlan;
  const reading = () => updateClaims(m, active(m), null, 0)[0];
  expect(reading()).toMatchObject({ defending: false, primary: to.id, support: null });
  to.subOut = true;
  expect(reading()).toMatchObject({ primary: near.id });
});

test('a carried ball is claimed by the other side alone', () => {
  const rivals = [18, 23, 30].map((x) => ({ team: 1 as const, x, y: 16 }));
  const { m, men } = stage({ x: 20, y: 16 }, { x: 20, y: 16 }, ...rivals);
  const [carrier, first, second] = men as [PlayerRecord, PlayerRecord, PlayerRecord];
  m.ball.owner = carrier.id;
  const [own, other] = updateClaims(m, active(m), carrier, 0);
  expect(own).toEqual({ defending: false, primary: null, support: null });
  expect(other).toMatchObject({ defending: true, primary: first.id, support: second.id });
  expect(men.map((p) => p.eta !== null)).toEqual([false, true, true, true]);
});
