import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { readRegister } from '#clubs';
import * as Competition from '#competition';
import { newLeague, opponentOf, storedLeague, type UserLeague } from './userLeague.ts';

const FILE = new URL('../../../assets/public/duvessa/assets/data/teams.json', import.meta.url);
const register = readRegister(JSON.parse(readFileSync(FILE, 'utf8')));

test('a stored League goes on only with a club of the user’s and clubs that exist', () => {
  const saved = (changes: Partial<Competition.LeagueEdition> = {}, { teams } = register) => {
    Competition.save('league', { ...newLeague(register, 'TZM', 3), ...changes });
    return storedLeague({ schemaVersion: 2, teams });
  };
  expect(saved()).toMatchObject({ user: 'TZM', season: 3 });
  expect(saved({ user: null })).toBeNull();
  expect(saved({ user: 'XYZ' })).toBeNull();
  expect(saved({}, { ...register, teams: register.teams.slice(1) })).toBeNull();

  const finished = newLeague(register, 'TZM');
  while (finished.stage !== 'finished') Competition.simulateBatch(register, finished);
  expect(opponentOf(finished)).toBeNull();
  expect(saved(finished)?.champion).toBe(finished.finalOrder![0]);
  expect(saved({ ...finished, finalOrder: ['XYZ'] } as UserLeague)).toBeNull();
});
