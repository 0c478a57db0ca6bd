/*
 * Checks who receives a pass, when a plan is dropped and how its meeting point moves. Athletes are
 * staged on known spots, planPass makes a plan from them, and passStep is called by hand once the
 * ball, the clock or an athlete has been changed. Nothing else moves the match, so a test that
 * needs time to pass adds to `elapsed` itself.
 */
import { expect, test } from 'vitest';
import { stage } from '../play/stage.fixture.ts';
import { dist, type Match, type PassPlan, type PlayerRecord } from '../state/index.ts';
import { passStep, planPass } from './passPlan.ts';

const receiver = (m: Match, p: PlayerRecord, x: number, y: number, chosen?: string) =>
  planPass(m, p, x, y, chosen)?.to ?? null;

test('a pass has the mate nearest to its aim as its receiver, or the one who was chosen', () => {
  const { m, men } = stage(
    {},
    { x: 10, y: 16 },
    { x: 20, y: 16 },
    { x: 26, y: 16 },
    { x: 23, y: 18, keeper: true },
    { x: 23, y: 15, subOut: true },
    { x: 23, y: 17, team: 1 },
  );
  const [p, near, far, keeper, leaving, rival] = men as PlayerRecord[];
  expect(receiver(m, p!, 22, 16)).toBe(near!.id);
  // The keeper is nearest in metres, about 2.1 away, but counts as 5.1; the far mate is 2.4 away
  // and wins.
  expect(receiver(m, p!, 23.6, 16)).toBe(far!.id);
  // The keeper is 6 away and counts as 9, and both outfield mates are about 8.5 away, so none
  // comes within PASS_TO_R.
  expect(receiver(m, p!, 23, 24)).toBeNull();
  expect(receiver(m, p!, 23, 24, far!.id)).toBe(far!.id);
  expect(receiver(m, p!, 2, 16, keeper!.id)).toBe(keeper!.id);
  for (const nobody of [p!, leaving!, rival!]) {
    // A choice that mayReceive turns down is no error: the search around the aim takes over.
    expect(receiver(m, p!, 20, 16, nobody.id)).toBe(near!.id);
  }
  m.stage = 'drop';
  expect(planPass(m, p!, 20, 16)).toBeNull();
});

/** A pass on its way from the first athlete to the second; the last is an opponent. */
function passing() {
  const { m, men } = stage(
    { x: 12, y: 16, vx: 10 },
    { x: 10, y: 16 },
    { x: 22, y: 17 },
    { x: 30, y: 20 },
    { x: 25, y: 8, team: 1 },
  );
  const [from, to, mate, rival] = men as [PlayerRecord, PlayerRecord, PlayerRecord, PlayerRecord];
  // passStep drops the plan as 'bola desviada' unless the passer is still the last on the ball.
  m.ball.last = from.id;
  m.passPlan = planPass(m, from, 22, 16);
  return { m, from, to, mate, rival };
}
type Passing = ReturnType<typeof passing>;

test.each<[string, (pass: Passing) => unknown]>([
  ['bola fora de jogo', ({ m }) => Object.assign(m, { stage: 'restart' })],
  ['outro companheiro dominou', ({ m, mate }) => Object.assign(m.ball, { owner: mate.id })],
  ['interceptado', ({ m, rival }) => Object.assign(m.ball, { owner: rival.id })],
  ['bola desviada', ({ m, rival }) => Object.assign(m.ball, { last: rival.id })],
  ['recebedor saiu', ({ to }) => Object.assign(to, { active: false })],
  ['tempo', ({ m }) => Object.assign(m, { elapsed: 6.01 })],
])('a planned pass falls: %s', (reason, happens) => {
  const pass = passing();
  happens(pass);
  passStep(pass.m);
  expect(pass.m.passPlan).toBeNull();
  const { from, to } = pass;
  expect(pass.m.events).toMatchObject([
    { kind: 'receive-cancel', team: 0, player: to.id, from: from.id, reason },
  ]);
});

test('a pass that arrives falls without a word', () => {
  const { m, to } = passing();
  // Arrival is tested before the reasons to cancel; otherwise the receiver's own team would make
  // this 'outro companheiro dominou'.
  m.ball.owner = to.id;
  passStep(m);
  expect(m.passPlan).toBeNull();
  expect(m.events).toEqual([]);
});

test('the meeting point is read every tenth of a second and follows the ball calmly', () => {
  const { m, to } = passing();
  const plan = m.passPlan as PassPlan;
  passStep(m);
  const first = { ...plan.rp! };
  expect(plan).toMatchObject({ onTime: true, rpAt: m.elapsed });
  expect(dist(first, to)).toBeLessThan(5);

  m.ball.y += 2;
  m.elapsed += 0.05;
  passStep(m);
  expect(plan.rp).toEqual(first);

  m.elapsed += 0.06;
  passStep(m);
  // The new point lies 2 metres from the old one, within the limit of 3, so the plan moves
  // halfway: 1 metre.
  expect(plan.rp!.y).toBeCloseTo(first.y + 1);

  // A ball that was turned away is met where it goes now.
  m.ball.vx = 0;
  m.ball.vy = -8;
  m.elapsed += 0.11;
  passStep(m);
  // This point is more than 3 metres from the old one, so it is taken whole, without averaging.
  expect(plan.rp!.x).toBeCloseTo(12);
});
