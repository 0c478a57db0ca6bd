import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { readRegister } from '#clubs';
import { newLeague } from '#competition';
import { TacticsPlan } from '#match';
import { formationsFor } from './formations.ts';

const FILE = new URL('../../assets/public/duvessa/assets/data/teams.json', import.meta.url);
const { teams } = readRegister(JSON.parse(readFileSync(FILE, 'utf8')));
const teamRow = (abbr: string) => teams.find((club) => club.abbr === abbr) ?? null;

test('the user’s club follows his plan, the others the edition’s draw', () => {
  const club = teamRow('TZM')!;
  const edition = newLeague({ teams }, { user: 'TZM', seed: 7 });
  const plan = TacticsPlan.defaultPlan(club, 'pressao');
  const formations = (...career: [plan?: TacticsPlan.GamePlan | null]) =>
    formationsFor(teamRow, edition, ...career);

  expect(formations().TZM).toBe('equilibrado');
  TacticsPlan.save(club, TacticsPlan.defaultPlan(club, 'ofensivo'));
  expect(formations().TZM).toBe('ofensivo');
  expect(formations(plan).TZM).toBe('pressao');
  expect(formations(null).TZM).toBe('equilibrado');

  const { TZM, ...others } = formations();
  for (const [abbr, id] of Object.entries(others)) {
    expect(id, abbr).toBe(TacticsPlan.cpuFormation(abbr, 7));
  }
  expect(Object.keys(others)).toHaveLength(9);
});
