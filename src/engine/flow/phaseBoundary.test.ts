/*
 * Checks that a phase boundary is applied once, and only when play allows it. Each table row puts
 * a fixture match at a boundary, overrides some fields, calls processBoundary and compares the
 * match that results. The remaining tests cover play that holds the boundary back, and the ball's
 * rest at the interval.
 */
import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import type { Match } from '../state/index.ts';
import { processBoundary } from './phaseBoundary.ts';

/** A match whose clock has just reached a boundary. */
function atBoundary(boundary: number, fields: Partial<Match> = {}): Match {
  const m = liveMatch();
  return Object.assign(m, { clock: boundary, boundary, ...fields });
}

/**
 * Only needs to be non-null: the row at 2160 expects the closing stage to drop it.
 */
const rotationPending = { team: 0, out: 'AZU-3', in: 'AZU-9', timer: 2, every: 720 } as const;

// A missing possession counts as side 0, so the other side, 1, kicks off; with dicePossession 1 it
// is side 0.
test.each<[number, Partial<Match>, Partial<Match>]>([
  [1020, {}, { phase: 'double', stage: 'restart', restartTeam: 1 }],
  [1020, { firstPossession: 1 }, { phase: 'double', restartTeam: 0 }],
  [1200, { score: [2, 1] }, { phase: 'interval', stage: 'interval', event: 'INTERVALO · 2 : 1' }],
  [1380, { dicePossession: 1 }, { phase: 'normal2', stage: 'restart', restartTeam: 0 }],
  [1380, {}, { phase: 'normal2', restartTeam: 1 }],
  [2160, { score: [1, 1] }, { phase: 'shootout', stage: 'shootout-ready' }],
  [2160, { score: [3, 1] }, { phase: 'matchball', stage: 'matchball-select', target: 4 }],
  [2160, { rotationPending }, { rotationPending: null }],
])('the boundary at %i after %o', (boundary, before, after) => {
  const m = atBoundary(boundary, before);
  // Any non-null object will do, to show that applying the boundary clears it.
  m.fk = {} as Match['fk'];
  expect(processBoundary(m)).toBe(true);
  expect(m).toMatchObject({ boundary: null, fk: null, ...after });
  expect(m.events.find((e) => e.kind === 'phase-boundary')).toMatchObject({
    minute: boundary / 60,
  });
  // A kick-off's own ball waits; whatever waited before is forgotten.
  expect(m.deadBall?.kind).toBe(m.stage === 'restart' ? 'SAÍDA DE BOLA' : undefined);
  // The first call set boundary to null, so a repeat finds nothing to apply.
  expect(processBoundary(m)).toBe(false);
});

test.each<[string, (m: Match) => void]>([
  [
    'a shot in flight',
    (m) => {
      m.ball.owner = null;
      m.ball.shot = true;
    },
  ],
  ['a goal', (m) => (m.stage = 'goal')],
  ['a one-off kick', (m) => (m.setPiece = {} as Match['setPiece'])],
])('a boundary waits for %s', (_, busy) => {
  const m = atBoundary(1020);
  busy(m);
  expect(processBoundary(m)).toBe(false);
  // The boundary must survive the refusal, or a later call could not apply it.
  expect(m).toMatchObject({ boundary: 1020, phase: 'normal1' });
});

test('the ball lies on the ground in the interval, however high it was', () => {
  const m = atBoundary(1200, {});
  Object.assign(m.ball, { owner: null, z: 2, vz: 3 });
  processBoundary(m);
  expect(m.ball).toMatchObject({ owner: null, z: 0, vz: 0 });
});
