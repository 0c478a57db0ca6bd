import { readFileSync } from 'node:fs';
import { type Management, readManagement, readRegister, type TeamRegister } from '#clubs';
import { withoutPrototypes } from './base/index.ts';
import { create } from './saves/creation.ts';
import type { CareerState } from './state/index.ts';

const fileOf = (name: string): unknown => {
  const url = new URL(`../../assets/public/duvessa/assets/data/${name}.json`, import.meta.url);
  return JSON.parse(readFileSync(url, 'utf8'));
};
export const register: TeamRegister = readRegister(fileOf('teams'));
export const people: Management = readManagement(fileOf('gestao'));

/** A career on the day before its first round: nothing is said or done yet, and all clubs are as rich. */
export function makeCareer(seed = 7, user = 'KIV'): CareerState {
  const c = create(register, people, { seed, user });
  c.date = '2026-02-15';
  c.draft.stage = 'done';
  c.inbox = [];
  for (const club of Object.values(c.clubs)) club.cash = 900_000;
  return c;
}

/** A career as a save would bring it back. */
export const restored = (c: CareerState): CareerState =>
  withoutPrototypes(JSON.parse(JSON.stringify(c)));
