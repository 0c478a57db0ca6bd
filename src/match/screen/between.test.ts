import { expect, test } from 'vitest';
import { clubs } from '../roster.fixture.ts';
import { create, stepReal } from '../session/index.ts';
import type { SessionView } from '../session/matchSession.ts';
import { betweenSteps, viewBetween } from './between.ts';
import type { MatchOnScreen } from './matchScreen.ts';

/** A match in open play. */
function openPlay() {
  const session = create(clubs, { mode: 'watch', seed: 1, pair: ['R8N', 'KIV'] });
  while (session.engine.clock < 60) session.stepFixed(1);
  return session;
}

test.each([50, 60, 90, 144])('at %d Hz whoever runs gets on in every frame', (rate) => {
  const session = openPlay();
  const match = { session, latest: session.getView(), earlier: null } as unknown as MatchOnScreen;
  let last: SessionView | null = null;
  let runs = 0;
  for (let frame = 0; frame < 3 * rate; frame++) {
    // Screens don't keep time exactly.
    stepReal(session, (frame % 2 ? 0.9 : 1.1) / rate);
    const view = betweenSteps(match, session.getView());
    const bodies = view.players.filter(({ active }) => active);
    for (const [i, { x, y, vx, vy, active }] of view.players.entries()) {
      const speed = Math.hypot(vx, vy);
      // Whoever runs into somebody is held up.
      const alone = bodies.filter((q) => Math.hypot(q.x - x, q.y - y) < 0.7).length === 1;
      if (!last || !active || speed < 3 || !alone) continue;
      const before = last.players[i]!;
      expect(Math.hypot(x - before.x, y - before.y) * rate).toBeGreaterThan(0.6 * speed);
      runs++;
    }
    last = view;
  }
  expect(runs).toBeGreaterThan(rate);
});

test('who was put somewhere else doesn’t glide there', () => {
  const session = openPlay();
  const view = session.getView();
  session.stepFixed(4);
  const next = session.getView();
  const [runner, moved] = next.players.flatMap((p, i) => (p.active ? i : []));
  next.players[moved!]!.x += 4;
  next.ball.y += 4;
  const half = viewBetween(view, next, (view.elapsed + next.elapsed) / 2);
  const middle = (view.players[runner!]!.x + next.players[runner!]!.x) / 2;
  expect(half.players[runner!]!.x).toBeCloseTo(middle);
  expect(half.players[moved!]).toBe(view.players[moved!]);
  expect(half.ball).toBe(view.ball);
});
