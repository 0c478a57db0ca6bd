import { FIELD, NimbraEngine, type Side } from '#engine';
import { clubs } from '../roster.fixture.ts';
import { buildConfig } from './index.ts';

/** Regulation seconds of a match. */
const FULL_TIME = 36 * 60;

/** A match of two computers' clubs, by their abbreviations. */
export interface Fixture {
  pair: readonly string[];
  seed: number;
}

/** What a spectator sees of one. */
export interface Sight {
  goals: number;
  shots: number;
  '% of passes that arrive': number;
  /** From a side's farthest man on the left to the one on the right. */
  'm of width': number;
  /** From mid width to the middle of that. */
  'm to the right': number;
}

export const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** Where a side of seven's outfielders stand, in metres to the right of mid width as they attack. */
function flanks(m: NimbraEngine, team: Side): number[] {
  const men = m.players.filter((p) => p.active && p.team === team);
  const keeper = men.find((p) => p.keeper);
  if (m.stage !== 'live' || !keeper || men.length < 7) return [];
  const right = keeper.x < FIELD.CX ? 1 : -1;
  return men.filter((p) => p !== keeper).map((p) => (p.y - FIELD.CY) * right);
}

export function watch({ pair, seed }: Fixture): Sight {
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
