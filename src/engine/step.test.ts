import { describe, expect, test } from 'vitest';
import { liveMatch, testMatch } from './match.fixture.ts';
import { type Match, PARAMS, type Stage } from './state/index.ts';
import { step } from './step.ts';

/** Steps until the stage changes; answers the seconds it took. */
function untilNextStage(m: Match, atMost = 200): number {
  const { stage, elapsed } = m;
  while (m.stage === stage && m.elapsed - elapsed < atMost) step(m);
  return Math.round((m.elapsed - elapsed) * 20) / 20;
}
const inStage = (stage: Stage, fields: Partial<Match>, options = {}): Match =>
  Object.assign(liveMatch(options), { stage, ...fields });

test('the ball drops after three seconds, and the clock starts with its first owner', () => {
  const m = testMatch();
  expect(untilNextStage(m)).toBe(3);
  expect(m.events).toMatchObject([{ id: 1, kind: 'ball-release', context: 'opening', clock: 0 }]);
  expect(m).toMatchObject({ stage: 'drop', ball: { x: 25, y: 16, owner: null } });
  expect(m.ball.z).toBeCloseTo(6, 1);
  untilNextStage(m);
  expect(m).toMatchObject({ stage: 'live', clock: 0, clockStarted: true });
  expect(m.firstPossession).toBe(m.byId.get(m.ball.owner!)!.team);
  step(m);
  expect(m.clock).toBeCloseTo(1 / 12);
});

test.each([
  [{ mode: 'watch' }, 18],
  [{ mode: 'auto', userTeam: 0 }, 18],
  [{ mode: 'play' }, 180],
  [{ mode: 'coach' }, 180],
] as const)('the interval with %o ends by itself after %i s', (options, seconds) => {
  const m = inStage('interval', { timer: 18 }, options);
  expect(untilNextStage(m)).toBe(seconds);
  expect(m.stage).toBe('dice-roll');
  expect(m.timer).toBe(8);
});

test('after the dice the computer chooses at once, a person when he likes', () => {
  const after = (mode: 'watch' | 'play') => {
    const m = inStage('dice-roll', { timer: 8, phase: 'dice', diceValue: 2 }, { mode });
    expect(untilNextStage(m)).toBe(8);
    return [untilNextStage(m), m.stage];
  };
  expect(after('watch')).toEqual([1.4, 'countdown']);
  expect(after('play')).toEqual([200, 'dice-select']);
});

describe('after a pause', () => {
  const pauses: [Stage, Partial<Match>][] = [
    ['goal', { timer: 1.4, nextKick: 1 }],
    ['setpiece-result', { timer: 1.4, _setPieceKickoffTeam: 1 }],
  ];
  test.each(pauses)('%s: a kick-off', (stage, fields) => {
    const m = inStage(stage, fields);
    expect(untilNextStage(m)).toBe(1.4);
    expect(m).toMatchObject({ stage: 'restart', restartKind: 'SAÍDA DE BOLA', restartTeam: 1 });
  });
  test.each(pauses)('%s: the phase boundary that waited for it, instead', (stage, fields) => {
    const m = inStage(stage, { ...fields, boundary: 1200, clock: 1200 });
    untilNextStage(m);
    expect(m).toMatchObject({ stage: 'interval', phase: 'interval', boundary: null });
    expect(m.events.filter((e) => e.kind === 'kickoff')).toHaveLength(1);
  });
});

test.each([
  ['penalty', true, 30],
  ['penalty', false, 6],
  ['shootout', true, 5],
] as const)('a one-off %s kick, taken by a person: %s, may last %i s', (kind, manual, limit) => {
  const m = liveMatch();
  const setPiece = { kind, manual, elapsed: limit - 0.1, attackingTeam: 0, taker: 'AZU-6' };
  m.setPiece = { ...setPiece, kicked: true, purpose: 'president' } as Match['setPiece'];
  m.stage = 'setpiece-live';
  expect(untilNextStage(m)).toBeCloseTo(0.1);
  expect(m).toMatchObject({ stage: 'setpiece-result', setPiece: null });
});

test('a shootout attempt fails after five seconds', () => {
  const m = testMatch({ scenario: 'shootout', mode: 'play', userTeam: null });
  expect(untilNextStage(m)).toBe(3);
  m.shootout!.elapsed = 4.9;
  m.ball.owner = null;
  untilNextStage(m);
  expect(m.shootout!.history).toMatchObject([{ made: false, elapsed: 5 }]);
});

test('a keeper who kicks off plays the ball at once', () => {
  const m = liveMatch();
  m.stage = 'restart';
  m.timer = 0;
  m.ball.owner = 'AZU-1';
  step(m);
  expect(m.byId.get('AZU-1')!.carry).toBe(0.6);
});

test('nothing moves once the match is over', () => {
  const m = inStage('finished', { finished: true, eventTime: 99 });
  const { tick, elapsed } = m;
  step(m, PARAMS.STEP);
  expect(m).toMatchObject({ tick, elapsed, eventTime: 99 });
});
