import { expect, test } from 'vitest';
import * as Competition from '#competition';
import { register } from '../../../carreira/career.fixture.ts';
import { movement } from './movement.ts';

const places = (league: Competition.LeagueEdition) =>
  new Map(Competition.leagueTable(league).map(({ abbr, pos }) => [abbr, pos]));

test('clubs have moved since the last complete round, and nobody has after the first', () => {
  const league = Competition.newLeague(register, { seed: 5 });
  Competition.simulateBatch(register, league);
  expect(movement(league).size).toBe(0);

  const before = places(league);
  Competition.simulateBatch(register, league);
  const moves = movement(league);
  expect(moves.size).toBeGreaterThan(0);
  for (const [abbr, place] of places(league)) {
    expect(before.get(abbr)! - place, abbr).toBe(moves.get(abbr) ?? 0);
  }
});
