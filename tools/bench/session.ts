/*
 * Times a second of a watched match as the screen would live it, 60 frames of a sixtieth each. The
 * session goes on from run to run, and so does the cursor that marks the events already read.
 */
import { clubs } from '../../src/match/roster.fixture.ts';
import * as NimbraSessionConfig from '../../src/match/session/index.ts';
import type { Benchmark } from './main.ts';

const FRAMES = 60;

const start = () => {
  const session = NimbraSessionConfig.create(clubs, { seed: 7 });
  // Seven a side from here on.
  while (session.engine.phase !== 'normal1') session.stepFixed(120);
  return session;
};

let session = start();
let cursor = 0;

export const benchmarks: Benchmark[] = [
  {
    name: 'watched second',
    measures: `${FRAMES} frames: decisions, steps, view and events`,
    run: () => {
      if (session.finished) {
        session = start();
        // A new session has its own list of events, so an old cursor would skip its first ones.
        cursor = 0;
      }
      for (let frame = 0; frame < FRAMES; frame++) {
        NimbraSessionConfig.autoDecisions(session);
        NimbraSessionConfig.stepReal(session, 1 / FRAMES);
        session.eventsSince(cursor);
        cursor = session.getView().eventCount;
      }
    },
  },
];
