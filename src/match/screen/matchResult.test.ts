import { expect, test } from 'vitest';
import type { MatchEvent } from '#engine';
import { clubs } from '../roster.fixture.ts';
import type { FinishResult } from '../session/finishResult.ts';
import { create } from '../session/index.ts';
import { matchResult } from './matchResult.ts';

const friendly = { mode: 'watch', context: { kind: 'friendly' } } as const;

const played = [
  ['R8N', 'KIV'],
  ['JOP', 'HYT'],
  ['OKR', 'TZM'],
].map((pair, seed) => {
  const session = create(clubs, { seed, pair });
  session.runToEnd();
  return session;
});

test.each(played)('goals, scorers and minutes of a whole match agree', (session) => {
  const { engine } = session;
  const result = matchResult(session, friendly);
  const goals = engine.events.filter((event) => event.kind === 'goal');
  const points = (team: string) =>
    result.timeline.reduce((sum, entry) => sum + (entry.team === team ? (entry.pts ?? 0) : 0), 0);

  expect(result.teams.map(points)).toEqual(result.score);
  const decided = result.shootout ?? result.score;
  expect(decided[result.winner]).toBe(Math.max(...decided));
  expect(result.scorers).toHaveLength(goals.length);
  for (const scorer of result.scorers) {
    expect(scorer.name).not.toBe('');
    expect(scorer.assist).not.toBe(scorer.name);
    expect(scorer.clock).toBeLessThanOrEqual(2160);
  }
  expect(result).toMatchObject(friendly);
  expect(JSON.parse(JSON.stringify(result))).toEqual(result);
});

/** The record of a match in which only this happened. */
function resultOf(...events: Partial<MatchEvent>[]) {
  const [session] = played;
  const finish = () => ({ ...session!.finish(), events }) as FinishResult;
  return matchResult({ engine: session!.engine, finish }, friendly);
}

test('a shot counts by its distance to the nearer goal', () => {
  const shot = (team: 0 | 1, x: number, y: number) => ({ kind: 'shot', team, x, y }) as const;
  expect(resultOf(shot(0, 3, 16), shot(1, 40, 10), shot(1, 25, 16)).xg).toEqual([0.5, 0.14]);
});

test('a goal that is no athlete’s of the club bears the name of whose it was', () => {
  const [taker] = played[0]!.engine.players;
  const goal = { kind: 'goal', team: 1, points: 1, player: null, assist: null } as const;
  const kicked = { ...goal, clock: 2159, lastTouch: taker!.id };
  const { scorers, timeline } = resultOf(
    { ...kicked, viaSetPiece: 'president' },
    { ...kicked, viaSetPiece: 'card-reverso' },
    { ...kicked, ownGoal: true },
  );
  for (const [i, how] of ['presidente', 'reverso', 'contra'].entries()) {
    expect(scorers[i]).toMatchObject({ name: taker!.name, how });
    expect(timeline[i]).toMatchObject({ min: 36, who: taker!.name, how });
  }
});

test('the timeline keeps the first sixty entries, up to minute 40', () => {
  const card = { kind: 'secret-card', team: 0, cardType: 'coringa', clock: 2500 } as const;
  const { timeline } = resultOf(...Array(70).fill(card));
  expect(timeline).toHaveLength(60);
  expect(timeline[0]).toMatchObject({ min: 40, card: 'coringa', who: '' });
});
