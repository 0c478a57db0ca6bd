import { expect, test } from 'vitest';
import { FIELD } from '#engine';
import { inProcesses } from '#testing';
import { clubs } from '../roster.fixture.ts';
import { type Fixture, mean, type Sight } from './spectator.fixture.ts';

/** Between which bounds the mean of some matches lies. */
const BANDS: Readonly<Record<keyof Sight, readonly [least: number, most: number]>> = {
  goals: [4, 12],
  shots: [16, 42],
  '% of passes that arrive': [60, 80],
  'm of width': [14, FIELD.H],
  'm to the right': [-0.5, 0.5],
};

test("computers' clubs play football as one knows it", async () => {
  const fixtures = Array.from({ length: 15 }, (_, i): Fixture => {
    const pair = [clubs[i % 10]!.abbr, clubs[(i + 3) % 10]!.abbr];
    return { pair, seed: i };
  });
  const module = new URL('spectator.fixture.ts', import.meta.url);
  const matches = await inProcesses<Fixture, Sight>(module, 'watch', fixtures);
  for (const sight of Object.keys(BANDS) as (keyof Sight)[]) {
    const [least, most] = BANDS[sight];
    const seen = mean(matches.map((match) => match[sight]));
    expect.soft(seen, sight).toBeGreaterThan(least);
    expect.soft(seen, sight).toBeLessThan(most);
  }
});
