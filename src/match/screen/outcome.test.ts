import { expect, test } from 'vitest';
import { FIELD } from '#engine';
import { clubs } from '../roster.fixture.ts';
import { autoDecisions, create } from '../session/index.ts';
import type { SessionView } from '../session/matchSession.ts';
import { noAfterPlay } from './afterPlay.ts';
import type { MatchOnScreen } from './matchScreen.ts';
import { leaveBall, outcomeOf } from './outcome.ts';

const FRAME = 1 / 60;

/** Plays a match; `look` gets each frame of it as it is shown, and the seconds after its end. */
function watch(seed: number, look: (view: SessionView) => void): void {
  const session = create(clubs, { mode: 'watch', seed, pair: ['QVM', 'JOP'] });
  const match = { session, after: noAfterPlay() } as MatchOnScreen;
  for (let after = 0; after < 1.2; after += session.finished ? FRAME : 0) {
    autoDecisions(session);
    session.stepFixed(2);
    leaveBall(match, FRAME);
    look(outcomeOf(match, session.getView()));
  }
}

test.each([1, 5, 7, 13])('what came out of match %d’s kicks is seen to its end', (seed) => {
  let last: SessionView | null = null;
  let alone = 0;
  watch(seed, (view) => {
    const { ball, players, stage, setPiece } = view;
    const isIn = Math.abs(ball.x - FIELD.CX) > FIELD.CX && Math.abs(ball.y - FIELD.CY) < 3;
    if (last?.stage === stage && isIn && ['shootout-result', 'finished'].includes(stage)) {
      // It rolls on, and nothing is faster than a shot.
      const way = Math.hypot(ball.x - last.ball.x, ball.y - last.ball.y, ball.z - last.ball.z);
      expect(way).toBeLessThan(40 * FRAME);
    }
    const wasKick = last?.setPiece || (alone > 0 && last?.stage === stage);
    alone = wasKick && !setPiece && ['goal', 'setpiece-result'].includes(stage) ? alone + 1 : 0;
    if (alone) expect(players.filter((p) => p.active)).toHaveLength(2);
    last = view;
  });
  const { ball, stage } = last!;
  expect(stage).toBe('finished');
  expect(ball.z).toBe(0);
});
