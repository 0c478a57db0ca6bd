import { expect, test } from 'vitest';
import { eventsOf, liveMatch, testMatch, testTeam } from './match.fixture.ts';
import { startSetPiece } from './rules/setPiece.ts';
import { ballOwner, goalX, type Match, other, type Side, type TeamStyle } from './state/index.ts';
import { step } from './step.ts';

test.each([1, 2, 3])('far better athletes lead at 36:00 (match %i)', (seed) => {
  const better: Side = seed % 2 === 0 ? 0 : 1;
  const teams = [testTeam('AZU', 0.4), testTeam('RUB', 0.4)];
  teams[better] = testTeam(teams[better]!.abbr!, 0.9);
  const m = testMatch({ seed, teams });
  while (m.phase !== 'matchball' && m.phase !== 'shootout') step(m);
  expect(m.score[better]).toBeGreaterThan(m.score[other(better)] + 2);
});

/** How far from its own goal line a side's outfielders stand on average while it defends, m. */
function defendingHeight(m: Match, team: Side): number {
  let sum = 0;
  let count = 0;
  while (m.clock < 1000) {
    step(m);
    if (ballOwner(m)?.team !== other(team)) continue;
    for (const p of m.players) {
      if (!p.active || p.keeper || p.team !== team) continue;
      sum += Math.abs(p.x - goalX(m, other(team)));
      count++;
    }
  }
  return sum / count;
}

test('a high block stands metres higher than a low one', () => {
  const height = (bloco: TeamStyle['bloco']) => {
    const tactics = { version: 2, preferences: { style: { bloco } } } as const;
    return defendingHeight(
      liveMatch({ teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] }),
      0,
    );
  };
  expect(height('alto')).toBeGreaterThan(height('baixo') + 2);
});

/** One attempt in the shootout at the end of a match. */
function shootoutAttempt(seed: number): { m: Match; made: boolean } {
  const m = testMatch({ seed, scenario: 'shootout' });
  while (m.shootout!.history.length === 0) step(m);
  return { m, made: m.shootout!.history[0]!.made };
}

/** The same kind of duel, won with a secret card. */
function cardShootout(seed: number): { m: Match; made: boolean } {
  const m = liveMatch({ seed });
  const taker = m.players.find((p) => p.team === 0 && p.number === (seed % 6) + 2)!;
  startSetPiece(m, { attackingTeam: 0, kind: 'shootout', taker, purpose: 'card-penalty' });
  while (m.setPiece) step(m);
  return { m, made: m.stage === 'goal' };
}

test.each([
  ['shootout', shootoutAttempt],
  ["card's", cardShootout],
])('a %s duel is open, and decided from afar or beside the keeper', (_, play) => {
  const duels = Array.from({ length: 80 }, (_, i) => play(i + 1));
  const made = duels.filter((duel) => duel.made).length;
  expect(made).toBeGreaterThan(24);
  expect(made).toBeLessThan(56);
  const ranges = duels.flatMap(({ m }) => eventsOf(m, 'shot').map((e) => 50 - e.x));
  expect(Math.min(...ranges)).toBeLessThan(8);
  expect(Math.max(...ranges)).toBeGreaterThan(10);
});
