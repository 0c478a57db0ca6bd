import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { findClub, readRegister } from '#clubs';
import { newLeague } from '#competition';
import { TacticsPlan } from '#match';
import { formationsFor } from './formations.ts';

const FILE = new URL('../../assets/public/duvessa/assets/data/teams.json', import.meta.url);
const register = readRegister(JSON.parse(readFileSync(FILE, 'utf8')));

test('the user’s club follows his plan, the others the edition’s draw', () => {
  const club = findClub(register, 'TZM')!;
  const edition = newLeague(register, { user: 'TZM', seed: 7 });
  // What he plays in friendlies is nobody else's business.
  TacticsPlan.save(club, TacticsPlan.defaultPlan(club, 'ofensivo'));

  expect(formationsFor(edition).TZM).toBe('equilibrado');
  const { TZM, ...others } = formationsFor(edition, TacticsPlan.defaultPlan(club, 'pressao'));
  expect(TZM).toBe('pressao');
  for (const [abbr, id] of Object.entries(others)) {
    expect(id, abbr).toBe(TacticsPlan.cpuFormation(abbr, 7));
  }
  expect(Object.keys(others)).toHaveLength(9);
});
