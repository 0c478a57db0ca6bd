import { expect, test } from 'vitest';
import { FIELD, NimbraEngine, type Side } from '#engine';
import { clubs } from '../roster.fixture.ts';
import { buildConfig } from './index.ts';

/** Regulation seconds of a match. */
const FULL_TIME = 36 * 60;

/** What a spectator sees in the mean of some matches, and between which bounds. */
const BANDS = {
  goals: [4, 12],
  shots: [16, 42],
  '% of passes that arrive': [60, 80],
  /** From a side's farthest man on the left to the one on the right. */
  'm of width': [14, FIELD.H],
  /** From mid width to the middle of that. */
  'm to the right': [-0.5, 0.5],
} as const;
type Sight = Record<keyof typeof BANDS, number>;

const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** Where a side of seven's outfielders stand, in metres to the right of mid width as they attack. */
function flanks(m: NimbraEngine, team: Side): number[] {
  const men = m.players.filter((p) => p.active && p.team === team);
  const keeper = men.find((p) => p.keeper);
  if (m.stage !== 'live' || !keeper || men.length < 7) return [];
  const right = keeper.x < FIELD.CX ? 1 : -1;
  return men.filter((p) => p !== keeper).map((p) => (p.y - FIELD.CY) * right);
}

function watch(pair: readonly string[], seed: number): Sight {
  const { teams, options } = buildConfig(clubs, { pair, seed, plans: [] });
  const m = new NimbraEngine(teams, options);
  const left: number[] = [];
  const right: number[] = [];
  while (!m.finished) {
    m.step();
    if (m.tick % 120 !== 0) continue;
    for (const places of [flanks(m, 0), flanks(m, 1)]) {
      if (places.length === 0) continue;
      left.push(Math.min(...places));
      right.push(Math.max(...places));
    }
  }
  const count = (kind: string) => m.events.filter((event) => event.kind === kind).length;
  const sum = (stat: 'passes' | 'passesCertos') =>
    m.players.reduce((total, p) => total + p.stats[stat], 0);
  return {
    goals: count('goal'),
    // A MatchBall lasts as long as it takes, and a few long ones would hide the rest.
    shots: m.events.filter(({ kind, clock }) => kind === 'shot' && clock < FULL_TIME).length,
    '% of passes that arrive': (100 * sum('passesCertos')) / sum('passes'),
    'm of width': mean(right) - mean(left),
    'm to the right': (mean(right) + mean(left)) / 2,
  };
}

test("computers' clubs play football as one knows it", () => {
  const matches = Array.from({ length: 15 }, (_, i) => {
    const pair = [clubs[i % 10]!.abbr, clubs[(i + 3) % 10]!.abbr];
    return watch(pair, i);
  });
  for (const sight of Object.keys(BANDS) as (keyof Sight)[]) {
    const [least, most] = BANDS[sight];
    const seen = mean(matches.map((match) => match[sight]));
    expect.soft(seen, sight).toBeGreaterThan(least);
    expect.soft(seen, sight).toBeLessThan(most);
  }
});
