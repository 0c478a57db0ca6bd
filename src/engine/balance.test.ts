import { expect, test } from 'vitest';
import { eventsOf, liveMatch, testMatch, testTeam } from './match.fixture.ts';
import { freeKick } from './rules/freeKickSetup.ts';
import { startSetPiece } from './rules/setPiece.ts';
import {
  athlete,
  ballOwner,
  type FoulCall,
  type Match,
  other,
  ownLine,
  type Point,
  type Side,
  type TeamStyle,
} from './state/index.ts';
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
      sum += Math.abs(p.x - ownLine(m, team));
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
  expect(Math.min(...ranges)).toBeLessThan(10);
  expect(Math.max(...ranges)).toBeGreaterThan(13);
});

/** The share of the computer's shots after fouls at these places that go straight in. */
function scored(places: readonly Point[], restart: 'PENALTI' | 'FALTA', kicks: number): number {
  let shots = 0;
  let goals = 0;
  // As good as the League's.
  const teams = [testTeam('AZU', 0.8), testTeam('RUB', 0.8)];
  for (let i = 0; i < kicks; i++) {
    const m = liveMatch({ seed: i + 1, teams });
    const attacker = Object.assign(athlete(m, 'AZU-7')!, places[i % places.length]!);
    const defender = athlete(m, 'RUB-2')!;
    const foul = { attacker, defender, committed: false, behind: false, speed: 3, card: 'none' };
    freeKick(m, foul as FoulCall, restart, false);
    while (m.fk && !m.fk.kicked) step(m);
    if (!m.ball.shot) continue;
    shots++;
    while (m.ball.shot && m.stage === 'live') step(m);
    if (m.stage === 'goal') goals++;
  }
  return goals / shots;
}

test('most penalties go in, and a free kick now and then', () => {
  const penalties = scored([{ x: 42, y: 16 }], 'PENALTI', 80);
  // As far out as most of them are.
  const places = [36, 33, 30].flatMap((x) => [16, 20, 8].map((y) => ({ x, y })));
  const freeKicks = scored(places, 'FALTA', 108);
  expect(penalties).toBeGreaterThan(0.5);
  expect(penalties).toBeLessThan(0.75);
  expect(freeKicks).toBeGreaterThan(0.03);
  expect(freeKicks).toBeLessThan(0.2);
});
